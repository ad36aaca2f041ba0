import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductReviewListItem } from '@/components/trade/ProductReviewListItem';
import { colors } from '@/foundation/colors';
import { SCREEN_PROFILE_REVIEW } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { profileSources } from '@/stores/profileSources';
import { useStore } from '@/stores/root';
import { PagedListView } from '@/ui/list/PagedListView';
import { CountedTabs } from '@/ui/page/CountedTabs';
import { LargeTitle } from '@/ui/page/LargeTitle';
import { TabbedPage } from '@/ui/page/TabbedPage';
import { ratingOf } from '../ratings';
import { useListedMember } from './useListedMember';
import { useMemberList } from './useMemberList';
import { useSecondLook } from './useOpenTab';

export function ProfileReviewScreen() {
  const [{ profileId }] = useScreenParams(SCREEN_PROFILE_REVIEW);
  return <ProfileReview userId={profileId} />;
}

export const MyProfileReviewScreen = () => <ProfileReview />;

const titles = [strings.total, strings.sales_review, strings.purchase_review];

/** What others said of a member after their trades. */
const ProfileReview = observer(function ProfileReview({ userId }: { userId?: number }) {
  const store = useStore();
  const { member, reload } = useListedMember(userId);
  const [tab, setTab] = useState(0);
  const lists = [
    useMemberList(profileSources.reviews(store, 0, userId)),
    useMemberList(profileSources.reviews(store, 1, userId)),
    useMemberList(profileSources.reviews(store, 2, userId)),
  ];
  useSecondLook(lists[tab], tab);
  const { count, text } = ratingOf(member);
  return (
    <TabbedPage
      title={strings.received_review}
      head={
        <LargeTitle
          title={count > 0 ? `${strings.received_review} (${text})` : strings.received_review}
          count={count}
        />
      }
      strip={
        <CountedTabs
          tabs={titles.map((title, index) => ({ title, count: lists[index]?.total ?? 0 }))}
          current={tab}
          onPress={setTab}
        />
      }
      current={tab}
      onChange={setTab}
      tabs={lists.map((list, index) => ({
        key: String(index),
        content: (
          <PagedListView
            id={`reviews-${index}`}
            list={list}
            emptyText={strings.review_list_empty}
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
