import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CustomText } from '@/components/basic/CustomText';
import { Icon } from '@/components/basic/Icon';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import type { SheetContentProps } from '@/components/sheet/sheetContents';
import { colors } from '@/foundation/colors';
import { useCancelReasons } from './useCancelReasons';

/** Why a trade is to be cancelled. */
export const PaymentCancelReason = observer(function PaymentCancelReason({
  props,
  onCallback,
}: SheetContentProps<'paymentCancelReason'>) {
  const reasons = useCancelReasons(props?.isSeller);
  const [pressed, setPressed] = useState<number>();
  return (
    <ScrollView style={styles.list} alwaysBounceVertical={false}>
      {reasons.map(({ id, name }, index) => (
        <Pressable
          key={id}
          accessibilityRole="radio"
          aria-checked={index === pressed}
          answer="ground"
          style={styles.row}
          onPress={() => {
            setPressed(index);
            onCallback(index);
          }}
        >
          <CustomText style={styles.name}>{name}</CustomText>
          <Icon
            name={index === pressed ? 'radioOn' : 'radioOff'}
            size={28}
            color={index === pressed ? colors.$active : colors.$gray40}
          />
        </Pressable>
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
  name: { ...typeScale.row, flex: 1 },
});
