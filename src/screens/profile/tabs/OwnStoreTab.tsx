/*
 * Builds the user's own store tab from sales, purchases, liked products and received reviews. The
 * lists go to SequentialSections in the order of the sections below, so a new section with a list
 * belongs at the same place in both. Headings of the trades open the full list of their kind,
 * while the review section leads to one screen from its heading, its grade and its button. The
 * grade is read from the member's record and not from the review list, so it doesn't depend on the
 * rows being loaded.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductReviewListItem } from '@/components/trade/ProductReviewListItem';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import type { UserInfo } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ListState } from '@/ui/list/ListState';
import { SectionHeading } from '@/ui/page/SectionHeading';
import { openReviews, ratingOf } from '../ratings';
import { openTrades } from './fullLists';
import { MoreButton } from './MoreButton';
import { OrderCounts } from './OrderCounts';
import type { Previews } from './previews';
import { SequentialSections } from './SequentialSections';
import { ProductStrip } from './Strip';

/**
 * ProfileTabContent renders this tab just for the user's own profile, so member is the user's
 * record and no isMine is needed.
 */
type OwnStoreTabProps = { previews: Previews; member: UserInfo; footer: ReactNode };

/** The user's trades, products and reviews. */
export const OwnStoreTab = ({ previews, member, footer }: OwnStoreTabProps) => (
  <SequentialSections
    lists={[previews.selling, previews.bought, previews.liked, previews.reviews]}
    footer={footer}
  >
    <View>
      <SectionHeading title={strings.sell_product} onPress={() => openTrades('sell')} />
      <OrderCounts side="sell" />
      <ProductStrip list={previews.selling} emptyText={strings.product_sell_list_empty} />
    </View>
    <View>
      <SectionHeading title={strings.buy_product} onPress={() => openTrades('buy')} />
      <OrderCounts side="buy" />
      <ProductStrip list={previews.bought} emptyText={strings.product_buy_list_empty} />
    </View>
    <View>
      <SectionHeading title={strings.like_product} onPress={() => openTrades('like')} />
      <ProductStrip list={previews.liked} emptyText={strings.product_like_list_empty} />
    </View>
    <Reviews list={previews.reviews} member={member} />
  </SequentialSections>
);

/**
 * The list's type is taken from Previews and so follows a change there.
 */
type ReviewsProps = { list: Previews['reviews']; member: UserInfo };

/**
 * An observer of its own, because it reads the rows. OwnStoreTab only hands the list on.
 */
const Reviews = observer(function Reviews({ list, member }: ReviewsProps) {
  // The true is isMine: it selects the user's own review screen and the tracked type 'my'.
  const open = () => openReviews(member, true);
  // The grade stays in place whether or not there are rows. ListState takes the place of the rows
  // and of the button below them.
  return (
    <View>
      <SectionHeading title={strings.received_review_list} onPress={open} />
      <Grade member={member} onPress={open} />
      {list.items.length === 0 ? (
        <ListState list={list} emptyText={strings.review_list_empty} drawing="product" />
      ) : (
        <>
          {list.items.map((review) => (
            <View key={review.id} style={styles.review}>
              <ProductReviewListItem screen="profile" data={review} />
            </View>
          ))}
          <MoreButton text={strings.view_all_review} onPress={open} />
        </>
      )}
    </View>
  );
});

/**
 * With 12 reviews and an average of 4.7, it shows a filled star, 4.7 and (12). Without reviews, it
 * shows the plain star in grey, 0.0 and no number in brackets.
 */
function Grade({ member, onPress }: { member: UserInfo; onPress: () => void }) {
  // The rating is already 0 when there are no reviews, so the star only has to test the rating.
  const { count, rating, text } = ratingOf(member);
  return (
    <Pressable accessibilityRole="link" style={styles.grade} onPress={onPress}>
      <CustomText style={typeScale.card}>{strings.grade}</CustomText>
      <Icon
        name={rating > 0 ? 'starFilled' : 'star'}
        size={20}
        color={rating > 0 ? colors.$sunrise_orange_60 : colors.$gray60}
      />
      <CustomText fontWeight="bold" style={typeScale.title}>
        {text}
      </CustomText>
      {count > 0 && <CustomText style={typeScale.card}>{`(${getComma(count)})`}</CustomText>}
    </Pressable>
  );
}

/**
 * Each review has a line below it, also the last one, which sets the rows off from the button.
 */
const styles = StyleSheet.create({
  grade: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    marginHorizontal: 20,
    borderRadius: 8,
    backgroundColor: colors.$gray10,
  },
  review: {
    marginHorizontal: 20,
    paddingVertical: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
  },
});
