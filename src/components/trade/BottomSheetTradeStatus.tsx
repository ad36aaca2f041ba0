import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ProductData, TradeStatus } from '@/api/types';
import { strings } from '@/foundation/strings';
import { orderState } from '@/foundation/trade/orderStates';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { GestureSheet, type SheetHandle } from '../sheet/GestureSheet';

/** By trade status. */
const names = ['on_sale', 'reserved', 'trade_complete'] as const;

export type BottomSheetTradeStatusProps = {
  /** A chat knows the product's state by its order alone. */
  type?: 'productDetail' | 'chat';
  productData?: Partial<ProductData> | null;
  /** Gets a status that isn't the product's own. */
  onCallback?: (status: TradeStatus) => void;
  /** The sheet has closed, whatever closed it. */
  onDismiss?: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Asks the seller how the trade stands. */
export function BottomSheetTradeStatus({
  type = 'productDetail',
  productData,
  onCallback,
  ...sheetProps
}: BottomSheetTradeStatusProps) {
  const sheet = useRef<SheetHandle>(null);
  const current =
    type === 'chat' ? orderState(productData?.order).product : (productData?.status ?? 0);
  return (
    <GestureSheet ref={sheet} {...sheetProps}>
      <View accessibilityRole="radiogroup" style={styles.list}>
        {names.map((name, status) => {
          const isCurrent = status === current;
          return (
            <Pressable
              key={name}
              accessibilityRole="radio"
              aria-checked={isCurrent}
              answer="ground"
              style={styles.option}
              onPress={() => {
                if (isCurrent) return;
                sheet.current?.close();
                onCallback?.(status as TradeStatus);
              }}
            >
              <CustomText fontWeight={isCurrent ? 'bold' : 'regular'} style={typeScale.row}>
                {strings[name]}
              </CustomText>
              {isCurrent && <Icon name="check" size={28} />}
            </Pressable>
          );
        })}
      </View>
    </GestureSheet>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 10 },
  option: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
  },
});
