import type { Member, Message, Post, Product } from './types';
import type { World } from './world';

/** Private posts are visible to their writer and the members of their crew. */
export const maySee = ({ crews }: World, { is_private, writerId, crewId }: Post, { id }: Member) =>
  !is_private ||
  writerId === id ||
  crews.some((crew) => crew.id === crewId && crew.members.has(id));

/** Whether a member sees a post: not if they have hidden it or blocked its writer. */
export const showsPost = (world: World, post: Post, me: Member) =>
  maySee(world, post, me) && !me.hiddenPosts.has(post.id) && !me.blocks.has(post.writerId);

/** The same for a product. Products of deleted accounts are never shown. */
export const showsProduct = (world: World, { id, sellerId }: Product, me: Member) =>
  !me.hiddenProducts.has(id) && !me.blocks.has(sellerId) && !world.member(sellerId).withdrawnAt;

/** Some messages of a trade are visible to one party only. */
export const isFor =
  (memberId: number) =>
  ({ onlyFor }: Message): boolean =>
    onlyFor === undefined || onlyFor === memberId;

/** Whether one has blocked the other: then they can't buy from, write to or follow each other. */
export const isBlockedBetween = (one: Member, other: Member): boolean =>
  one.blocks.has(other.id) || other.blocks.has(one.id);
