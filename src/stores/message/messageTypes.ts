import type { StringKey } from '@/foundation/strings';
import type { ChatMessageType, TradeStatus } from '@/records';

// One entry for each message type, used by chat rows, the room list, the socket and notifications.

/** The component that draws a message. */
export type MessageRow = 'text' | 'photos' | 'video' | 'notice' | 'warning' | 'review' | 'payment';

/** Values that a text can contain; `messageText` reads them from the message. */
export type Fact =
  | 'me'
  | 'buyer'
  | 'asker'
  | 'refuser'
  | 'reviewer'
  | 'product'
  | 'quantity'
  /** The price of goods and delivery, without the buyer's fee. */
  | 'sellerAmount'
  | 'buyerAmount'
  | 'settlement'
  | 'settlementDigits';

/** A text and the values for its placeholders, in order. */
export type Line = readonly [text: StringKey, ...places: Fact[]];

/** The same for everybody, or different for buyer and seller. */
export type Wording =
  Line | { seller: Line; buyer?: Line } | { reviewer: Line; reader: Line } | undefined;

type MessageType = {
  /** Without a row, the message isn't shown. */
  row?: MessageRow | Partial<Record<TradeStatus, MessageRow>>;
  /** Written by a member: invalid without its writer. */
  hasWriter?: true;
  title?: Line;
  /** Without it, the service's own text is shown. */
  text?: Wording;
  /** A second paragraph, below the ordered options. */
  more?: Wording;
  button?: Wording;
  target?: 'review' | 'order' | 'bankAccounts';
  /** A different text for the room list. */
  preview?: Line;
};

const payment = (title: Line, text: Wording, special?: MessageType): MessageType => ({
  row: 'payment',
  title,
  text,
  button: ['check_order'],
  target: 'order',
  ...special,
});

const soldCard: MessageType = {
  row: 'review',
  title: ['trade_complete'],
  text: ['write_review_suggestion'],
  button: ['write_review'],
  target: 'review',
  preview: ['trade_complete_message'],
};

const reviewCard: MessageType = {
  row: 'review',
  hasWriter: true,
  title: ['trade_complete'],
  text: { reviewer: ['write_review_complete'], reader: ['view_written_review', 'reviewer'] },
  button: { reviewer: ['view_review'], reader: ['check_review'] },
  target: 'review',
};

const canceled: Line = ['transaction_cancel_complete'];

export const messageTypes: Readonly<Record<ChatMessageType, MessageType>> = {
  chat_message: { row: 'text', hasWriter: true },
  chat_welcome_message: { row: 'text', hasWriter: true },
  chat_image: { row: 'photos', hasWriter: true },
  chat_video: { row: 'video', hasWriter: true },

  // Product status.
  chat_system_message_selling_status: {
    ...soldCard,
    row: { 1: 'notice', 2: 'review' },
    preview: undefined,
  },
  chat_system_message_selling_status_reserved: { row: 'notice' },
  chat_system_message_selling_status_sold: soldCard,
  chat_system_message_order_confirmed: {
    ...soldCard,
    more: { seller: ['trade_chat_seller_settlement_description'] },
  },
  chat_system_message_review_product_created: reviewCard,
  chat_system_message_review_product_received: reviewCard,

  // Crews.
  chat_system_message_crewchat_new: { row: 'notice' },
  chat_system_message_crewchat_join_member: { row: 'notice' },
  chat_system_message_pin_message: { row: 'notice' },

  // Warnings, visible only to the member concerned.
  chat_system_message_fraud_detection: {
    row: 'warning',
    title: ['chat_warning_message', 'me'],
    text: ['chat_fraud_warning_message'],
  },
  chat_system_message_external_service_mentioned: {
    row: 'warning',
    title: ['chat_warning_message', 'me'],
    text: ['chat_external_service_warning_message'],
  },

  // The steps of a safe payment.
  chat_system_message_bank_account_register_request: payment(
    ['company_name_en'],
    ['message_first_safe_payment', 'me'],
    { button: ['register_deposit_bank_account'], target: 'bankAccounts' },
  ),
  chat_system_message_order_ready: payment(
    ['deposit_waiting'],
    {
      seller: ['ready_to_deposit_seller', 'buyer', 'sellerAmount'],
      buyer: ['ready_to_deposit_buyer', 'buyerAmount'],
    },
    { button: { seller: ['check_order'], buyer: ['check_virtual_bank_account'] } },
  ),
  chat_system_message_order_paid: payment(
    ['payment_complete'],
    {
      seller: ['message_safe_payment_paid_seller1', 'product', 'quantity', 'sellerAmount'],
      buyer: ['message_safe_payment_paid_buyer1', 'product', 'quantity', 'buyerAmount'],
    },
    {
      more: {
        seller: ['message_safe_payment_paid_seller2'],
        buyer: ['message_safe_payment_paid_buyer2'],
      },
      button: { seller: ['sell_approve_decline'], buyer: ['check_order'] },
    },
  ),
  chat_system_message_order_approved: payment(
    ['sell_approve_complete'],
    { seller: ['sell_approve_complete_seller'], buyer: ['sell_approve_complete_buyer'] },
    { button: { seller: ['check_order'], buyer: ['confirm_purchase'] } },
  ),
  chat_system_message_order_delivery_address: payment(
    ['delivery_address_buyer_info', 'buyer'],
    ['delivery_address_buyer_info_description', 'buyer'],
    { button: ['delivery_address_confirm_long'] },
  ),
  chat_system_message_order_to_be_confirmed: payment(
    ['scheduled_automatic_purchase'],
    ['scheduled_automatic_purchase_message', 'product'],
  ),
  chat_system_message_order_cancel_timeout: payment(
    ['undeposit_cancel'],
    ['deposit_timeout_canceled_buyer', 'buyer'],
  ),
  chat_system_message_order_cancel_requested: payment(
    ['trade_cancel_request'],
    ['trade_cancel_request_message', 'asker'],
  ),
  chat_system_message_order_cancel_rejected: payment(
    ['trade_cancel_request_reject'],
    ['trade_cancel_request_reject_message', 'refuser', 'product'],
  ),
  chat_system_message_order_cancel_unpaid: payment(canceled, [
    'product_transaction_canceled',
    'product',
  ]),
  chat_system_message_order_refund_bank_account_register_request: payment(canceled, [
    'trade_cancel_register_refund_bank_account',
    'product',
  ]),
  chat_system_message_order_refund: payment(canceled, [
    'transaction_cancel_complete_message',
    'product',
  ]),
  chat_system_message_settlement_bank_account_register_request: payment(
    ['request_settlement_bank_account_add'],
    ['settlement_delayed_register_settlement_bank_account', 'product'],
  ),
  chat_system_message_settlement_bank_account_change_request: payment(
    ['request_settlement_bank_account_edit'],
    ['settlement_delayed_check_settlement_bank_account', 'product'],
  ),
  chat_system_message_order_settled: payment(
    ['settlement_complete'],
    ['settlement_amount_settled', 'product', 'settlement'],
    { preview: ['settlement_amount_settled', 'product', 'settlementDigits'] },
  ),
  /** Not shown, because another message reports it. */
  chat_system_message_order_cancelled: {},
};

/**
 * Undefined for types that this version of the app doesn't know; those messages are kept but not
 * shown.
 */
export function messageType(type: string): MessageType | undefined {
  return Object.hasOwn(messageTypes, type) ? messageTypes[type as ChatMessageType] : undefined;
}
