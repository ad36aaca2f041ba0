import { expect, it } from 'vitest';
import type { ChatMessage, ChatRoom, Review } from '@/records';
import { reviewPage } from './reviewPage';

const [me, other] = [
  { id: 1, nickname: '나' },
  { id: 2, nickname: '너' },
];
const room = { users: [me, other], product: { id: 7 } } as ChatRoom;
const order = { order_number: 'Q1' };
const sold = 'chat_system_message_selling_status_sold';
const reviewed = 'chat_system_message_review_product_created';
const by = (reviewer: typeof me): Review => ({ id: 9, reviewer });

it.each<[string, Partial<ChatMessage>, object | undefined]>([
  ['a first review', { type: sold, args: { order } }, { isMyReview: true, isEditReview: false }],
  [
    'my review for editing',
    { type: sold, args: { order }, review: by(me) },
    { isMyReview: true, isEditReview: true, reviewData: { id: 9, reviewee: other } },
  ],
  [
    'the review of the other member',
    { type: reviewed, args: { order }, review: by(other) },
    { isMyReview: false, isEditReview: false, orderNumber: 'Q1' },
  ],
  [
    'a review without its order',
    { type: reviewed, args: { review: by(other) } },
    { isMyReview: false, reviewData: by(other) },
  ],
  ['nothing, for a trade without an order', { type: sold }, undefined],
])('opens %s', (_, message, page) => {
  const found = reviewPage(message as ChatMessage, room, me.id);
  if (page) expect(found).toMatchObject({ productData: { id: 7 }, ...page });
  else expect(found).toBeUndefined();
});
