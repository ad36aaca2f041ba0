/*
 * Draws the summary below a product's photos: the trade status, the title, the price and a row
 * with the age and the counts. It takes everything from the page and can draw a product before it
 * is fully loaded, leaving out the counts until then. Ownership and whether a vendor sells the
 * product decide if the status can be pressed, which only calls back to the parent. Price and
 * Count are plain helpers that get their values as props.
 */
import { observer } from 'mobx-react-lite';
import { Platform, StyleSheet, View } from 'react-native';
import { discountRate, hasPriceFallen } from '@/components/product/discount';
import { shownProduct } from '@/components/product/useProductLike';
import { colors } from '@/foundation/colors';
import { getK, won } from '@/foundation/format/number';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { tradeStatusNames } from '@/foundation/trade/orderStates';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import type { ProductPage } from './useProductPage';

/**
 * The grade id that gives a title its badge.
 */
const NEW = 3;

/** Trade status, title, price, and the numbers of views, likes and chats. */
export const ProductSummary = observer(function ProductSummary({
  page,
  onPressStatus,
}: {
  page: ProductPage;
  onPressStatus: () => void;
}) {
  const { product, state, status, isOwner, isFromVendor } = page;
  // Called before the check for a product, since a hook can't come after an early return, and so
  // it has to accept an undefined date.
  const age = useTimeAgo(product?.registered_at);
  if (!product) return null;
  // A missing count is taken as 0, which leaves out the words for a pull-up in front of the age.
  const { title, total_pull_up_count = 0 } = product;
  // The status of a vendor's product can't be changed here, not even by its owner. The label then
  // has no arrow and no button role, and it is disabled.
  const canChange = isOwner && !isFromVendor;
  // A vendor's product counts as new whatever its grade. The badge is still withheld from owners
  // on iOS.
  const isNew = isFromVendor || product.grade?.id === NEW;
  // Owners see the status label once the product is loaded, even at status 0, because it is their
  // way to change it. Others see it only above 0: a visitor sees nothing at status 0 and a label
  // that can't be pressed at status 2.
  return (
    <View style={styles.summary}>
      {((isOwner && state === 'loaded') || status > 0) && (
        <Pressable
          accessibilityRole={canChange ? 'button' : undefined}
          disabled={!canChange}
          hitSlop={10}
          style={styles.status}
          onPress={onPressStatus}
        >
          <CustomText fontWeight="bold" style={styles.statusText}>
            {strings[tradeStatusNames[status]]}
          </CustomText>
          {canChange && <Icon name="chevronDown" size={16} />}
        </Pressable>
      )}
      <CustomText
        fontWeight="medium"
        style={styles.title}
        props={{ accessibilityRole: 'header', selectable: true }}
      >
        {title}
        {isNew && !(isOwner && Platform.OS === 'ios') && (
          <View style={styles.badge}>
            <Icon name="shieldFilled" size={18} color={colors.$sunrise_orange} />
          </View>
        )}
      </CustomText>
      <Price product={product} />
      <View style={styles.facts}>
        <CustomText style={styles.age}>
          {age && `${total_pull_up_count > 0 ? `${strings.pull_up} ` : ''}${age}`}
        </CustomText>
        {state === 'loaded' && (
          <>
            <Count icon="eye" name={strings.inquiry} count={product.view_count} />
            <Count
              icon="bookmark"
              name={strings.like_product}
              count={shownProduct(product).like_count}
            />
            <Count icon="chat" name={strings.chat} count={product.room_count} />
          </>
        )}
      </View>
    </View>
  );
});

function Price({ product }: { product: NonNullable<ProductPage['product']> }) {
  // Decides about two things at once: the crossed-out buy price and the percentage appear only
  // above 0. The icon for a fallen price has its own condition and can appear without them.
  const rate = discountRate(product);
  // Crossed out on the screen, which a screen reader wouldn't convey, so its label puts the name
  // of this price in front of the amount.
  const once = won(product.buy_price);
  return (
    <View>
      {rate > 0 && (
        <CustomText
          style={styles.paid}
          props={{
            accessibilityRole: 'image',
            accessibilityLabel: `${strings.buy_price_long} ${once}`,
          }}
        >
          {once}
        </CustomText>
      )}
      <View style={styles.priceRow}>
        {rate > 0 && (
          <CustomText fontWeight="bold" style={[styles.price, styles.rate]}>
            {fillText(strings.percent, rate)}
          </CustomText>
        )}
        <CustomText fontWeight="bold" style={styles.price}>
          {won(product.price)}
        </CustomText>
        {hasPriceFallen(product) && (
          <Icon name="priceDown" size={20} color={colors.$sunrise_orange_50} />
        )}
        {product.is_secure_payment && (
          <View style={styles.safe}>
            <Icon name="shield" size={14} color={colors.$nature_blue90} />
            <CustomText fontWeight="medium" style={styles.safeText}>
              {strings.safe_payment}
            </CustomText>
          </View>
        )}
      </View>
    </View>
  );
}

type CountProps = { icon: IconName; name: string; count?: number };

/**
 * The icon alone says what is counted, so the view is read as one element with the name and the
 * number. A missing count shows as 0.
 */
function Count({ icon, name, count = 0 }: CountProps) {
  const shown = getK(count);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`${name} ${shown}`}
      style={styles.count}
    >
      <Icon name={icon} size={16} color={colors.$txt_secondary} />
      <CustomText style={styles.detail}>{shown}</CustomText>
    </View>
  );
}

/**
 * Kept outside the style sheet because the styles below build on it. Its line height is also the
 * minimum height of the facts row, so the row doesn't collapse while the age and the counts are
 * missing.
 */
const detail = { ...typeScale.detail, color: colors.$txt_secondary };

/**
 * The badge sits inside the title's text and needs aligning per platform: Android moves it down by
 * 3 and the web uses verticalAlign. Elsewhere Platform.select returns undefined, and spreading
 * that adds nothing.
 */
const styles = StyleSheet.create({
  summary: { gap: 8, paddingHorizontal: 20, paddingTop: 20, paddingBottom: 16 },
  status: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 28,
    paddingHorizontal: 10,
    borderRadius: 4,
    backgroundColor: colors.$gray10,
  },
  statusText: typeScale.detail,
  title: typeScale.row,
  badge: {
    paddingLeft: 4,
    transform: [{ translateY: Platform.OS === 'android' ? 3 : 0 }],
    ...Platform.select<object>({ web: { verticalAlign: 'middle' } }),
  },
  paid: {
    ...typeScale.body,
    color: colors.$txt_secondary,
    textDecorationLine: 'line-through',
  },
  priceRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  price: typeScale.section,
  rate: { color: colors.$sunrise_orange_50 },
  safe: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: colors.$nature_blue10,
  },
  safeText: { ...typeScale.detail, color: colors.$nature_blue90 },
  facts: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: detail.lineHeight,
    marginTop: 4,
  },
  age: { ...detail, flex: 1 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  detail,
});
