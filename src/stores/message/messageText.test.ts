import { describe, expect, it } from 'vitest';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { ChatMessage, ChatMessageType } from '@/records';
import { cardOf, chatPreviewText, rowOf } from './messageText';

const me = { id: 1, nickname: '나' };
const order = { total_price: 30_000, total_delivery_fee: 3_500, purchase_amount: 34_002 };
const args = {
  order,
  product: { title: '텐트 <>XXXX' },
  seller: { id: 1, nickname: '나' },
  buyer: { id: 2, nickname: 'A$&B' },
};
const message = (type: string, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  id: 1,
  type: type as ChatMessageType,
  created_at: '',
  args,
  ...fields,
});
const trade = (step: string, fields?: Partial<ChatMessage>) =>
  message(`chat_system_message_${step}`, fields);
const toBuyer = { args: { ...args, seller: args.buyer } };
const review = (id: number) => ({ id: 5, reviewer: { id, nickname: '<>너' } });

describe('the preview text of a room', () => {
  it.each([
    ['the seller', trade('order_ready'), 'A$&B님이 33,500원 입금을 준비하고 있습니다'],
    [
      'the buyer',
      trade('order_ready', { args: { seller: args.buyer } }),
      fillText(strings.ready_to_deposit_buyer, 0),
    ],
    [
      'whoever buys one of it',
      trade('order_paid', toBuyer),
      fillText(strings.message_safe_payment_paid_buyer1, '텐트 <>XXXX', 1, '34,002'),
    ],
    [
      'settled in plain digits',
      trade('order_settled', { args: { order: { settlement_amount: 12_345 } } }),
      '의 정산금 12345원이 정산계좌로 입금되었습니다',
    ],
    ['settled without a sum', trade('order_settled'), /정산금 원이/],
    ['my review', trade('review_product_created', { review: review(1) }), /^후기를 남겨/],
    [
      'a review among the order',
      trade('review_product_received', { args: { review: review(2) } }),
      /^<>너의 후기가/,
    ],
    ['a warning', trade('fraud_detection'), /^나님만 보이는 메시지입니다 사기 이력이/],
    ['a completed trade', trade('selling_status_sold'), '거래가 완료되었습니다'],
    [
      'an approval without its marks',
      trade('order_approved'),
      strings.sell_approve_complete_seller.replaceAll('<>', ''),
    ],
    ["somebody's own words", message('chat_message', { message: ' a<>b<>c ' }), 'a<>b<>c'],
    ['what is new to the app', message('chat_poll', { message: '투표' }), '투표'],
    ['nothing', undefined, ''],
  ])('contains %s', (_, last, text) => {
    const line = chatPreviewText(last, 0, me);
    if (typeof text === 'string') expect(line).toBe(text);
    else expect(line).toMatch(text);
  });

  it("asks for a review only when this room's trade is complete", () => {
    const last = trade('selling_status', { message: '판매자가 상태를 바꿨어요' });
    expect(chatPreviewText(last, 1, me)).toBe('판매자가 상태를 바꿨어요');
    expect(chatPreviewText(last, 2, me)).toBe(strings.write_review_suggestion);
  });
});

describe('a message in the room', () => {
  it("is drawn according to its type and the trade's status", () => {
    const selling = (status?: 0 | 1 | 2) =>
      rowOf(trade('selling_status', status === undefined ? {} : { product: { status } }));
    expect([selling(), selling(0), selling(1), selling(2)]).toEqual([
      undefined,
      undefined,
      'notice',
      'review',
    ]);
    expect(rowOf(trade('order_cancelled'))).toBeUndefined();
    expect(rowOf(message('toString'))).toBeUndefined();
  });

  it('is worded for its reader as a card, and emphasises only its own marks', () => {
    const text = (parts: { text: string }[]) => parts.map((part) => part.text).join('|');
    const paid = cardOf(trade('order_paid'), me);
    expect(text(paid.text)).toMatch(/^텐트 <>XXXX 1개 33,500원이/);
    expect(text(paid.button)).toBe(strings.sell_approve_decline);
    expect(text(cardOf(trade('order_paid', toBuyer), me).button)).toBe(strings.check_order);
    const confirmed = trade('order_confirmed', { args: undefined });
    expect(cardOf(confirmed, me).more).toEqual([]);
    expect(cardOf(confirmed, me, 1).more).toHaveLength(1);
    const approved = cardOf(trade('order_approved'), me);
    expect(approved.text.map(({ isEmphasised }) => isEmphasised)).toEqual([false, true, false]);
  });
});
