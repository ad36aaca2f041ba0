/*
 * Draws an order as a row with its state, date, product and the other party, and below it a review
 * button where both the tab and the order allow one. Pressing the row pushes the order's detail
 * screen, and pressing the button pushes the review screen. Both screens receive the same product
 * data, which is reshaped here from the order's own product.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MIN_SAFE_PAYMENT_PRICE } from '@/foundation/config';
import { getFullDate } from '@/foundation/format/date';
import { getComma, getProductPrice } from '@/foundation/format/number';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL, SCREEN_REVIEW_DETAIL } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { orderState } from '@/foundation/trade/orderStates';
import { push } from '@/navigation/moves';
import type { OrderSummary } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { PictureTile } from '@/ui/picture/PictureTile';

type ProfileProductPaymentListItemProps = {
  data: OrderSummary;
  /**
   * The user's role in the order. The other role is the partner whose nickname is shown.
   */
  listType: 'sell' | 'buy';
  /**
   * Set for the whole tab. The order's own review status must allow the button too.
   */
  isVisibleReview: boolean;
};

/**
 * The `review_status` at which the review screen is told that the review is written, and at which
 * the button is drawn in grey.
 */
const WRITTEN = 2;

/** An order of the user, as seller or buyer. */
export const ProfileProductPaymentListItem = memo(function ProfileProductPaymentListItem({
  data,
  listType,
  isVisibleReview,
}: ProfileProductPaymentListItemProps) {
  // The user's record is read only when the review button is pressed, so the row needs no observer
  // and still passes the current record.
  const { AuthStore } = useStore();
  // The defaults cover an incomplete order: without an order number the row can't be pressed, and
  // without a review status it has no review button.
  const { order_number = '', product, review_status = 0, total_quantity = 0 } = data;
  // The order's state yields a pair: the key of the label and the name of the date field that
  // belongs to it. Taking both from one place keeps the label and the date in step.
  const [label, field] = orderState(data).date;
  const date = getFullDate(data[field], 'date', true);
  // An id of -1 and an empty nickname stand for a party that the order doesn't name. The empty
  // nickname is then left out of the spoken label.
  const partner =
    listType === 'sell'
      ? { id: data.buyer_id ?? -1, nickname: data.buyer_nickname ?? '' }
      : { id: data.seller_id ?? -1, nickname: data.seller_nickname ?? '' };
  const price = product?.price ?? 0;
  // The product's flag isn't enough, because below the minimum price the shield is left out as
  // well. Without a product, the result is undefined, and neither the icon nor the spoken label
  // mentions safe payment.
  const isSafe = product?.is_secure_payment && price >= MIN_SAFE_PAYMENT_PRICE;
  const quantity = fillText(strings.product_quantity, getComma(total_quantity));
  // The order's product has a single `image_url`, while the pushed screens are given `images`, so
  // the address is wrapped in a list of one. A missing product stays undefined instead of becoming
  // an object that has only an empty picture.
  const productData = product && { ...product, images: [{ url: product.image_url ?? '' }] };

  const openReview = () => {
    // The user is the reviewer and the partner is the reviewee in selling and buying lists alike.
    // The fallbacks apply when the store has no user record.
    const { id = -1, nickname = '' } = AuthStore.userInfo ?? {};
    push(SCREEN_REVIEW_DETAIL, {
      isMyReview: true,
      isWritten: review_status === WRITTEN,
      productData,
      orderNumber: order_number,
      reviewData: {
        reviewer: { id, nickname },
        reviewee: partner,
      },
    });
  };
  // Status 1 offers to write a review. The button is hidden at 0, so the other text is seen from 2
  // upwards.
  const reviewText = review_status === 1 ? strings.write_review : strings.view_review;
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={[
          product?.title,
          partner.nickname,
          getProductPrice(price),
          isSafe && strings.safe_payment,
          quantity,
          `${strings[label]} ${date}`,
        ]
          .filter(Boolean)
          .join(', ')}
        feedback="highlight"
        disabled={!order_number}
        onPress={() =>
          push(SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL, { orderNumber: order_number, productData })
        }
      >
        <View style={styles.line}>
          <CustomText style={typeScale.detail}>{strings[label]}</CustomText>
          <View style={styles.divider} />
          <CustomText style={[typeScale.detail, { color: colors.$sunrise_orange_50 }]}>
            {date}
          </CustomText>
        </View>
        <View style={styles.product}>
          <PictureTile uri={getThumbnailUrl(product?.image_url, 300)} style={styles.picture} />
          <View style={styles.texts}>
            <CustomText fontWeight="medium" style={typeScale.card} props={oneLine}>
              {product?.title}
            </CustomText>
            <CustomText style={styles.partner} props={oneLine}>
              {partner.nickname}
            </CustomText>
            <View style={styles.line}>
              <CustomText fontWeight="bold" style={typeScale.card}>
                {getProductPrice(price)}
              </CustomText>
              {isSafe && <Icon name="shield" size={16} color={colors.$nature_blue90} />}
              <CustomText style={typeScale.body}>{`/ ${quantity}`}</CustomText>
            </View>
          </View>
        </View>
      </Pressable>
      {isVisibleReview && review_status > 0 && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${product?.title ?? ''}, ${reviewText}`}
          style={[styles.review, review_status === WRITTEN && styles.written]}
          onPress={openReview}
        >
          <CustomText
            fontWeight="medium"
            style={[typeScale.card, review_status === WRITTEN && { color: colors.$txt_secondary }]}
          >
            {reviewText}
          </CustomText>
        </Pressable>
      )}
    </View>
  );
});

/**
 * Kept outside the component, so that each render passes the same object. It is read only during a
 * render, when the module has finished loading, so it can stand below its use.
 */
const oneLine = { numberOfLines: 1 };

const styles = StyleSheet.create({
  row: {
    gap: 12,
    marginHorizontal: 20,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  divider: { width: 1, height: 10, backgroundColor: colors.$gray30 },
  product: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 8 },
  picture: { width: 40, height: 40 },
  texts: { flex: 1, gap: 2 },
  partner: { ...typeScale.detail, color: colors.$txt_secondary },
  review: {
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  written: { borderColor: colors.$gray10, backgroundColor: colors.$gray10 },
});
