import { StyleSheet, View } from 'react-native';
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
import type { Order, ProductData } from '@/records';
import { ActionButton } from '@/ui/basic/ActionButton';
import { BackButton } from '@/ui/basic/BackButton';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { FeeHints } from './FeeHints';
import { orderSections } from './orderSections';
import { AddressInfo, DepositInfo, RefundInfo, SettlementInfo, TradeInfo } from './sections';

/** The actions of an order's page. */
export type OrderHandlers = {
  leave: () => void;
  press: (action: OrderAction) => void;
  rejectCancel: () => void;
  cancel: () => void;
  openAccount: () => void;
  openPartner: () => void;
  changeAddress: () => void;
};

type OrderViewProps = {
  order: Order;
  product?: Partial<ProductData>;
  userId?: number;
  handlers: OrderHandlers;
  /** An action is in flight. */
  isBusy?: boolean;
};

/** An order from the view of its buyer or seller. */
export function OrderView({ order, product, userId, handlers, isBusy = false }: OrderViewProps) {
  const role = orderRole(order, userId);
  const action = orderAction(order, userId);
  const shown = orderSections(order, role);
  const section = { order, role, handlers, shown };
  return (
    <FeeHints>
      <ScrolledPage
        back={<BackButton onPress={handlers.leave} />}
        title={strings.order_detail}
        head={
          <>
            {product && <ProductBanner type="order" productData={product} orderData={order} />}
            <Message parts={orderMessage(order, userId)} />
          </>
        }
        foot={
          action && (
            <>
              <ActionButton
                text={strings[orderActions[action]]}
                isBusy={isBusy}
                style={
                  order.order_status === 'refund_pending' && {
                    backgroundColor: colors.$sunrise_orange_60,
                  }
                }
                onPress={() => handlers.press(action)}
              />
              {action === 'acceptCancel' && (
                <Pressable
                  accessibilityRole="button"
                  disabled={isBusy}
                  style={styles.reject}
                  onPress={handlers.rejectCancel}
                >
                  <CustomText style={styles.rejectText}>
                    {strings.btn_trade_cancel_request_reject}
                  </CustomText>
                </Pressable>
              )}
            </>
          )
        }
      >
        <ScrolledContent style={styles.sections}>
          {shown.hasDeposit && <DepositInfo {...section} />}
          {shown.hasRefund && <RefundInfo {...section} />}
          {shown.hasSettlement && <SettlementInfo {...section} />}
          {shown.address && <AddressInfo {...section} />}
          <TradeInfo {...section} />
          <CustomText style={styles.notice}>
            {strings.payment_policy_caution_description}
          </CustomText>
        </ScrolledContent>
      </ScrolledPage>
    </FeeHints>
  );
}

/** The order's state, and what has to happen next. */
function Message({ parts }: { parts: ReturnType<typeof orderMessage> }) {
  if (parts.length === 0) return null;
  return (
    <View style={styles.message}>
      <CustomText fontWeight="bold" style={styles.messageText}>
        {parts.map(({ text, color }) => (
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
  );
}

const styles = StyleSheet.create({
  message: { paddingVertical: 12, paddingHorizontal: 20, backgroundColor: colors.$black },
  messageText: { ...typeScale.body, textAlign: 'center', color: colors.$white },
  sections: { gap: 32, paddingTop: 20, paddingHorizontal: 20 },
  notice: { ...typeScale.detail, color: colors.$txt_secondary },
  reject: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  rejectText: { ...typeScale.body, textDecorationLine: 'underline' },
});
