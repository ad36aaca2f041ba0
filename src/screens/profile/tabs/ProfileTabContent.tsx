/*
 * Calls the hooks behind the profile's tabs and draws the tab titles with the content of the open
 * one. Previews, totals and chips are set up here whichever tab is open, so their state outlasts a
 * change of tab. The open tab itself is part of `view`, which the parent owns: a press goes up
 * through onChange and comes back as a new view.
 */
import type { ReactNode } from 'react';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { UserInfo } from '@/records';
import { useAfterRefresh } from '@/ui/motion/useAfterRefresh';
import { ActivityTab } from '../activity/ActivityTab';
import type { Day } from '../activity/calendar';
import { useTotals } from '../activity/useTotals';
import { type ProfileTab, type ProfileView, type RecordQuery, tabsOf } from '../page/profileView';
import type { ProfileStore } from '../page/useProfileRows';
import { CommunityTab } from './CommunityTab';
import { fullLists } from './fullLists';
import { OwnStoreTab } from './OwnStoreTab';
import { OwnTab } from './OwnTab';
import { usePreviews } from './previews';
import { StoreHeader } from './StoreHeader';
import { TabTitles } from './TabTitles';
import { useChips } from './useChips';

type ProfileTabContentProps = {
  /**
   * Decides on the chips, while isMyProfile decides on the tabs, their sections and the tracked
   * type.
   */
  isMyProfileScreen: boolean;
  isMyProfile: boolean;
  /** A pull to refresh is in progress. */
  isRefreshing: boolean;
  profileData: UserInfo;
  store: ProfileStore;
  view: ProfileView;
  /** Request parameters for the selected activity records. */
  records: RecordQuery;
  today: Day;
  /**
   * Takes a function of the last view, so a change can keep the fields that it doesn't touch.
   */
  onChange: (change: (view: ProfileView) => ProfileView) => void;
  /** Shown at the end, unless an endless list follows. */
  footer: ReactNode;
};

/** The content below a profile's header: the tabs, and the open tab's sections. */
export function ProfileTabContent({
  isMyProfileScreen,
  isMyProfile,
  isRefreshing,
  profileData,
  store,
  view,
  records,
  today,
  onChange,
  footer,
}: ProfileTabContentProps) {
  const previews = usePreviews(profileData.id, isMyProfile);
  useAfterRefresh(isRefreshing, previews.refresh);
  const totals = useTotals(profileData.id, records, isRefreshing);
  // Can be empty, in which case OwnTab isn't drawn.
  const chips = useChips(isMyProfileScreen);
  const open = fullLists(profileData.id, isMyProfile);

  const { tab } = view;
  // Replaces only the tab, so the filters in the view stay as they were.
  const press = (pressed: ProfileTab) => {
    onChange((last) => ({ ...last, tab: pressed }));
    trackEvent('profile_tab', {
      type: isMyProfile ? 'my' : 'yours',
      tab: pressed,
      writer_id: profileData.id,
      writer_nickname: profileData.nickname ?? '',
    });
  };
  // The 'store' tab depends on the owner: the user gets OwnStoreTab, anyone else just StoreHeader.
  // The footer goes to the three tabs made of sections, not to StoreHeader or ActivityTab.
  return (
    <>
      <TabTitles tabs={tabsOf(isMyProfile)} current={tab} onPress={press} />
      {tab === 'store' && !isMyProfile && <StoreHeader store={store} />}
      {tab === 'my' && chips && <OwnTab {...{ previews, open, chips, footer }} />}
      {tab === 'store' && isMyProfile && (
        <OwnStoreTab {...{ previews, footer }} member={profileData} />
      )}
      {tab === 'community' && <CommunityTab {...{ previews, open, footer }} isMine={isMyProfile} />}
      {tab === 'activity' && (
        <ActivityTab isMine={isMyProfile} {...{ totals, today, view, onChange }} />
      )}
    </>
  );
}
