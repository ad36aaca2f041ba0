/*
 * Turns a payment message into a trade card. Its texts come from `cardOf`, which gets the
 * signed-in user, while order, product and picture come from the message's own arguments. The
 * card's target decides where a press leads: to the bank accounts or to the order. Only the
 * message for a paid order also lists the purchased options.
 */
import { observer } from 'mobx-react-lite';
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import {
  SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL,
  SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { orderedOptions } from '@/foundation/trade/purchasedOptions';
import { openOrReturn } from '@/navigation/moves';
import type { ChatMessage } from '@/records';
import type { OrderedOption } from '@/records/order';
import { cardOf } from '@/stores/message/messageText';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { Logo } from '@/ui/drawing/Logo';
import { RoomRecordContext } from '../chatContext';
import type { ChatRow } from '../list/chatRows';
import { TradeCard } from './TradeCard';

/** The card for a step of a safe payment, with the data of that time. */
export const MessageChatPaymentListItem = observer(function MessageChatPaymentListItem({
  row,
}: {
  row: ChatRow;
}) {
  const { AuthStore } = useStore();
  // The room's record is used only for the `productData` of the order screen; the card shows the
  // product stored in the message.
  const roomData = useContext(RoomRecordContext);
  const message = row.message as ChatMessage;
  // The arguments can be missing, so every later read of `order` and `product` is optional and the
  // card still renders without them.
  const { order, product } = message.args ?? {};
  const card = cardOf(message, AuthStore.userInfo);
  const isAboutAccounts = card.target === 'bankAccounts';
  const orderNumber = order?.order_number;
  // Called only if there is an order number, as `onPress` below checks it first.
  const openOrder = () =>
    openOrReturn(SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL, {
      orderNumber,
      productData: roomData?.product,
    });
  const openAccounts = () => openOrReturn(SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT);
  // The accounts target comes first, even if the message has an order number. With neither of the
  // two, `onPress` is undefined and the card gets no action.
  return (
    <TradeCard
      row={row}
      card={card}
      pictureUrl={product?.image_url}
      mark={isAboutAccounts ? <AppMark /> : undefined}
      onPress={isAboutAccounts ? openAccounts : orderNumber ? openOrder : undefined}
    >
      {message.type === 'chat_system_message_order_paid' &&
        orderedOptions(product?.options).map(toRow)}
    </TradeCard>
  );
});

/**
 * One line per option: title "Shirt" with a first choice "Blue" and quantity 2 reads "Shirt/Blue",
 * with the count of 2 at the right. Only the first entry of `options` is shown, and a missing
 * quantity counts as 0. The index serves as key, since the list belongs to a past order and is not
 * edited here.
 */
const toRow = ({ unit_data, quantity }: OrderedOption, index: number) => (
  <View key={index} style={styles.option}>
    <CustomText style={[styles.text, styles.fill]}>
      {`${unit_data?.title ?? ''}/`}
      <CustomText style={[styles.text, styles.dark]}>{unit_data?.options?.[0]?.title}</CustomText>
    </CustomText>
    <CustomText style={styles.text}>{fillText(strings.count, quantity ?? 0)}</CustomText>
  </View>
);

/**
 * Passed as the card's `mark` for messages about bank accounts; other cards get undefined.
 */
const AppMark = () => (
  <View style={styles.mark}>
    <Logo kind="symbol" height={16} color={colors.$white} />
  </View>
);

const styles = StyleSheet.create({
  option: { flexDirection: 'row', gap: 12 },
  fill: { flex: 1 },
  text: { ...typeScale.body, color: colors.$txt_secondary },
  dark: { color: colors.$txt_primary_1 },
  mark: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: colors.$mattblack,
  },
});
