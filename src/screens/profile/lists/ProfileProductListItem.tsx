/*
 * Renders one product of a selling or liked list: picture, texts and price in one pressable that
 * opens the product, with the buttons for the user's own lists beside and below it, outside that
 * pressable. Each action goes through the `controls` passed in, so the row starts no request
 * itself and can be unmounted while one is running.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductCounts } from '@/components/product/ProductCounts';
import { ProductPicture } from '@/components/product/ProductPicture';
import { ProductPrice } from '@/components/product/ProductPrice';
import { ProductTitle } from '@/components/product/ProductTitle';
import { productLabel } from '@/components/product/productLabel';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import type { ProductControls } from './useProductControls';

type ProfileProductListItemProps = {
  data: ProductData;
  /**
   * In the user's own lists, this chooses between the seller's controls and the single button that
   * takes back a like.
   */
  listType: 'sell' | 'like';
  /** Controls are shown for the user's own products only. */
  isMyProductList: boolean;
  /**
   * Has to keep its identity between renders. With a new object each time, `memo` would compare
   * unequal props and redraw the row whenever the list renders.
   */
  controls: ProductControls;
};

/** A product that a member sells or likes, with the controls for it. */
export const ProfileProductListItem = memo(function ProfileProductListItem({
  data,
  listType,
  isMyProductList,
  controls,
}: ProfileProductListItemProps) {
  // A product without a status counts as status 0, the only one that shows the pull-up button in
  // the user's own selling list.
  const { id, title = '', price, buy_price, status = 0 } = data;
  // True for each product in the user's own selling list, whatever its status. It adds the stock,
  // the edit button and possibly the pull-up button, and it labels the close button as a deletion
  // instead of the removal of a like.
  const isSold = isMyProductList && listType === 'sell';
  // A missing stock is shown as 0. The text serves both the price line and the spoken label of the
  // edit button.
  const stock = fillText(strings.inventory_count, getComma(data.stock ?? 0));
  // Called for other members' rows too, although they show only the area, because a hook can't be
  // called conditionally.
  const placeAndAge = usePlaceAndAge(data);
  return (
    <View style={styles.row}>
      <View style={styles.product}>
        <Pressable
          accessibilityRole="link"
          accessibilityLabel={productLabel(data)}
          feedback="highlight"
          style={styles.press}
          onPress={() => controls.open(data)}
        >
          <View style={styles.picture}>
            <ProductPicture product={data} badge={styles.badge} />
          </View>
          <View style={styles.texts}>
            <ProductTitle product={data} fontWeight="medium" style={typeScale.card} isOneLine />
            <CustomText style={styles.small} props={{ numberOfLines: 1 }}>
              {isMyProductList ? placeAndAge : data.area?.dong}
            </CustomText>
            {/* Without `previous_price`, so that no price drop is marked here. */}
            <ProductPrice isSmall product={{ id, price, buy_price }}>
              {isSold && (
                <CustomText style={typeScale.body}>{inOnePiece(` / ${stock}`)}</CustomText>
              )}
            </ProductPrice>
            <ProductCounts product={data} gap={4} />
          </View>
        </Pressable>
        {isMyProductList && (
          <View style={styles.controls}>
            <IconButton
              // Remounts the button when the row is reused, so that the focus doesn't stay on
              // another product's button.
              key={id}
              name="close"
              size={20}
              color={colors.$gray60}
              label={`${title}, ${isSold ? labels.delete : `${strings.like_product} ${strings.release}`}`}
              onPress={() => controls.remove(data)}
            />
            {isSold && (
              <IconButton
                name="write"
                size={20}
                label={`${title}, ${stock}, ${strings.to_edit}`}
                onPress={() => controls.edit(data)}
              />
            )}
          </View>
        )}
      </View>
      {isSold && status === 0 && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${title}, ${strings.pulling_up}`}
          style={styles.pullUp}
          onPress={() => controls.pullUp(data)}
        >
          <CustomText fontWeight="medium" style={typeScale.card}>
            {strings.pulling_up}
          </CustomText>
        </Pressable>
      )}
    </View>
  );
});

/** Lets the line break only at the first blank. */
const inOnePiece = (text: string) => text.replace(/(?<!^) /g, '\u00a0');

/** The product's area, age and number of pull-ups. */
function usePlaceAndAge({ area, registered_at, total_pull_up_count: count = 0 }: ProductData) {
  const age = useTimeAgo(registered_at);
  // After a pull-up, the age is worded as the time of the pull-up and the number follows as a
  // second part. With an age of '2h', a count of 3 gives the pull-up text with '2h' and the count
  // text with 3, while a count of 0 gives just '2h'.
  const parts =
    count > 0 ? [`${strings.pull_up} ${age}`, fillText(strings.up_count, count)] : [age];
  // The filter drops a missing area or an empty age, so that no separator is left without a
  // neighbour. Area 'A' and age '2h' give 'A · 2h', and without an area the result is '2h'.
  return [area?.dong, ...parts].filter(Boolean).join(' · ');
}

const styles = StyleSheet.create({
  row: {
    gap: 16,
    marginHorizontal: 20,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
  },
  product: { flexDirection: 'row', gap: 8 },
  press: { flex: 1, flexDirection: 'row', gap: 12 },
  picture: { width: 88 },
  badge: { top: 0, left: 0, paddingHorizontal: 6, backgroundColor: colors.$gray40_dark },
  texts: { flex: 1, gap: 2 },
  small: { ...typeScale.detail, color: colors.$txt_secondary },
  // The lower one aligns with the price.
  controls: { gap: 16 },
  pullUp: {
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
});
