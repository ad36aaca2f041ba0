/*
 * Offers two radio choices, delivery included or charged separately, and a sheet for the amount.
 * Type and amount are separate fields of the form: choosing the included option changes only the
 * type, so the amount stays on view and can be taken up again. The sheet's answer sets both fields
 * at once and is also saved on the device under its own key.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { save } from '@/foundation/saved';
import { STORAGE_KEY_PRODUCT_DELIVERY_FEE } from '@/foundation/storageKeys';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { DeliveryFeeType } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { FormLabel } from '@/ui/form/FormRow';
import { withSeparators } from '@/ui/form/numberText';
import type { ChangeForm } from '../productForm';
import { BottomSheetDeliveryFee } from './BottomSheetDeliveryFee';

type DeliveryFeeSectionProps = { feeType: DeliveryFeeType; fee: string; change: ChangeForm };

/** For private sellers: whether the price includes delivery, and the fee otherwise. */
export const DeliveryFeeSection = memo(function DeliveryFeeSection({
  feeType,
  fee,
  change,
}: DeliveryFeeSectionProps) {
  // The sheet is mounted only while this is true, which gives it a fresh draft from the current
  // fee at each opening.
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  // Any type other than 'free' selects the separate choice, so exactly one of the two is on.
  const isFree = feeType === 'free';
  // An empty fee converts to 0 and so counts as none. This decides whether the amount is shown and
  // whether the button reads as input or modify.
  const hasFee = Number(fee) > 0;
  return (
    <View style={styles.section}>
      <FormLabel text={strings.delivery_fee} isRequired />
      <View accessibilityRole="radiogroup">
        <Choice
          text={strings.delivery_fee_include}
          isOn={isFree}
          onPress={() => change({ feeType: 'free' })}
        />
        <View style={styles.separate}>
          <Choice
            text={strings.delivery_fee_separate}
            isOn={!isFree}
            onPress={() => {
              // The type changes at once, without waiting for an amount. With a fee of 3000 still
              // in the form that is all, and the 3000 applies again; with none, the sheet opens to
              // ask for it. It then finds the type already separate, but since the old fee is
              // empty, a typed amount still counts as new.
              change({ feeType: 'individual' });
              if (!hasFee) setIsSheetOpen(true);
            }}
          />
          {hasFee && (
            <CustomText fontWeight="medium" style={typeScale.body}>
              {fillText(strings.price_won, withSeparators(fee))}
            </CustomText>
          )}
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${strings.delivery_fee} ${hasFee ? strings.modify : strings.input}`}
            style={styles.enter}
            onPress={() => setIsSheetOpen(true)}
          >
            <CustomText fontWeight="medium" style={styles.enterText}>
              {hasFee ? strings.modify : strings.input}
            </CustomText>
          </Pressable>
        </View>
      </View>
      {isSheetOpen && (
        <BottomSheetDeliveryFee
          deliveryFee={fee}
          isCharged={!isFree}
          onDismiss={() => setIsSheetOpen(false)}
          onCallback={({ deliveryFee }) => {
            // Both fields go into one change, so the form never holds the new fee with the old
            // type. An empty answer would mean free delivery.
            change({ fee: deliveryFee, feeType: deliveryFee ? 'individual' : 'free' });
            // The saved text is the output of `withSeparators`, not the bare digits the form
            // holds, so whoever reads it back has to allow for separators. '0' stands for an empty
            // result.
            save(STORAGE_KEY_PRODUCT_DELIVERY_FEE, withSeparators(deliveryFee) || '0');
          }}
        />
      )}
    </View>
  );
});

/**
 * One radio button without state of its own: `isOn` comes from the form, so pressing it changes
 * nothing until the form does. The parent's `radiogroup` role ties the two together for screen
 * readers.
 */
function Choice({ text, isOn, onPress }: { text: string; isOn: boolean; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isOn}
      style={styles.choice}
      onPress={onPress}
    >
      <Icon name={isOn ? 'radioOn' : 'radioOff'} size={24} />
      <CustomText fontWeight={isOn ? 'bold' : 'regular'} style={typeScale.row}>
        {text}
      </CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  section: {
    gap: 4,
    marginHorizontal: 20,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray20,
  },
  separate: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  choice: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  enter: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  enterText: { ...typeScale.body, textDecorationLine: 'underline' },
});
