import type { LegendListRef } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LoadFailure } from '@/components/list/ListState';
import { PagedListView, type PagedListViewProps } from '@/components/list/PagedListView';
import { useListTop } from '@/components/list/useListTop';
import { ProfileProductStoreListItem } from '@/components/product/ProfileProductStoreListItem';
import { roomForCreateButton } from '@/components/upload/CreateButton';
import { UploadBtn } from '@/components/upload/UploadBtn';
import { shareMember } from '@/components/user/shareMember';
import { colors } from '@/foundation/colors';
import { SCREEN_SETTING } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { PagedList } from '@/stores/usePagedList';
import { ProfileInfo } from '../header/ProfileInfo';
import { PostRow } from '../tabs/FirstPosts';
import { ProfileTabContent } from '../tabs/ProfileTabContent';
import { ProfileFooter } from './ProfileFooter';
import { ProfileFrame } from './ProfileFrame';
import { ProfileMenu } from './ProfileMenu';
import type { ProfileTab } from './profileView';
import { useMember } from './useMember';
import { useProfileRows } from './useProfileRows';
import { useProfileView } from './useProfileView';
import { useViewReport } from './useViewReport';

type ProfileProps = { isMyProfileScreen: boolean; profileId?: number };

type Rows<Item> = Pick<
  PagedListViewProps<Item>,
  'list' | 'emptyText' | 'drawing' | 'columns' | 'estimatedItemSize' | 'renderItem'
>;

/** Where the tab holds all there is. */
const noRows: Rows<never> = {
  list: new PagedList<never>({ items: () => [], load: async () => undefined }),
  emptyText: '',
  estimatedItemSize: 100,
  renderItem: () => <View />,
};

/** What the user would like to add to each part of the profile. */
const uploads = {
  my: 'home',
  store: 'product',
  community: 'community',
  activity: 'activity',
} as const satisfies Record<ProfileTab, string>;

/** One member: in one list the head, its tabs, and the long list that belongs to some of them. */
export const Profile = observer(function Profile({
  isMyProfileScreen,
  profileId = -1,
}: ProfileProps) {
  const { AuthStore } = useStore();
  const isMine = sameId(AuthStore.userInfo?.id, profileId);
  const { bottom } = useSafeAreaInsets();
  const { member, ...page } = useMember(profileId, isMine);
  const { view, setView, today, records } = useProfileView(isMine, isMyProfileScreen);
  const { store, posts, ...rows } = useProfileRows(profileId, isMine, records);
  const listTop = useListTop<LegendListRef>();
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  useViewReport(member, isMine);

  const common = {
    id: 'profile',
    recycleItems: true,
    listTop,
    ground: colors.$white,
    padding: { paddingBottom: 0 },
    refresh: {
      isRefreshing: page.isRefreshing,
      onRefresh: () => {
        page.refresh();
        rows.refresh();
      },
    },
    header: page.failure ? (
      <View style={styles.failure}>
        <LoadFailure
          onRetry={() => {
            page.retry();
            rows.retry();
          }}
        />
      </View>
    ) : (
      <ProfileTabContent
        isMyProfileScreen={isMyProfileScreen}
        isMyProfile={isMine}
        isRefreshing={page.isRefreshing}
        profileData={member}
        store={store}
        view={view}
        records={records}
        today={today}
        onChange={setView}
      />
    ),
    footer: (
      <ProfileFooter
        room={(isMine ? roomForCreateButton.paddingBottom : 20) + (isMyProfileScreen ? 0 : bottom)}
      />
    ),
  };
  const draw = <Item,>(shown: Rows<Item>) => <PagedListView {...common} {...shown} />;
  return (
    <ProfileFrame
      title={member?.nickname ?? strings.profile}
      hasBack={!isMyProfileScreen}
      menu={isMine ? 'settings' : 'more'}
      onShare={() => member && shareMember(member, 'profile')}
      onMenu={() => (isMine ? openOrReturn(SCREEN_SETTING) : setIsMenuOpen(true))}
      head={
        <ProfileInfo
          isMyProfile={isMine}
          profileData={member}
          toggleFollow={page.changeFollow}
          onPressActivities={() => setView((last) => ({ ...last, tab: 'activity' }))}
        />
      }
      beside={
        <>
          {isMine && <UploadBtn screen={uploads[view.tab]} />}
          <ProfileMenu member={member} isOpen={isMenuOpen} onDismiss={() => setIsMenuOpen(false)} />
        </>
      }
    >
      {page.failure
        ? draw(noRows)
        : view.tab === 'activity'
          ? draw({
              list: posts,
              emptyText: strings.activity_record_list_empty,
              drawing: 'campfire',
              estimatedItemSize: 140,
              renderItem: ({ item, index }) => <PostRow post={item} index={index} />,
            })
          : view.tab === 'store' && !isMine
            ? draw({
                list: store.isInProgress ? store.inProgress : store.all,
                emptyText: store.isInProgress
                  ? strings.product_progressing_list_empty
                  : strings.product_selling_list_empty,
                drawing: 'product',
                columns: 3,
                estimatedItemSize: 190,
                renderItem: ({ item }) => <ProfileProductStoreListItem data={item} />,
              })
            : draw(noRows)}
    </ProfileFrame>
  );
});

const styles = StyleSheet.create({ failure: { paddingVertical: 40 } });
