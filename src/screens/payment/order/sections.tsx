import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { DeliveryAddressListItem } from '@/components/trade/DeliveryAddressListItem';
import { colors } from '@/foundation/colors';
import { getAmPmTime, getFullDate } from '@/foundation/format/date';
import { won } from '@/foundation/format/number';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import type { OrderRole } from '@/foundation/trade/orderStates';
import type { Order } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { FeeRow } from './FeeRow';
import type { OrderHandlers } from './OrderView';
import type { AddressView, orderSections } from './orderSections';
import {
  AccountButton,
  Badge,
  BigAmount,
  countText,
  GreyBox,
  GreyText,
  OptionRows,
  Row,
  Section,
} from './parts';

type SectionProps = {
  order: Order;
  role: OrderRole;
  handlers: OrderHandlers;
  shown: ReturnType<typeof orderSections>;
};

const DeliveryFee = ({ order }: Pick<SectionProps, 'order'>) =>
  order.total_delivery_fee > 0 && (
    <Row label={strings.delivery_fee} value={won(order.total_delivery_fee)} />
  );

/** The virtual account to which the buyer has to transfer the money. */
export function DepositInfo({ order, handlers }: SectionProps) {
  const { purchase, purchase_amount } = order;
  return (
    <Section
      title={strings.deposit_info}
      link={{ text: strings.bank_account_copy, onPress: () => handlers.press('copyAccount') }}
    >
      <Row label={strings.bank_name} value={purchase?.vbank_name} />
      <Row label={strings.bank_account_number} value={purchase?.vbank_account_number} />
      <Row
        label={strings.bank_account_holder}
        value={purchase?.vbank_account_holder ?? strings.company_bank_account_holder}
      />
      <Row isBold label={strings.deposit_amount} value={won(purchase_amount)} />
    </Section>
  );
}

export function RefundInfo({ order, role, handlers }: SectionProps) {
  const { total_price, purchase_amount, refund, order_status, payment_method_code } = order;
  const isBuyer = role === 'buyer';
  return (
    <Section title={strings.refund_info}>
      <BigAmount
        amount={isBuyer ? purchase_amount : total_price}
        badge={order_status === 'refunded' ? strings.refund_complete : strings.refund_scheduled}
      />
      <Row label={strings.product_price_none_space} value={won(total_price)} />
      {isBuyer && (
        <>
          <DeliveryFee order={order} />
          <FeeRow order={order} role={role} />
          {payment_method_code === 'vbank' && (
            <AccountButton
              label={strings.refund_bank_account}
              account={
                refund
                  ? [
                      refund.refund_bank_name,
                      refund.refund_bank_account_number,
                      refund.refund_bank_account_holder,
                    ]
                  : undefined
              }
              isValid={refund?.refund_bank_account_status === 1}
              onPress={handlers.openAccount}
            />
          )}
          <GreyText text={strings.refund_deposit_guide} />
        </>
      )}
    </Section>
  );
}

export function SettlementInfo({ order, role, handlers }: SectionProps) {
  const { settlement, total_price, total_quantity, settlement_amount, order_status } = order;
  return (
    <Section title={strings.settlement_info}>
      <BigAmount
        amount={settlement_amount}
        badge={
          order_status === 'settled' ? strings.settlement_complete : strings.settlement_scheduled
        }
      />
      <Row label={strings.quantity} value={countText(total_quantity)} />
      <OptionRows order={order} />
      <Row label={strings.product_price_none_space} value={won(total_price)} />
      <DeliveryFee order={order} />
      <FeeRow order={order} role={role} />
      <AccountButton
        label={strings.settlement_bank_account}
        account={
          settlement?.settlement_bank_account_number
            ? [
                settlement.settlement_bank_name,
                settlement.settlement_bank_account_number,
                settlement.settlement_bank_account_holder,
              ]
            : undefined
        }
        isValid={settlement?.settlement_bank_account_status === 1}
        onPress={handlers.openAccount}
      />
    </Section>
  );
}

const protection: Partial<Record<AddressView, string>> = {
  notYet: strings.order_detail_delivery_address_seller_description_start,
  noLonger: strings.order_detail_delivery_address_seller_description_complete,
};

