import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_PRODUCT_DELIVERY_FEE } from '@/foundation/config';
import { type StringKey, strings } from '@/foundation/strings';
import type { DeliveryFeeType } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { FormLabel } from '@/ui/form/FormRow';
import { Segments } from '@/ui/form/Segments';
import type { ChangeForm } from '../productForm';
import { AmountRow } from './AmountRow';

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

type ParcelSectionProps = { feeType: DeliveryFeeType; fee: string; change: ChangeForm };

/** For businesses: free delivery, a fee for each order, or a fee for each piece. */
export const ParcelSection = memo(function ParcelSection({
  feeType,
  fee,
  change,
}: ParcelSectionProps) {
  const { meaning } = kinds.find((kind) => kind.feeType === feeType) ?? {};
  return (
    <View style={styles.section}>
      <View style={styles.choice}>
        <FormLabel text={strings.trade_parcel} isRequired />
        <Segments
          label={strings.trade_parcel}
          segments={kinds.map((kind) => ({
            text: strings[kind.text],
            isOn: kind.feeType === feeType,
            onPress: () => change({ feeType: kind.feeType }),
          }))}
        />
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
  meaning: { ...typeScale.detail, paddingHorizontal: 20, color: colors.$txt_secondary },
});
