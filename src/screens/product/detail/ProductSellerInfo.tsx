/*
 * Draws the seller's block on a product's page: a profile row with name, place, rating and counts,
 * and below it a sideways strip of reviews. It keeps no state and loads nothing, so the parent
 * supplies the data and both press handlers. The row as a whole leads to the profile, apart from
 * the follow button, which takes its own taps. The review cards and the button at the end of the
 * strip share one handler.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ProductReviewListItem } from '@/components/trade/ProductReviewListItem';
import { FollowButton } from '@/components/user/FollowButton';
import { ProfileThumbnail } from '@/components/user/ProfileThumbnail';
import { shownPerson } from '@/components/user/useFollow';
import { colors } from '@/foundation/colors';
import { getK, oneDecimal } from '@/foundation/format/number';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { isVerifiedVendor } from '@/foundation/trade/vendor';
import type { ProductData, Review, SellerData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Facts } from '@/ui/basic/Facts';
import { Heading } from '@/ui/basic/Heading';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { SideScroll } from '@/ui/basic/SideScroll';
import { typeScale } from '@/ui/basic/typeScale';

type ProductSellerInfoProps = {
  /**
   * Owners don't get the follow button, as they would be following themselves.
   */
  isOwner: boolean;
  /**
   * Sets the width of a review card, which is 75 narrower than the window. At 393 a card is 318
   * wide; after the strip's padding of 20 and the gap of 20, 35 of the next card stay visible and
   * hint that the strip scrolls.
   */
  windowWidth: number;
  data: SellerData;
  /**
   * Only the address of its area is used. Without an area the line stays empty.
   */
  productData: ProductData;
  /**
   * When this is empty the whole strip is left out, including the button at its end.
   */
  productReviewList: readonly Review[];
  /**
   * Above 0 the star is filled and orange. At 0 it is a grey outline, with the number still next
   * to it.
   */
  reviewScore: number;
  reviewCount: number;
  handlePressBtnProfile: () => void;
  /**
   * Called without the review that was pressed, so each card opens the same place.
   */
  handlePressBtnReview: () => void;
};

/** The seller's profile and reviews. */
export const ProductSellerInfo = observer(function ProductSellerInfo({
  isOwner,
  windowWidth,
  data,
  productData,
  productReviewList,
  reviewScore,
  reviewCount,
  handlePressBtnProfile,
  handlePressBtnReview,
}: ProductSellerInfoProps) {
  // The name, picture and counts on display come from shownPerson, while the follow button and the
  // vendor check get the seller's record itself. Reading the counts from the record instead would
  // bypass whatever shownPerson returns for them.
  const { image, nickname, product_count, follower_count } = shownPerson(data);
  // The pressable of the profile row fills the row and comes first, so the picture and texts lie
  // on top of it. They let taps through with pointerEvents 'none'. The views around the follow
  // button use 'box-none', which ignores taps on themselves but not on their children: 'none'
  // would make the button dead, and the default would block the row's press.
  return (
    <View style={styles.block}>
      <Heading style={styles.heading}>{strings.seller_info}</Heading>
      <View style={styles.profile}>
        <Pressable
          accessibilityRole="link"
          accessibilityLabel={nickname}
          feedback="highlight"
          style={styles.press}
          onPress={handlePressBtnProfile}
        />
        <View pointerEvents="none" style={styles.picture}>
          <ProfileThumbnail uri={getThumbnailUrl(image?.url, 100)} defaultThumbnailSize={30} />
        </View>
        <View pointerEvents="box-none" style={styles.texts}>
          <View pointerEvents="box-none" style={styles.nameRow}>
            <View pointerEvents="none" style={styles.name}>
              <CustomText fontWeight="bold" style={typeScale.title} props={{ numberOfLines: 1 }}>
                {nickname}
              </CustomText>
              {isVerifiedVendor(data) && (
                <CustomText fontWeight="medium" style={styles.badge}>
                  {strings.vendor_level_1}
                </CustomText>
              )}
            </View>
            {!isOwner && <FollowButton user={data} place="second_detail" />}
          </View>
          <View pointerEvents="none">
            <CustomText style={styles.detail} props={{ numberOfLines: 1 }}>
              {productData.area?.address}
            </CustomText>
            <Facts style={styles.counts}>
              <View style={styles.rating}>
                <Icon
                  name={reviewScore > 0 ? 'starFilled' : 'star'}
                  size={14}
                  color={reviewScore > 0 ? colors.$sunrise_orange_50 : colors.$gray50}
                />
                <CustomText style={typeScale.detail}>
                  {oneDecimal(reviewScore)}
                  <CustomText style={styles.detail}>{`(${reviewCount})`}</CustomText>
                </CustomText>
              </View>
              <CustomText style={typeScale.detail}>
                {`${strings.registered_product} ${fillText(strings.count, getK(product_count))}`}
              </CustomText>
              <CustomText style={typeScale.detail}>
                {`${strings.follower} ${fillText(strings.people, getK(follower_count))}`}
              </CustomText>
            </Facts>
          </View>
        </View>
      </View>
      {productReviewList.length > 0 && (
        <SideScroll contentContainerStyle={styles.strip}>
          {productReviewList.map((review) => (
            <Pressable
              key={review.id}
              // Screen readers use the controls inside, and the button at the end.
              accessible={false}
              feedback="highlight"
              style={[styles.card, { width: windowWidth - 75 }]}
              onPress={handlePressBtnReview}
            >
              <ProductReviewListItem data={review} isProductDetail />
            </Pressable>
          ))}
          <Pressable
            accessibilityRole="button"
            hitSlop={12}
            style={styles.more}
            onPress={handlePressBtnReview}
          >
            <View style={styles.moreIcon}>
              <Icon name="chevronRight" size={18} color={colors.$white} />
            </View>
            <CustomText fontWeight="medium" style={typeScale.detail}>
              {strings.see_more}
            </CustomText>
          </Pressable>
        </SideScroll>
      )}
    </View>
  );
});

/**
 * The absolute position of press stretches it over the profile row without taking part in its
 * layout. The radii of picture and moreIcon are half their size, 26 of 52 and 16 of 32, which
 * makes them circles. In nameRow the name takes the free width and moves the follow button to the
 * end.
 */
const styles = StyleSheet.create({
  block: { gap: 12, paddingTop: 32 },
  heading: { ...typeScale.section, paddingHorizontal: 20 },
  press: { position: 'absolute', inset: 0 },
  profile: { flexDirection: 'row', gap: 12, paddingHorizontal: 20, paddingVertical: 8 },
  picture: {
    width: 52,
    height: 52,
    overflow: 'hidden',
    borderWidth: 0.5,
    borderColor: colors.$gray30,
    borderRadius: 26,
  },
  texts: { flex: 1, gap: 2 },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 28 },
  name: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  badge: {
    ...typeScale.detail,
    flexShrink: 0,
    overflow: 'hidden',
    paddingHorizontal: 6,
    borderRadius: 4,
    color: colors.$sunrise_orange_60,
    backgroundColor: colors.$sunrise_orange_05,
  },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
  counts: { marginTop: 4 },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  strip: { gap: 20, paddingHorizontal: 20 },
  card: {
    overflow: 'hidden',
    padding: 16,
    borderWidth: 1,
    borderColor: colors.$gray30,
    borderRadius: 8,
  },
  more: { alignSelf: 'center', alignItems: 'center', gap: 6, paddingHorizontal: 8 },
  moreIcon: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: colors.$active,
  },
});
