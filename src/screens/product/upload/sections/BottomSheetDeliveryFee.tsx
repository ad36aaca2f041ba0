/*
 * Lets the seller edit a draft of the fee that lives only in this sheet. The parent learns of it
 * when the button is pressed; closing the sheet in another way drops the draft. Since
 * `deliveryFee` only seeds the draft on mounting, the parent has to mount the sheet anew for each
 * opening, as `DeliveryFeeSection` does.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_PRODUCT_DELIVERY_FEE, MIN_PRODUCT_DELIVERY_FEE } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { NumberInput } from '@/ui/form/NumberInput';
import type { InputHandle } from '@/ui/input/CustomTextInput';
import { openKeyboardLater } from '@/ui/input/openKeyboard';
import { GestureSheet, type GestureSheetProps, type SheetHandle } from '@/ui/sheet/GestureSheet';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetTitle } from '@/ui/sheet/SheetTitle';

/**
 * Milliseconds in which the sheet slides in. Android opens no keyboard for a window that has only
 * just opened.
 */
const FOCUS_DELAY = 300;

type BottomSheetDeliveryFeeProps = Pick<
  GestureSheetProps,
  'onDismiss' | 'isAutoRouteChangeClose'
> & {
  /** Digits only. */
  deliveryFee?: string;
  /** Whether this fee is already in effect. Then only another one can be applied. */
  isCharged?: boolean;
  /**
   * Receives bare digits, without separators, and only an amount that passed the check for
   * `isApplicable`.
   */
  onCallback?: (answer: { deliveryFee: string }) => void;
};

/** Asks for the delivery fee. */
export function BottomSheetDeliveryFee({
  deliveryFee = '',
  isCharged = true,
  onCallback,
  ...sheetProps
}: BottomSheetDeliveryFeeProps) {
  const sheet = useRef<SheetHandle>(null);
  const input = useRef<InputHandle>(null);
  // Later changes of the `deliveryFee` prop don't reach this state; they only shift what the draft
  // is compared with.
  const [fee, setFee] = useState(deliveryFee);
  const [isFocused, setIsFocused] = useState(false);
  // The empty list makes this run once, after mounting. The arrow function returns the result of
  // `openKeyboardLater`, which React takes as the effect's cleanup, so keep the short form without
  // braces.
  useEffect(() => openKeyboardLater(input, FOCUS_DELAY), []);
  // With 3000 in effect, an unchanged 3000 can't be applied, but 3500 can. If delivery is free at
  // the moment, `isCharged` is false and the same 3000 can be applied again, which is how a
  // remembered fee comes back into force.
  const isNewFee = !isCharged || fee !== deliveryFee;
  // An empty draft counts as 0 here. Only the lower limit is checked, because the upper one is
  // handed to the input as `max`.
  const isApplicable = isNewFee && Number(fee) >= MIN_PRODUCT_DELIVERY_FEE;
  // `isAutoRouteChangeClose` stands before the spread so that a caller can override it, while
  // `foot` stands after it and can't be replaced.
  return (
    <GestureSheet
      ref={sheet}
      height="62%"
      isAutoRouteChangeClose={false}
      {...sheetProps}
      foot={
        <ActionButton
          text={strings.apply_long}
          isReady={isApplicable}
          onPress={() => {
            // The answer is handed over before the sheet is told to close, so the parent has the
            // new fee before any dismissal that follows.
            Keyboard.dismiss();
            onCallback?.({ deliveryFee: fee });
            sheet.current?.close();
          }}
        />
      }
    >
      <SheetTitle>{strings.select_option}</SheetTitle>
      <SheetScroll contentContainerStyle={styles.content}>
        <CustomText fontWeight="medium" style={typeScale.row}>
          {strings.delivery_fee_product_price_guide}
        </CustomText>
        <View style={[styles.box, isFocused && { borderColor: colors.$active }]}>
          <NumberInput
            value={fee}
            max={MAX_PRODUCT_DELIVERY_FEE}
            fontWeight="bold"
            style={styles.input}
            props={{
              ref: input,
              accessibilityLabel: strings.delivery_fee,
              placeholder: strings.input_delivery_fee_placeholder,
              contextMenuHidden: true,
            }}
            onChange={setFee}
            onFocus={() => setIsFocused(true)}
            onBlur={() => setIsFocused(false)}
          />
          <CustomText style={styles.won}>{fillText(strings.price_won)}</CustomText>
        </View>
        <CustomText style={styles.note}>
          {strings.convenience_store_minimum_delivery_fee}
        </CustomText>
      </SheetScroll>
    </GestureSheet>
  );
}

/**
 * The box's 52 points include a border of 1 above and below, which leaves exactly the 50 of the
 * input, so the whole height of the box can be tapped to type.
 */
const styles = StyleSheet.create({
  content: { gap: 12, padding: 20 },
  box: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  input: { ...typeScale.row, flex: 1, minHeight: 50 },
  won: { ...typeScale.row, color: colors.$txt_disabled },
  note: { ...typeScale.detail, color: colors.$txt_secondary },
});
