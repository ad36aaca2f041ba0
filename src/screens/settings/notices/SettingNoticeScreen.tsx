/*
 * Shows the notices as a paged list, read through getNotices, and opens the detail screen of the
 * one that is pressed.
 */
import { observer } from 'mobx-react-lite';
import { getNotices } from '@/api/configuration';
import { SCREEN_SETTING_NOTICE_DETAIL } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import { usePagedList } from '@/stores/usePagedList';
import { PagedListView } from '@/ui/list/PagedListView';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { NoticeListItem } from './NoticeListItem';

/**
 * Only the id is passed to the detail screen, which builds a web address from it, so the notice
 * loaded here is not reused there.
 */
export const SettingNoticeScreen = observer(function SettingNoticeScreen() {
  const notices = usePagedList({ name: 'getNotices', read: getNotices });
  return (
    <ScrolledPage title={strings.notice}>
      <PagedListView
        id="notices"
        list={notices}
        emptyText={strings.notice_empty}
        estimatedItemSize={72}
        renderItem={({ item }) => (
          <NoticeListItem
            data={item}
            handlePressBtnNotice={(noticeId) => push(SCREEN_SETTING_NOTICE_DETAIL, { noticeId })}
          />
        )}
      />
    </ScrolledPage>
  );
});
