/*
 * Builds what one member sees of a chat room and its messages. A room's view starts from the
 * messages that this member may see and takes its last message and unread count from them.
 * Members, products and crew chats are shown by the views passed in as `others`, so those have to
 * be made first.
 */
import type { ChatMessage, ChatRoom, QuotedMessage } from '../../../src/records';
import type { Member, Message, Room } from '../types';
import { isFor } from '../visibility';
import type { World } from '../world';
import type { CrewViews } from './crews';
import type { PeopleViews } from './people';
import type { ProductViews } from './products';

/** Rooms and their messages, of trades and of crews. */
export function chatViews(
  world: World,
  me: Member,
  others: PeopleViews & ProductViews & CrewViews,
) {
  const { summary } = others;
  const quoted = ({ messages }: Room, id: number): QuotedMessage => {
    const parent = messages.find((message) => message.id === id);
    // The quoted message may be gone from the room; the reply then carries a placeholder with its
    // id.
    if (!parent) return { id, type: 'chat_message', is_deleted: true };
    const { type, message, images, medias, writerId } = parent;
    const user = writerId === undefined ? undefined : summary(writerId);
    return { id, type, message, images, medias, user };
  };

  const views = {
    message: (room: Room, message: Message): ChatMessage => {
      const { type, writerId, parentId } = message;
      return {
        ...message,
        // Warnings of a fraud name their room in another field.
        [type === 'chat_system_message_fraud_detection' ? 'chatroom_id' : 'room_id']: room.id,
        user: writerId === undefined ? undefined : summary(writerId),
        unread_count: [...room.members].filter((id) => (room.read.get(id) ?? 0) < message.id)
          .length,
        parent_message: parentId === undefined ? undefined : quoted(room, parentId),
      };
    },
    /** The last message of a room, which has its review among the `args`. */
    lastMessage: (room: Room, message: Message): ChatMessage => {
      // Moves `review` into `args` and drops `product`; without a review `args` stays as it was.
      const { review, product, ...shown } = views.message(room, message);
      return { ...shown, args: review ? { ...shown.args, review } : shown.args };
    },
    room: (room: Room): ChatRoom => {
      // The copy kept in the room goes first, since the product can't be counted on to be in the
      // world's list after its deletion.
      const product = room.deleted ?? world.products.find(({ id }) => id === room.productId);
      const chat = world.crewChats.find(({ id }) => id === room.crewChatId);
      const visible = room.messages.filter(isFor(me.id));
      const last = visible.at(-1);
      const read = room.read.get(me.id) ?? 0;
      const partner = world.members.find(({ id }) => id !== me.id && room.members.has(id));
      const isTrade = room.crewChatId === undefined;
      // Whoever in the room isn't the seller. Without a product the result means nothing, but it
      // isn't used then either.
      const buyerId = [...room.members].find((id) => id !== product?.sellerId);
      const trade = product && others.product(product, buyerId);
      // Messages that the viewer wrote or caused aren't unread for them. With `read` at 4 and
      // visible messages 4, 5 and 6, of which 5 is their own, the count is 1.
      return {
        id: room.id,
        room_type: isTrade ? 'store' : 'crew',
        users: [...room.members].slice(0, 10).map((id) => ({
          ...summary(id),
          is_withdrawal: Boolean(world.member(id).withdrawnAt),
        })),
        product: trade && { ...trade, is_deleted: product.is_deleted },
        crewchat: chat && others.crewChat(chat),
        last_chat: last && views.lastMessage(room, last),
        unread_message_count: visible.filter(
          ({ id, writerId, by }) => id > read && writerId !== me.id && by !== me.id,
        ).length,
        block_status:
          isTrade && partner
            ? (me.blocks.has(partner.id) ? 2 : 0) + (partner.blocks.has(me.id) ? 1 : 0)
            : 0,
      };
    },
  };
  return views;
}
