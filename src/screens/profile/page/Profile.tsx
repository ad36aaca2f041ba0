/*
 * Joins a member's record, the tab selection and the endless lists into one profile page. The
 * selected tab and filters yield a record query, which feeds the row lists; the member's record
 * decides whether the header shows the tabs or a placeholder. The product lists and their filters
 * go both to the rows and to the tab content above them, so the two work on the same state. The
 * menu's open state is kept here because the bar opens the menu and the menu closes itself.
 */
import type { LegendListRef } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { createButtonPadding, useCreateButtonPadding } from '@/components/upload/CreateButton';
import { UploadBtn } from '@/components/upload/UploadBtn';
import { shareMember } from '@/components/user/shareMember';
import { SCREEN_SETTING } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';
import { useLeaveOnEvent } from '@/navigation/useLeaveOnEvent';
import { useStore } from '@/stores/root';
import { useListTop } from '@/ui/list/useListTop';
import { RecordPlaceholder } from '@/ui/page/RecordPlaceholder';
import { ProfileInfo } from '../header/ProfileInfo';
import { ProfileTabContent } from '../tabs/ProfileTabContent';
import { ProfileFooter } from './ProfileFooter';
import { ProfileFrame } from './ProfileFrame';
import { ProfileMenu } from './ProfileMenu';
import { ProfileRows } from './ProfileRows';
import type { ProfileTab } from './profileView';
import { useProfileMember } from './useProfileMember';
import { useProfileRows } from './useProfileRows';
import { useProfileView } from './useProfileView';
import { useViewReport } from './useViewReport';

/**
 * `isMyProfileScreen` tells where the profile is shown, not whose it is: the user's own profile as
 * a pushed screen has it false, yet gets the settings and create buttons.
 */
type ProfileProps = { isMyProfileScreen: boolean; profileId?: number };

/** What the create button offers in each tab. */
const uploads = {
  my: 'home',
  store: 'product',
  community: 'community',
  activity: 'activity',
} as const satisfies Record<ProfileTab, string>;

/** The tab's endless list, which continues below its other content. */
function endlessListOf(tab: ProfileTab, isMine: boolean) {
  // Records are endless on the user's own profile too. Products are so only for other members,
  // since `useProfileRows` gives the product lists no query on the user's own.
  if (tab === 'activity') return 'records';
  return tab === 'store' && !isMine ? 'products' : 'none';
}

/** A member's profile, as a single list: header, tabs, and the endless list that some tabs have. */
export const Profile = observer(function Profile({
  isMyProfileScreen,
  profileId = -1,
}: ProfileProps) {
  const { AuthStore } = useStore();
  const isMine = sameId(AuthStore.userInfo?.id, profileId);
  const { bottom } = useSafeAreaInsets();
  const padding = useCreateButtonPadding();
  // The create button exists only on the user's own profile, so only there must the footer leave
  // room for it.
  const footPadding = isMine ? createButtonPadding.paddingBottom : 20;
  // `page.failure` is set only while there is no member, and `page.isRefreshing` follows the
  // member's request, not those of the lists.
  const { member, ...page } = useProfileMember(profileId, isMine);
  const listTop = useListTop<LegendListRef>();
  const { view, setView, today, records } = useProfileView(isMine, isMyProfileScreen, () =>
    listTop.scrollToTop(false),
  );
  // Takes the query from `useProfileView`, so a new sport or period changes what the records list
  // requests.
  const rows = useProfileRows(profileId, isMine, records);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  useViewReport(member, isMine);
  useLeaveOnEvent('blocked', profileId);

  const { tab } = view;
  // A pushed screen adds the bottom inset: with an inset of 34, another member's footer gets 20 +
  // 34 = 54.
  const footer = (
    <ProfileFooter paddingBottom={isMyProfileScreen ? footPadding : footPadding + bottom} />
  );
  // Until the member is loaded, sharing does nothing and another member's menu stays disabled,
  // because reporting and blocking need the record. The settings don't.
  return (
    <ProfileFrame
      title={member?.nickname ?? strings.profile}
      hasBack={!isMyProfileScreen}
      menu={isMine ? 'settings' : 'more'}
      isMenuReady={isMine || member !== undefined}
      onShare={() => member && shareMember(member, 'profile')}
      onMenu={() => (isMine ? openOrReturn(SCREEN_SETTING) : setIsMenuOpen(true))}
      head={
        <ProfileInfo
          isMyProfile={isMine}
          profileData={member}
          onPressActivities={() => setView((last) => ({ ...last, tab: 'activity' }))}
        />
      }
      beside={
        <>
          {isMine && (
            <UploadBtn
              screen={uploads[tab]}
              style={isMyProfileScreen ? undefined : padding.button}
            />
          )}
          <ProfileMenu member={member} isOpen={isMenuOpen} onDismiss={() => setIsMenuOpen(false)} />
        </>
      }
    >
      <ProfileRows
        shown={member ? endlessListOf(tab, isMine) : 'none'}
        rows={rows}
        listTop={listTop}
        refresh={{
          isRefreshing: page.isRefreshing,
          onRefresh: () => {
            // Returns at once if a refresh is still running.
            page.refresh();
            // Reloads the hidden lists as well, without being awaited: the indicator can vanish
            // before the rows arrive.
            rows.refresh();
          },
        }}
        header={
          // The tabs wait for the record, which determines the header's height.
          !member ? (
            <View style={styles.waiting}>
              <RecordPlaceholder
                hasFailed={page.failure !== undefined}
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
              store={rows.store}
              view={view}
              records={records}
              today={today}
              onChange={setView}
              footer={footer}
            />
          )
        }
        footer={footer}
      />
    </ProfileFrame>
  );
});

const styles = StyleSheet.create({ waiting: { paddingVertical: 40 } });
