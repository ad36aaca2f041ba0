import { observer } from 'mobx-react-lite';
import { getCrews } from '@/api/crews';
import type { CrewData } from '@/api/types';
import { CrewListItem } from '@/components/crew/CrewListItem';
import { PagedListView } from '@/components/list/PagedListView';
import { useNewRecords } from '@/components/list/useNewRecords';
import { useQueryInSight } from '@/components/list/useQueryInSight';
import { roomForCreateButton } from '@/components/upload/CreateButton';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { type SceneProps, useReloadWhenRaised } from './communityScene';

/** The crews of the community. */
export const Crew = observer(function Crew({ type, query, isRaised, ...props }: SceneProps) {
  const { CrewStore } = useStore();
  const crews = usePagedList<CrewData>(
    type === 'tab'
      ? {
          items: () => CrewStore.crewList,
          load: CrewStore.getCrewsAsync,
        }
      : { name: 'getCrewsFiltering', read: getCrews, holds: 'crew' },
    useQueryInSight(query),
  );
  useReloadWhenRaised(crews, isRaised);
  useNewRecords('crew', crews, props.listTop.scrollToTop);
  return (
    <PagedListView
      {...props}
      id="crews"
      estimatedItemSize={266}
      list={crews}
      emptyText={strings.location_crew_list_empty}
      padding={type === 'tab' ? roomForCreateButton : undefined}
      renderItem={({ item, index }) => (
        <CrewListItem data={item} index={index} entryPoint="crew_list" />
      )}
    />
  );
});
