/*
 * Lets the seller pick one of three delivery fee types and, unless delivery is free, type the
 * amount. The `kinds` table drives both halves: it yields the radio buttons, and its `meaning`
 * decides whether the amount row appears. The component holds no state; presses and typed digits
 * go to `change`, and the result comes back as `feeType` and `fee`.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DeliveryFeeType } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { FormLabel } from '@/components/form/FormRow';
import { colors } from '@/foundation/colors';
import { MAX_PRODUCT_DELIVERY_FEE } from '@/foundation/config';
import { type StringKey, strings } from '@/foundation/strings';
import { AmountRow } from './AmountRow';
import type { ChangeForm } from './productForm';

/**
 * The buttons appear in this order. A kind without `meaning` gets no amount row either, so a new
 * kind that charges a fee needs one, or its amount can't be typed.
 */
const kinds: { feeType: DeliveryFeeType; text: StringKey; meaning?: StringKey }[] = [
  { feeType: 'free', text: 'free_delivery_fee' },
  {
    feeType: 'combined',
    text: 'combined_delivery_fee',
    meaning: 'combined_delivery_fee_description',
  },
  {
    feeType: 'individual',
    text: 'individual_delivery_fee',
    meaning: 'individual_delivery_fee_description',
  },
];

/**
 * `fee` holds the digits as a string. Pressing a kind passes on `feeType` alone, so this section
 * doesn't clear the amount on a switch to "free"; the fee check in `formRules` ignores it there.
 */
type ParcelSectionProps = { feeType: DeliveryFeeType; fee: string; change: ChangeForm };

/** What a business asks for delivery: nothing, once for an order, or for each piece. */
export const ParcelSection = memo(function ParcelSection({
  feeType,
  fee,
  change,
}: ParcelSectionProps) {
  // "free" has no `meaning`, and for a type outside the table `find` gives undefined, where `??
  // {}` keeps the destructuring from throwing. Either way the amount row stays hidden.
  const { meaning } = kinds.find((kind) => kind.feeType === feeType) ?? {};
  return (
    <View style={styles.section}>
      <View style={styles.choice}>
        <FormLabel text={strings.trade_parcel} isRequired />
        <View accessibilityRole="radiogroup" style={styles.kinds}>
          {kinds.map((kind) => {
            const isOn = kind.feeType === feeType;
            return (
              <Pressable
                key={kind.feeType}
                accessibilityRole="radio"
                aria-checked={isOn}
                style={[styles.kind, isOn && styles.chosen]}
                onPress={() => change({ feeType: kind.feeType })}
              >
                <CustomText
                  fontWeight={isOn ? 'bold' : 'medium'}
                  style={[styles.text, isOn && { color: colors.$txt_primary_2 }]}
                >
                  {strings[kind.text]}
                </CustomText>
              </Pressable>
            );
          })}
        </View>
      </View>
      {meaning && (
        <>
          <AmountRow
            label={strings.delivery_fee}
            value={fee}
            sign="₩"
            max={MAX_PRODUCT_DELIVERY_FEE}
            onChange={(digits) => change({ fee: digits })}
          />
          <CustomText style={styles.meaning}>{strings[meaning]}</CustomText>
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  section: { gap: 4, paddingVertical: 16 },
  choice: { gap: 12, paddingHorizontal: 20 },
  kinds: { flexDirection: 'row' },
  kind: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: colors.$gray30,
  },
  chosen: { borderColor: colors.$active, backgroundColor: colors.$active },
  text: { ...typeScale.card, textAlign: 'center' },
  meaning: { ...typeScale.detail, paddingHorizontal: 20, color: colors.$txt_secondary },
});
