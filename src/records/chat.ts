import type { DateTimeText, Picture, UserSummary, Won } from './common';
import type { CrewChatRoom } from './crew';
import type { Media, MediaReference } from './media';
import type { OrderedOption } from './order';
import type { ProductData, TradeStatus } from './product';
import type { Review } from './review';

export type ChatRoom = {
  id: number;
  /** Missing means a trade. */
  room_type?: 'store' | 'crew';
  users?: ChatUser[];
  product?: ProductData;
  crewchat?: CrewChatRoom;
  last_chat?: ChatMessage;
  unread_message_count?: number;
  /** 0: not blocked; above 0: nobody can write; 2 and 3: this user blocks the other. */
  block_status?: number;
};

export type ChatUser = UserSummary & { is_withdrawal?: boolean };

export type UserMessageType = 'chat_message' | 'chat_image' | 'chat_video';

export type SystemMessageType =
  | 'chat_system_message_selling_status'
  | 'chat_system_message_selling_status_reserved'
  | 'chat_system_message_selling_status_sold'
  | 'chat_system_message_order_confirmed'
  | 'chat_system_message_review_product_created'
  | 'chat_system_message_review_product_received'
  | 'chat_system_message_crewchat_new'
  | 'chat_system_message_crewchat_join_member'
  | 'chat_system_message_pin_message'
  | 'chat_system_message_fraud_detection'
  | 'chat_system_message_external_service_mentioned'
  | 'chat_system_message_bank_account_register_request'
  | 'chat_system_message_order_ready'
  | 'chat_system_message_order_paid'
  | 'chat_system_message_order_approved'
  | 'chat_system_message_order_delivery_address'
  | 'chat_system_message_order_to_be_confirmed'
  | 'chat_system_message_order_cancel_timeout'
  | 'chat_system_message_order_cancel_requested'
  | 'chat_system_message_order_cancel_rejected'
  | 'chat_system_message_order_cancel_unpaid'
  | 'chat_system_message_order_cancelled'
  | 'chat_system_message_order_refund_bank_account_register_request'
  | 'chat_system_message_order_refund'
  | 'chat_system_message_settlement_bank_account_register_request'
  | 'chat_system_message_settlement_bank_account_change_request'
  | 'chat_system_message_order_settled';

export type ChatMessageType = UserMessageType | 'chat_welcome_message' | SystemMessageType;

/**
 * A message as lists, the response to a send and the live socket contain it. Newer messages have
 * higher ids.
 */
export type ChatMessage = {
  id: number;
  room_id?: number;
  /** In place of `room_id` on a fraud warning. */
  chatroom_id?: number;
  type: ChatMessageType;
  message?: string;
  user?: UserSummary;
  created_at: DateTimeText;
  updated_at?: DateTimeText;
  /** How many members have not read it yet. */
  unread_count?: number;
  parent_message?: QuotedMessage;
  images?: Picture[];
  medias?: Media[];
  is_pinned?: boolean;
  product?: { status: TradeStatus };
  review?: Review;
  args?: TradeMessageArgs;
};

export type QuotedMessage = Pick<ChatMessage, 'id' | 'type' | 'message' | 'user'> &
  Pick<ChatMessage, 'images' | 'medias'> & { is_deleted?: boolean };

type Party = { id: number; nickname: string };

/** The state of a trade when its message was sent. */
export type TradeMessageArgs = {
  order?: {
    order_number?: string;
    total_price?: Won;
    purchase_amount?: Won;
    total_delivery_fee?: Won;
    total_quantity?: number;
    settlement_amount?: Won;
  };
  product?: { title?: string; image_url?: string; options?: OrderedOption[] };
  seller?: Party;
  buyer?: Party;
  request_user?: Party;
  reject_user?: Party;
  review?: Review;
};

export type ChatMessageBody = {
  message_type: UserMessageType;
  user_id: number;
  message: string;
  parent_message_id?: number;
  /** The ids that the upload returned. */
  images?: { id: number }[];
  medias?: MediaReference[];
};

/** A look-up among reported frauds, from a chat or from the inquiry screen. */
export type FraudSearch =
  { keyword: string; room_id: number } | { keyword: string; keyword_type: 'account' | 'phone' };
