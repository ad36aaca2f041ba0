import { addMessage, roomAbout } from './rooms';
import { acceptCancellation, moveOrder } from './trade';
import type { Room, StoredOrder } from './types';
import type { World } from './world';

const READING_TIME = 1_200;
const TYPING_TIME = 2_500;

const answers: [asked: RegExp, answer: string][] = [
  [/아직/, '네, 아직 있어요!'],
  [/네고|깎|할인/, '조금은 가능해요. 얼마 생각하세요?'],
  [/직거래|만나|어디/, '성수역 3번 출구 어떠세요?'],
  [/택배|배송/, '네, 결제되면 내일 오전에 보낼게요!'],
  [/사이즈|크기|상태/, '상세 설명에 적어 뒀는데, 사진도 더 보내 드릴까요?'],
  [/안녕/, '안녕하세요! 편하게 물어보세요 :)'],
  [/감사|고마/, '저도 감사합니다 ㅎㅎ'],
  [/\?|까요|나요/, '잠시만요, 확인해 볼게요.'],
];

/** Answers as the other party of a trade, for people who try the app alone. */
export function simulateAnswer(world: World, room: Room, writerId: number): void {
  const partnerId = [...room.members].find((id) => id !== writerId);
  if (partnerId === undefined || room.crewChatId !== undefined || world.hasPhone(partnerId)) return;
  // System messages don't count as answers.
  const lastSaid = () => room.messages.findLast((said) => said.writerId !== undefined);
  const { id: asked = 0, message = '' } = lastSaid() ?? {};
  setTimeout(() => {
    const seen = { room_id: room.id, last_read_message_id: room.read.get(partnerId) ?? 0 };
    room.read.set(partnerId, asked);
    world.push(writerId, { type: 'user_entered', ...seen, user_id: partnerId });
  }, READING_TIME);
  setTimeout(() => {
    // Answers only the last of several messages in a row.
    if (lastSaid()?.id !== asked) return;
    const [, answer = '네, 좋아요!'] = answers.find(([words]) => words.test(message)) ?? [];
    addMessage(world, room, { type: 'chat_message', message: answer, writerId: partnerId });
  }, READING_TIME + TYPING_TIME);
}

const DEPOSIT_TIME = 20_000;
const AGREEING_TIME = 6_000;

/** Continues an order after a delay, unless it has changed meanwhile. */
function goOn(order: StoredOrder, time: number, act: () => void): void {
  const { order_status } = order;
  setTimeout(() => {
    if (order.order_status === order_status) act();
  }, time);
}

/** Approves the sale and ships the goods, as the seller would. */
export function simulateDelivery(world: World, order: StoredOrder): void {
  if (world.hasPhone(order.sellerId)) return;
  goOn(order, AGREEING_TIME, () => {
    moveOrder(world, order, 'approved');
    const product = world.products.find(({ id }) => id === order.productId);
    const message = order.delivery_address
      ? '결제 확인했어요! 꼼꼼히 포장해서 내일 오전에 보낼게요.'
      : '결제 확인했어요! 언제 어디서 뵐까요?';
    if (product) {
      const room = roomAbout(world, product, order.buyerId);
      addMessage(world, room, { type: 'chat_message', message, writerId: order.sellerId });
    }
  });
}

/** Pays by transfer, as the buyer would. */
export function simulateDeposit(world: World, order: StoredOrder): void {
  goOn(order, DEPOSIT_TIME, () => {
    moveOrder(world, order, 'paid');
    simulateDelivery(world, order);
  });
}

/** Accepts a cancellation, as the other party would. */
export function simulateCancellation(world: World, order: StoredOrder): void {
  const { sellerId, buyerId, cancel } = order;
  const partnerId = cancel?.cancel_user_id === sellerId ? buyerId : sellerId;
  if (!world.hasPhone(partnerId)) {
    goOn(order, AGREEING_TIME, () => acceptCancellation(world, order));
  }
}
