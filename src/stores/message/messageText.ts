import { getComma } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { emphasisParts, plainText, type TextPart } from '@/foundation/text';
import type { ChatMessage, Review, TradeStatus, UserSummary } from '@/records';
import { sameId } from '../merge';
import { type Fact, type Line, type MessageRow, messageType, type Wording } from './messageTypes';

type Me = Pick<UserSummary, 'id' | 'nickname'> | undefined;

export const reviewOf = (message: ChatMessage): Review | undefined =>
  message.review ?? message.args?.review;

export function rowOf({
  type,
  product,
}: Pick<ChatMessage, 'type' | 'product'>): MessageRow | undefined {
  const row = messageType(type)?.row;
  return typeof row === 'object' ? row[product?.status ?? 0] : row;
}

/**
 * The texts of a card, worded for its reader. Pass `sellerId` if the message may not contain it.
 */
export function cardOf(message: ChatMessage, me: Me, sellerId = message.args?.seller?.id) {
  const { title, text, more, button, target } = messageType(message.type) ?? {};
  const say = (wording: Wording): TextPart[] => {
    const line = wordedFor(wording, message, me, sellerId);
    return line ? emphasisParts(strings[line[0]], ...valuesOf(line, message, me)) : [];
  };
  return { title: say(title), text: say(text), more: say(more), button: say(button), target };
}

/**
 * The last message of a trade's room as a single line. `reservation` is the trade's status in this
 * room.
 */
export function chatPreviewText(
  message: ChatMessage | undefined,
  reservation: TradeStatus,
  me: Me,
): string {
  if (!message) return '';
  const { row, title, text, preview } = messageType(message.type) ?? {};
  const isOwnWords = message.type === 'chat_system_message_selling_status' && reservation !== 2;
  const line = preview ?? wordedFor(text, message, me);
  if (!line || isOwnWords) return (message.message ?? '').trim();
  const lines = row === 'warning' && title ? [title, line] : [line];
  return lines
    .map((each) => plainText(strings[each[0]], ...valuesOf(each, message, me)))
    .join(' ')
    .trim();
}

function wordedFor(
  wording: Wording,
  message: ChatMessage,
  me: Me,
  sellerId = message.args?.seller?.id,
): Line | undefined {
  if (!wording) return undefined;
  if ('seller' in wording) return sameId(sellerId, me?.id) ? wording.seller : wording.buyer;
  if ('reviewer' in wording) {
    return sameId(reviewOf(message)?.reviewer?.id, me?.id) ? wording.reviewer : wording.reader;
  }
  return wording;
}

const facts: Record<Fact, (message: ChatMessage, me: Me) => string | number | undefined> = {
  me: (_, me) => me?.nickname,
  buyer: ({ args }) => args?.buyer?.nickname,
  asker: ({ args }) => args?.request_user?.nickname,
  refuser: ({ args }) => args?.reject_user?.nickname,
  reviewer: (message) => reviewOf(message)?.reviewer?.nickname,
  product: ({ args }) => args?.product?.title,
  quantity: ({ args }) => getComma(args?.order?.total_quantity ?? 1),
  sellerAmount: ({ args }) =>
    getComma((args?.order?.total_price ?? 0) + (args?.order?.total_delivery_fee ?? 0)),
  buyerAmount: ({ args }) => getComma(args?.order?.purchase_amount),
  settlement: ({ args }) => getComma(args?.order?.settlement_amount),
  settlementDigits: ({ args }) => args?.order?.settlement_amount,
};

const valuesOf = ([, ...places]: Line, message: ChatMessage, me: Me) =>
  places.map((fact) => facts[fact](message, me));
