import type { Member, Message, Post, Product } from './types';
import type { World } from './world';

/** Some posts are only for the members of their crew, and for whoever wrote them. */
export const maySee = ({ crews }: World, { is_private, writerId, crewId }: Post, { id }: Member) =>
  !is_private ||
  writerId === id ||
  crews.some((crew) => crew.id === crewId && crew.members.has(id));

/** Whether a post is shown to a member, who may have hidden it or blocked its writer. */
export const showsPost = (world: World, post: Post, me: Member) =>
  maySee(world, post, me) && !me.hiddenPosts.has(post.id) && !me.blocks.has(post.writerId);

/** The same for a product. Whoever has withdrawn sells nothing any more. */
export const showsProduct = (world: World, { id, sellerId }: Product, me: Member) =>
  !me.hiddenProducts.has(id) && !me.blocks.has(sellerId) && !world.member(sellerId).withdrawnAt;

/** Some messages of a trade are about the money of one of the two. */
export const isFor =
  (memberId: number) =>
  ({ onlyFor }: Message): boolean =>
    onlyFor === undefined || onlyFor === memberId;

/** One of them has blocked the other: neither buys from, writes to or follows them. */
export const areApart = (one: Member, other: Member): boolean =>
  one.blocks.has(other.id) || other.blocks.has(one.id);
