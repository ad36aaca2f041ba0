import { getChatsChatrooms, getChatsChatroomsRoomidMessages } from '@/api/chats';
import { PAGE_SIZE } from '@/api/paging';
import { sameId } from '@/foundation/sameId';
import type { ChatRoom } from '@/records';
import { pageAt, resultsOf } from '@/stores/paged';

export type Question = {
  questionId: number;
  productId: number;
  askerId?: number;
  /** Id of the last message in the product's chat before this question. */
  after: number;
};

/**
 * Finds the room of a question whose response was lost, or resolves with undefined if it hasn't
 * arrived.
 */
export async function findQuestion({
  productId,
  askerId,
  after,
}: Question): Promise<number | undefined> {
  const params = { page_size: PAGE_SIZE };
  let room: ChatRoom | undefined;
  let next: string | undefined;
  do {
    const { data } = await pageAt(getChatsChatrooms, params, next)({});
    room = resultsOf(data).find(({ product }) => sameId(product?.id, productId));
    next = data.next;
  } while (!room && next);
  if (!room) return undefined;
  const messages = resultsOf((await getChatsChatroomsRoomidMessages(room.id, { params })).data);
  // The service writes the text, so the message is recognised by its writer and its id.
  const isThere = messages.some(({ id, user }) => id > after && sameId(user?.id, askerId));
  return isThere ? room.id : undefined;
}
