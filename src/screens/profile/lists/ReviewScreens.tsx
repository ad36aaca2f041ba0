/*
 * Shows the reviews that a member has received in three tabs, for the member in the route or,
 * without an id, for the user. The count and the rating in the title come from the member's
 * record, but the rows come from three separate lists. After a new review both have to be renewed,
 * so one hook is given the lists and another is given `reload` for the record. One tab index
 * drives the strip, the swiped pages and the retry of an empty list.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductReviewListItem } from '@/components/trade/ProductReviewListItem';
import { colors } from '@/foundation/colors';
import { SCREEN_PROFILE_REVIEW } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveOnEvent } from '@/navigation/useLeaveOnEvent';
import { profileSources } from '@/stores/profileSources';
import { useStore } from '@/stores/root';
import { PagedListView } from '@/ui/list/PagedListView';
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';
import { useReloadAfterCreate } from '@/ui/list/useReloadAfterCreate';
import { CountedTabs } from '@/ui/page/CountedTabs';
import { LargeTitle } from '@/ui/page/LargeTitle';
import { TabbedPage } from '@/ui/page/TabbedPage';
import { ratingOf } from '../ratings';
import { useListedMember } from './useListedMember';
import { useMemberList } from './useMemberList';
import { useRetryOnTabOpen } from './useOpenTab';

export function ProfileReviewScreen() {
  const [{ profileId }] = useScreenParams(SCREEN_PROFILE_REVIEW);
  useLeaveOnEvent('blocked', profileId);
  return <ProfileReview userId={profileId} />;
}

/**
 * Without a `userId`, both the record and the lists are the user's own.
 */
export const MyProfileReviewScreen = () => <ProfileReview />;

/** The reviews that a member has received. */
const ProfileReview = observer(function ProfileReview({ userId }: { userId?: number }) {
  const store = useStore();
  const { member, reload } = useListedMember(userId);
  const [tab, setTab] = useState(0);
  // The three hooks are written out in a fixed array, so they run in the same order in each
  // render. The number passed to the source selects the reviews: 0 for all, 1 for sales and 2 for
  // purchases. The entries already have the `title` and `rows` that the strip takes, so the array
  // is passed to it as it is.
  const lists = [
    { title: strings.total, rows: useMemberList(profileSources.reviews(store, 0, userId)) },
    { title: strings.sales_review, rows: useMemberList(profileSources.reviews(store, 1, userId)) },
    {
      title: strings.purchase_review,
      rows: useMemberList(profileSources.reviews(store, 2, userId)),
    },
  ];
  useRetryOnTabOpen(lists[tab]?.rows, tab);
  useReloadAfterCreate(
    'review',
    lists.map(({ rows }) => rows),
  );
  // Records of other kinds are created as well, so the kind is checked before notifying.
  useRecordEventsWhenFocused(
    (notify) => ({ created: (kind) => kind === 'review' && notify() }),
    reload,
    true,
  );
  // The rating text appears only with a count above 0, so a member without reviews gets the plain
  // title. Until the record is there, no count is passed, which keeps a false 0 out of the title.
  const { count, text } = ratingOf(member);
  return (
    <TabbedPage
      title={strings.received_review}
      head={
        <LargeTitle
          title={count > 0 ? `${strings.received_review} (${text})` : strings.received_review}
          count={member && count}
        />
      }
      strip={<CountedTabs tabs={lists} current={tab} onPress={setTab} />}
      current={tab}
      onChange={setTab}
      tabs={lists.map(({ rows }, index) => ({
        key: String(index),
        content: (
          <PagedListView
            id={`reviews-${index}`}
            list={rows}
            emptyText={strings.review_list_empty}
            drawing="product"
            estimatedItemSize={200}
            onRefresh={reload}
            renderItem={({ item }) => (
              <View style={styles.review}>
                <ProductReviewListItem data={item} screen="profile" />
              </View>
            )}
          />
        ),
      }))}
    />
  );
});

const styles = StyleSheet.create({
  review: {
    marginHorizontal: 20,
    paddingVertical: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray20,
  },
});