export function AddressInfo({ order, role, handlers, shown }: SectionProps) {
  const address = order.delivery_address ?? {};
  const why = shown.address && protection[shown.address];
  return (
    <Section isBare title={strings.delivery_address_info}>
      {why && (
        <View style={styles.protection}>
          <Icon name="shield" size={52} color={colors.$gray50} />
          <CustomText fontWeight="bold" style={typeScale.card}>
            {strings.delivery_address_protecting}
          </CustomText>
          <CustomText style={styles.why}>{why}</CustomText>
        </View>
      )}
      {shown.address === 'whole' && (
        <DeliveryAddressListItem
          type="purchase"
          // Hides the "last used" mark from the seller.
          data={role === 'seller' ? { ...address, is_used: false } : address}
          isVisibleBtnList={shown.canChangeAddress}
          handlePressBtnEdit={handlers.changeAddress}
        />
      )}
    </Section>
  );
}

export const TradeInfo = observer(function TradeInfo({
  order,
  role,
  handlers,
  shown,
}: SectionProps) {
  const { DataStore } = useStore();
  const { created_at, cancel, seller, buyer, payment_method_code, delivery_method } = order;
  const isBuyer = role === 'buyer';
  const other = isBuyer ? seller : buyer;
  const reasons = sameId(cancel?.cancel_user_id, seller?.id)
    ? DataStore.paymentCancelReasonSellerList
    : DataStore.paymentCancelReasonBuyerList;
  const reason = reasons.find(({ id }) => sameId(id, cancel?.cancel_reason_id));
  const method = DataStore.paymentMethodList.find(({ code }) => code === payment_method_code);
  return (
    <Section
      title={strings.trade_info}
      link={
        shown.canCancel && {
          text: strings.transaction_cancel,
          isUnderlined: true,
          onPress: handlers.cancel,
        }
      }
    >
      {shown.hasMethod && (
        <Row
          label={strings.trade_method}
          value={delivery_method === 0 ? strings.trade_direct : strings.trade_parcel}
        />
      )}
      <Row label={strings.order_number} value={order.order_number} />
      {shown.hasDate && (
        <Row
          label={strings.order_date}
          value={`${getFullDate(created_at, 'date', true)} ${getAmPmTime(created_at, true)}`}
        />
      )}
      {shown.hasCancelReason && (
        <>
          <Row label={strings.payment_cancel_reason} value={reason?.name} />
          {Boolean(cancel?.cancel_reason_text) && (
            <GreyText text={cancel?.cancel_reason_text ?? ''} />
          )}
        </>
      )}
      <Row label={isBuyer ? strings.seller : strings.buyer}>
        <Pressable accessibilityRole="link" hitSlop={12} onPress={handlers.openPartner}>
          <CustomText fontWeight="bold" style={typeScale.body}>
            {other?.nickname}
          </CustomText>
        </Pressable>
      </Row>
      {/* Trades without safe payment have no payment method. */}
      {isBuyer && method && <Row label={strings.how_payment} value={method.name} />}
      {shown.hasPrice && (
        <>
          <Row label={strings.payment_price}>
            <View style={styles.price}>
              {shown.transfer && (
                <Badge
                  text={
                    shown.transfer === 'complete'
                      ? strings.transfer_complete
                      : strings.transfer_scheduled
                  }
                />
              )}
              <CustomText fontWeight="bold" style={typeScale.body}>
                {won(order.purchase_amount)}
              </CustomText>
            </View>
          </Row>
          <GreyBox>
            <Row label={strings.quantity} value={countText(order.total_quantity)} />
            <OptionRows order={order} />
            <Row label={strings.product_price_none_space} value={won(order.total_price)} />
            <DeliveryFee order={order} />
            <Row label={strings.charge} value={won(order.service_charge?.secure_payment?.amount)} />
          </GreyBox>
        </>
      )}
    </Section>
  );
});

const styles = StyleSheet.create({
  protection: {
    alignItems: 'center',
    gap: 8,
    padding: 20,
    borderRadius: 8,
    backgroundColor: colors.$gray10,
  },
  why: { ...typeScale.body, textAlign: 'center', color: colors.$gray70 },
  price: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
