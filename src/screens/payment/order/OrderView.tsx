import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Order, ProductData } from '@/api/types';
import { ActionButton } from '@/components/basic/ActionButton';
import { CustomText } from '@/components/basic/CustomText';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { useBarBelowToasts } from '@/components/toast/bars';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import {
  type OrderAction,
  orderAction,
  orderActions,
  orderMessage,
  orderRole,
} from '@/foundation/trade/orderStates';
import { FeeHint } from './FeeRow';
import { orderSections } from './orderSections';
import { AddressInfo, DepositInfo, RefundInfo, SettlementInfo, TradeInfo } from './sections';

/** What can be pressed on an order's page. */
export type OrderActs = {
  press: (action: OrderAction) => void;
  rejectCancel: () => void;
  cancel: () => void;
  openAccount: () => void;
  openParty: () => void;
  changeAddress: () => void;
};

type OrderViewProps = {
  order: Order;
  product?: Partial<ProductData>;
  userId?: number;
  acts: OrderActs;
  /** Something is under way. */
  isBusy?: boolean;
};

/** An order as one of its two sides sees it. */
export function OrderView({ order, product, userId, acts, isBusy = false }: OrderViewProps) {
  const { bottom } = useSafeAreaInsets();
  const [isHintShown, setIsHintShown] = useState(false);
  const [barHeight, setBarHeight] = useState(0);
  const role = orderRole(order, userId);
  const action = orderAction(order, userId);
  const message = orderMessage(order, userId);
  const shown = orderSections(order, role);
  const section = { order, role, acts, shown };
  useBarBelowToasts(action ? barHeight - bottom : 0);
  const hideHint = () => setIsHintShown(false);
  return (
    <View style={styles.view} onTouchStart={hideHint} onPointerDown={hideHint}>
      {product && <ProductBanner type="order" productData={product} orderData={order} />}
      {message.length > 0 && (
        <View style={styles.message}>
          <CustomText fontWeight="bold" style={styles.messageText}>
            {message.map(({ text, color }) => (
              <CustomText
                key={text}
                fontWeight="bold"
                style={{ color: color ? colors[color] : colors.$white }}
              >
                {text}
              </CustomText>
            ))}
          </CustomText>
        </View>
      )}
      <FeeHint value={{ isShown: isHintShown, show: () => setIsHintShown(true) }}>
        <ScrollView
          contentContainerStyle={[styles.sections, { paddingBottom: action ? 20 : bottom + 20 }]}
        >
          {shown.hasDeposit && <DepositInfo {...section} />}
          {shown.hasRefund && <RefundInfo {...section} />}
          {shown.hasSettlement && <SettlementInfo {...section} />}
          {shown.address && <AddressInfo {...section} />}
          <TradeInfo {...section} />
          <CustomText style={styles.notice}>
            {strings.payment_policy_caution_description}
          </CustomText>
        </ScrollView>
      </FeeHint>
      {action && (
        <View
          style={[styles.bar, { paddingBottom: bottom + 16 }]}
          onLayout={({ nativeEvent }) => setBarHeight(nativeEvent.layout.height)}
        >
          <ActionButton
            text={strings[orderActions[action]]}
            isReady={!isBusy}
            style={
              order.order_status === 'refund_pending' && {
                backgroundColor: colors.$sunrise_orange_60,
              }
            }
            onPress={() => acts.press(action)}
          />
          {action === 'acceptCancel' && (
            <Pressable
              accessibilityRole="button"
              disabled={isBusy}
              style={styles.reject}
              onPress={acts.rejectCancel}
            >
              <CustomText style={styles.rejectText}>
                {strings.btn_trade_cancel_request_reject}
              </CustomText>
            </Pressable>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  message: { paddingVertical: 12, paddingHorizontal: 20, backgroundColor: colors.$black },
  messageText: { ...typeScale.body, textAlign: 'center', color: colors.$white },
  sections: { gap: 32, paddingTop: 20, paddingHorizontal: 20 },
  notice: { ...typeScale.detail, color: colors.$txt_secondary },
  bar: { paddingTop: 10, paddingHorizontal: 20, backgroundColor: colors.$white },
  reject: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  rejectText: { ...typeScale.body, textDecorationLine: 'underline' },
});
