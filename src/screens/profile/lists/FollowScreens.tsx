import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { UserFollowListItem } from '@/components/user/UserFollowListItem';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { SCREEN_PROFILE_FOLLOW } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveOnEvent } from '@/navigation/useLeaveOnEvent';
import type { FollowUser } from '@/records';
import { profileSources } from '@/stores/profileSources';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { TextTab } from '@/ui/basic/TextTab';
import { typeScale } from '@/ui/basic/typeScale';
import { PagedListView } from '@/ui/list/PagedListView';
import { useQueryWhenFocused } from '@/ui/list/useQueryWhenFocused';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { SwipedPages } from '@/ui/page/SwipedPages';
import { useMemberList } from './useMemberList';
import { useOpenTab, useRetryOnTabOpen } from './useOpenTab';

export function ProfileFollowScreen() {
  const [{ profileId }] = useScreenParams(SCREEN_PROFILE_FOLLOW);
  useLeaveOnEvent('blocked', profileId);
  return <ProfileFollow userId={profileId} />;
}

export const MyProfileFollowScreen = () => <ProfileFollow />;

const kinds = [
  { title: strings.follower, empty: strings.follower_list_empty, entryPoint: 'follower_list' },
  { title: strings.following, empty: strings.following_list_empty, entryPoint: 'following_list' },
] as const;

/** A member's followers and followings. */
const ProfileFollow = observer(function ProfileFollow({ userId }: { userId?: number }) {
  const store = useStore();
  const [tab, setTab] = useOpenTab();
  const lists = [
    useMemberList(profileSources.follows(store, 0, userId), useQueryWhenFocused({}, tab === 0)),
    useMemberList(profileSources.follows(store, 1, userId), useQueryWhenFocused({}, tab === 1)),
  ];
  useRetryOnTabOpen(lists[tab], tab);
  const count = lists[tab]?.total;
  return (
    <ScrolledPage
      head={
        <View accessibilityRole="tablist" style={styles.tabs}>
          {kinds.map(({ title }, index) => (
            <TextTab key={title} text={title} isOn={index === tab} onPress={() => setTab(index)} />
          ))}
          {count !== undefined && (
            <CustomText style={styles.count}>
              <CustomText
                fontWeight="bold"
                style={{ color: count > 0 ? colors.$sunrise_orange : colors.$gray60 }}
              >
                {getComma(count)}
              </CustomText>
              {fillText(strings.people)}
            </CustomText>
          )}
        </View>
      }
    >
      <SwipedPages
        current={tab}
        onChange={setTab}
        pages={kinds.map(({ title, empty, entryPoint }, index) => ({
          key: title,
          content: lists[index] && (
            <PagedListView<FollowUser>
              id={entryPoint}
              list={lists[index]}
              emptyText={empty}
              drawing="person"
              estimatedItemSize={64}
              renderItem={({ item }) => <UserFollowListItem data={item} entryPoint={entryPoint} />}
            />
          ),
        }))}
      />
    </ScrolledPage>
  );
});

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', alignItems: 'center', gap: 20, paddingHorizontal: 20 },
  count: { ...typeScale.row, flex: 1, textAlign: 'right' },
});
