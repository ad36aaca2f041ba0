import { sameId } from '@/foundation/sameId';
import type { ChatRoom, ChatUser, ProductData } from '@/records';

export type TradeRoom = {
  product?: Partial<ProductData>;
  /**
   * The other party; undefined until the room or its product has loaded, and for the seller if the
   * room no longer names the buyer.
   */
  partner?: Partial<ChatUser>;
  isOwner: boolean;
  isDeactivateUser: boolean;
  isBlockedUser: boolean;
  /** Whether the user has blocked the other party. */
  isBlockedRelativeUser: boolean;
};

/** Derives the trade's product, parties and block status from the records loaded so far. */
export function tradeRoom(
  room: ChatRoom | undefined,
  productData: Partial<ProductData> | undefined,
  myId: number | undefined,
): TradeRoom {
  const product = room?.product ?? productData;
  const seller = product?.user;
  const isOwner = sameId(seller?.id, myId);
  const partner: Partial<ChatUser> | undefined =
    room?.users?.find(({ id }) => !sameId(id, myId)) ?? (isOwner ? undefined : seller);
  const block = room?.block_status ?? 0;
  return {
    product,
    partner,
    isOwner,
    isDeactivateUser: Boolean(partner?.is_withdrawal),
    isBlockedUser: block > 0,
    isBlockedRelativeUser: block >= 2,
  };
}
