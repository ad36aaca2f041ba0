/*
 * Draws one delivery address as a card, with buttons that depend on whether it is managed or used
 * for a purchase. If the card itself can be pressed, a pressable fills it behind the texts, and
 * the buttons keep their own presses in front. No selection is held here: a press hands the whole
 * `data` to the owner's handler, and the owner decides through `isTempSelected` which card is
 * drawn as chosen.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { DeliveryAddressRecord } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { CardButton } from './CardButton';

type Address = Partial<DeliveryAddressRecord>;
type Press = (address: Address) => void;

type DeliveryAddressListItemProps = {
  /** In the address management, or beside a purchase. */
  type?: 'management' | 'purchase';
  data: Address;
  /**
   * Hides the buttons only; pressing the card itself does not depend on it.
   */
  isVisibleBtnList?: boolean;
  /** The card itself is a button. */
  isSelectDefaultDeliveryAddress?: boolean;
  /** Drawn as selected. */
  isTempSelected?: boolean;
  /**
   * Called by a press on the card, so only with `isSelectDefaultDeliveryAddress`.
   */
  handlePressBtnDefault?: Press;
  /**
   * Called by the first button, which reads `change` in a purchase and `modify` in the management.
   */
  handlePressBtnEdit?: Press;
  /**
   * A purchase has no delete button, so this is called only in the management.
   */
  handlePressBtnDelete?: Press;
};

/** A delivery address. */
export function DeliveryAddressListItem({
  type = 'management',
  data,
  isVisibleBtnList = true,
  isSelectDefaultDeliveryAddress = false,
  isTempSelected = false,
  handlePressBtnDefault,
  handlePressBtnEdit,
  handlePressBtnDelete,
}: DeliveryAddressListItemProps) {
  // Fields that are left out become empty text; otherwise the template for `place` would print the
  // word "undefined".
  const { name = '', zonecode = '', road_address = '', detailed_address = '' } = data;
  // `is_used` shows only in a purchase, as the badge for a recent address.
  const { phone_number = '', is_used } = data;
  const isPurchase = type === 'purchase';
  // The texts can be marked for copying in a purchase only.
  const selectable = { selectable: isPurchase };
  const place = `(${zonecode}) ${road_address} ${detailed_address}`;
  // The pressable comes first and so lies under everything else. The texts let touches through
  // with `none`, and the first row with `box-none`, which still leaves its buttons pressable;
  // without this, a press on the name would not reach the card. The pressable holds no text, so
  // its label has to repeat name, place and phone number.
  return (
    <View style={[styles.card, isTempSelected && { borderColor: colors.$active }]}>
      {isSelectDefaultDeliveryAddress && (
        <Pressable
          accessibilityRole="radio"
          accessibilityLabel={[name, place, phone_number].join(', ')}
          aria-checked={isTempSelected}
          feedback="highlight"
          style={styles.ground}
          onPress={() => handlePressBtnDefault?.(data)}
        />
      )}
      <View style={styles.first} pointerEvents="box-none">
        <View
          style={styles.name}
          pointerEvents={isSelectDefaultDeliveryAddress ? 'none' : undefined}
        >
          <CustomText fontWeight="bold" style={typeScale.title} props={selectable}>
            {name}
          </CustomText>
          {isPurchase && is_used && (
            <View style={styles.badge}>
              <CustomText style={styles.badgeText}>{strings.recent}</CustomText>
            </View>
          )}
        </View>
        {isVisibleBtnList && (
          <View style={styles.buttons}>
            <CardButton
              text={isPurchase ? strings.change : strings.modify}
              isBold={isPurchase}
              of={name}
              onPress={() => handlePressBtnEdit?.(data)}
            />
            {!isPurchase && (
              <>
                <View style={styles.divider} />
                <CardButton
                  text={strings.delete}
                  of={name}
                  onPress={() => handlePressBtnDelete?.(data)}
                />
              </>
            )}
          </View>
        )}
      </View>
      <View pointerEvents={isSelectDefaultDeliveryAddress ? 'none' : undefined}>
        <CustomText style={typeScale.body} props={selectable}>
          {place}
        </CustomText>
        <CustomText style={styles.phone} props={selectable}>
          {phone_number}
        </CustomText>
      </View>
    </View>
  );
}

/**
 * `ground` repeats the card's radius of 16 so that the highlight follows its corners. `name` takes
 * the free width, which pushes the buttons to the right edge, and the badge doesn't shrink beside
 * a long name.
 */
const styles = StyleSheet.create({
  card: {
    gap: 8,
    padding: 20,
    borderWidth: 1.4,
    borderRadius: 16,
    borderColor: colors.$border_2,
    backgroundColor: colors.$white,
  },
  ground: { position: 'absolute', inset: 0, borderRadius: 16 },
  first: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  badge: {
    flexShrink: 0,
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: colors.$gray10,
  },
  badgeText: { ...typeScale.detail, color: colors.$gray70 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  divider: { width: 1, height: 12, backgroundColor: colors.$gray30 },
  phone: { ...typeScale.body, marginTop: 4, color: colors.$txt_secondary },
});
