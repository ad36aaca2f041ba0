import { getChatsChatrooms, getChatsChatroomsRoomidMessages } from '@/api/chats';
import { PAGE_SIZE } from '@/api/paging';
import { sameId } from '@/foundation/sameId';
import { resultsOf } from '@/stores/paged';

export type Question = {
  questionId: number;
  productId: number;
  askerId?: number;
  /** The newest message about the product before this one. */
  after: number;
};

/** The room in which a question has arrived, though nobody has answered for it. */
export async function findQuestion({
  productId,
  askerId,
  after,
}: Question): Promise<number | undefined> {
  const config = { params: { page_size: PAGE_SIZE } };
  // What was said last comes first.
  const rooms = resultsOf((await getChatsChatrooms(config)).data);
  const room = rooms.find(({ product }) => sameId(product?.id, productId));
  if (!room) return undefined;
  const messages = resultsOf((await getChatsChatroomsRoomidMessages(room.id, config)).data);
  // The service words it, so it is known by who wrote it, and when.
  const isThere = messages.some(({ id, user }) => id > after && sameId(user?.id, askerId));
  return isThere ? room.id : undefined;
}
