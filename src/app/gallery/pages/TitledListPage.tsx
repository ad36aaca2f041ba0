/*
 * Shows generated crews in a paged list under a large title with a button at the foot. The route
 * parameter decides what the reader returns, and the list object supplies both the rows and the
 * total in the title. Being an observer lets the page follow that total as the list loads.
 */
import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { SearchCrewListItem } from '@/components/crew/SearchCrewListItem';
import { strings } from '@/foundation/strings';
import type { CrewData } from '@/records';
import { usePagedList } from '@/stores/usePagedList';
import { ActionButton } from '@/ui/basic/ActionButton';
import { PagedListView } from '@/ui/list/PagedListView';
import { TitledPage } from '@/ui/page/TitledPage';
import { useToast } from '@/ui/toast/ToastMessage';
import { useOwnHeader } from '../useOwnHeader';

/**
 * Written as a mapper for Array.from, whose first argument is undefined here; everything comes
 * from the index, which starts at 0 while ids start at 1.
 */
const crewOf = (_: unknown, index: number): CrewData => ({
  id: index + 1,
  title: `${index + 1}번째 주말마다 산으로 가는 사람들`,
  description: '초보도 환영해요. 천천히 걷고, 내려와서 같이 밥을 먹습니다.',
  image: { url: `/pictures/summit-${index}.JPEG` },
});

/** A list with a large title. `&rows=0` shows it empty, `&rows=failed` after a failure. */
export const TitledListPage = observer(function TitledListPage() {
  const toast = useToast();
  const { rows = 30 } = (useRoute().params ?? {}) as { rows?: number | string };
  const crews = usePagedList({
    name: 'gallery',
    read: async () => {
      // Thrown inside the reader, so the failure reaches the list as a failed request would, not
      // as a render error.
      if (rows === 'failed') throw new Error('No answer');
      // The parameter may be text: '5' gives five rows, '0' none, and text that is no number also
      // gives none.
      const results = Array.from({ length: Number(rows) }, crewOf);
      return { status: 200, data: { results, total_count: results.length } };
    },
  });
  useOwnHeader();
  return (
    <TitledPage
      title={strings.joined_crew}
      count={crews.total}
      foot={
        <ActionButton
          text={strings.floating_btn_upload_crew}
          onPress={() => toast.show('addressCopied')}
        />
      }
    >
      <PagedListView
        list={crews}
        emptyText={strings.joined_crew_list_empty}
        estimatedItemSize={100}
        renderItem={({ item }) => <SearchCrewListItem data={item} />}
      />
    </TitledPage>
  );
});
