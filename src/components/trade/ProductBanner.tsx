import { observer } from 'mobx-react-lite';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { getProductPrice } from '@/foundation/format/number';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_PRODUCT_DETAIL } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import type { BannerType } from '@/foundation/trade/orderStates';
import { purchasedOptions } from '@/foundation/trade/purchasedOptions';
import { push } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';
import { type BannerInput, bannerRules } from './bannerRules';
import { PaymentButton } from './PaymentButton';
import { useBannerSeller } from './useBannerSeller';

type ProductBannerProps = BannerInput & {
  /** The seller has tapped the product's status. */
  handlePressBtnStatus?: () => void;
};

/** The product that a screen is about, as a row at its top. */
export const ProductBanner = observer(function ProductBanner({
  handlePressBtnStatus,
  ...input
}: ProductBannerProps) {
  const { type, productData } = input;
  const { AuthStore } = useStore();
  const seller = useBannerSeller(type, productData);
  const rules = bannerRules(input, seller, AuthStore.userInfo?.id);
  const { id = -1, title, price, options, image, images, image_url } = productData;
  const picture = getThumbnailUrl(image?.url || images?.[0]?.url || image_url, 100);
  const bought = type === 'review' ? purchasedOptions(options) : '';
  const canChangeStatus = rules.canChangeStatus && handlePressBtnStatus !== undefined;
  return (
    <View style={lines[type]}>
      {rules.canOpenProduct && (
        <Pressable
          accessibilityRole="link"
          accessibilityLabel={title}
          feedback="highlight"
          style={styles.whole}
          onPress={() => push(SCREEN_PRODUCT_DETAIL, { productId: id })}
        />
      )}
      <View
        pointerEvents="box-none"
        style={[styles.row, type === 'review' && { paddingHorizontal: 0 }]}
      >
        <View pointerEvents="none" style={styles.picture}>
          {picture !== '' && <Image source={{ uri: picture }} style={styles.whole} />}
        </View>
        <View pointerEvents="box-none" style={styles.texts}>
          <View pointerEvents="box-none" style={styles.line}>
            {rules.label && (
              <Pressable
                accessibilityRole={canChangeStatus ? 'button' : undefined}
                disabled={!canChangeStatus}
                // Where the status can't be changed, taps on it open the product like the rest of
                // the banner.
                pointerEvents={canChangeStatus ? 'auto' : 'none'}
                hitSlop={12}
                style={styles.status}
                onPress={handlePressBtnStatus}
              >
                <CustomText fontWeight="bold" style={styles.statusText}>
                  {strings[rules.label]}
                </CustomText>
                {canChangeStatus && (
                  <Icon name="chevronDown" size={20} color={colors.$sunrise_orange} />
                )}
              </Pressable>
            )}
            <View pointerEvents="none" style={styles.fill}>
              <CustomText style={typeScale.card} props={{ numberOfLines: 1 }}>
                {title}
              </CustomText>
            </View>
          </View>
          <View pointerEvents="box-none" style={[styles.line, styles.wrapping]}>
            <View pointerEvents="none" style={styles.price}>
              {type === 'review' ? (
                bought !== '' && (
                  <View style={styles.bought}>
                    <Icon name="tag" size={14} color={colors.$txt_secondary} />
                    <CustomText style={styles.boughtText} props={{ numberOfLines: 1 }}>
                      {bought}
                    </CustomText>
                  </View>
                )
              ) : (
                <CustomText fontWeight="bold" style={typeScale.title}>
                  {getProductPrice(price)}
                </CustomText>
              )}
            </View>
            {rules.button && (
              <PaymentButton
                kind={rules.button}
                product={productData}
                seller={seller}
                orderNumber={rules.orderNumber}
              />
            )}
          </View>
        </View>
      </View>
      {rules.isRemoved && <View pointerEvents="none" style={[styles.whole, styles.removed]} />}
    </View>
  );
});

const thin = { borderBottomWidth: 1, borderBottomColor: colors.$gray90_dark };
const thick = { borderBottomWidth: 3, borderBottomColor: colors.$black };

/** The separator between the banner and the screen. */
const lines: Record<BannerType, ViewStyle> = {
  chat: thin,
  review: thin,
  order: {},
  payment: { borderBottomWidth: 1, borderBottomColor: colors.$border_1 },
  paymentOption: thick,
  trade: { ...thick, paddingBottom: 10 },
  message: { ...thick, paddingBottom: 10 },
};

const styles = StyleSheet.create({
  whole: { position: 'absolute', inset: 0 },
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 20, paddingVertical: 12 },
  picture: {
    width: 56,
    height: 56,
    borderWidth: 0.5,
    borderColor: colors.$gray20,
    backgroundColor: colors.$gray10,
  },
  texts: { flex: 1, justifyContent: 'space-between' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 24 },
  status: { flexDirection: 'row', alignItems: 'center', flexShrink: 0 },
  statusText: { ...typeScale.card, color: colors.$sunrise_orange },
  fill: { flex: 1 },
  // With large texts the button moves below the price.
  wrapping: { flexWrap: 'wrap' },
  price: { flexGrow: 1, maxWidth: '100%' },
  bought: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  boughtText: { ...typeScale.detail, color: colors.$txt_secondary },
  removed: { backgroundColor: colors.$white_a50 },
});
