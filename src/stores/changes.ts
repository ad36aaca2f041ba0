import { addDisposer, getRoot, type IAnyStateTreeNode } from 'mobx-state-tree';
import type { CrewData, FeedData, FollowUser, ProductData, UserSummary } from '@/records';
import { followInList } from './following';
import { createJournal, type Journal } from './journal';
import { mergeById, mergePost, removeById, removePost, withTileImage } from './merge';
import { crewChanged, crewGone, memberChanged, memberGone, type Naming } from './naming';
import { eachByItself, sisters } from './sisters';

// One record stands in many lists. Whoever changes or removes one announces it here; stores, and
// the lists and pages that screens hold, listen.

export type Listener = {
  product?: (change: Partial<ProductData>) => void;
  productGone?: (id: number) => void;
  post?: (change: Partial<FeedData>) => void;
  /** With a crew, `id` is the post's number in it. */
  postGone?: (id: number, crewId?: number) => void;
  crew?: (change: Partial<CrewData>) => void;
  /** `isBarred`: it is there for others. */
  crewGone?: (id: number, isBarred?: boolean) => void;
  /** The user has left a crew by themselves, or ended it. */
  crewLeft?: (id: number) => void;
  /** The user follows somebody, or no longer. */
  followed?: (userId: number, isOn: boolean) => void;
  /** The user's own name, picture or description has changed. */
  member?: (change: UserSummary) => void;
  /** The user has blocked somebody, and sees nothing of theirs any more. */
  blocked?: (userId: number) => void;
  /** Somebody has deleted what they said in a chat. */
  messageGone?: (id: number) => void;
  /** The user has looked at a product's page. */
  viewed?: () => void;
  /**
   * Somebody has taken a product that the user talks about, brought its trade on or given it up. With
   * a status, that may have been before the app knew the chat: then whoever shows another one is late.
   */
  traded?: (productId: number, status?: number) => void;
  /**
   * The user has made one, or moved it to another place in its lists, as when a product is pulled up
   * or an order has come one step further.
   */
  made?: (kind: MadeKind) => void;
};

type Tell = (listener: Listener) => void;

type News = { listeners: Set<Listener>; journal: Journal<Tell> };

/** By the root of the state tree: what happens in one tree is nothing to another. */
const newsByTree = new WeakMap<object, News>();

function newsOf(node: IAnyStateTreeNode): News {
  const root: object = getRoot(node);
  const known = newsByTree.get(root);
  if (known) return known;
  const news: News = { listeners: new Set(), journal: createJournal() };
  newsByTree.set(root, news);
  return news;
}

/** Gives the function that ends it. `node` is any store, or the whole tree. */
export function subscribe(node: IAnyStateTreeNode, listener: Listener): () => void {
  const { listeners } = newsOf(node);
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

const listenersOfStore = new WeakMap<object, readonly Listener[]>();

/**
 * For a store's `afterAttach`: it listens as long as it is part of its tree. `lists` names its fields
 * with rows that name members or crews, also those that hold lists by an id.
 */
export function listenInStore(
  self: IAnyStateTreeNode,
  listener: Listener,
  lists: readonly string[] = [],
): void {
  const naming = namingFollowers((change) =>
    sisters(self).change(() => {
      for (const list of lists) self[list] = inEachList(self[list], change);
    }),
  );
  const listeners = [listener, naming];
  listenersOfStore.set(self, listeners);
  for (const each of listeners) addDisposer(self, subscribe(self, each));
}

function inEachList(
  held: unknown,
  change: (rows: readonly Naming[]) => readonly Naming[],
): unknown {
  if (Array.isArray(held)) return change(held);
  if (typeof held !== 'object' || held === null) return held;
  return Object.fromEntries(
    Object.entries(held).map(([key, value]) => [key, inEachList(value, change)]),
  );
}

/**
 * For a store that asks for something now: an answer may be older than what is announced until it
 * comes, so the store hears that once more.
 */
export function newsFromNow(self: IAnyStateTreeNode): () => void {
  const missed = newsOf(self).journal.fromNow();
  return () => {
    const listeners = listenersOfStore.get(self) ?? [];
    const news = missed();
    eachByItself(...listeners.flatMap((each) => news.map((tell) => () => tell(each))));
  };
}

/** `announce(self, ({ post }) => post?.(change))` */
export function announce(node: IAnyStateTreeNode, tell: Tell): void {
  // A store is made when it is first read, and only then does it listen.
  Object.values(getRoot<object>(node));
  const { listeners, journal } = newsOf(node);
  journal.add(tell);
  eachByItself(...[...listeners].map((listener) => () => tell(listener)));
}

/** For a form that has made one: lists that are sorted by the service have to ask for it. */
export const announceMade = (node: IAnyStateTreeNode, kind: MadeKind) =>
  announce(node, ({ made }) => made?.(kind));

export type RecordOf = {
  product: ProductData;
  post: FeedData;
  crew: CrewData;
  person: FollowUser;
};
export type RecordKind = keyof RecordOf;
export type MadeKind = RecordKind | 'order' | 'comment' | 'review';

/** For a page that has loaded one anew: lists may still show it as it was before. */
export function announceLoaded(
  node: IAnyStateTreeNode,
  kind: RecordKind,
  record: { id: number },
): void {
  if (kind !== 'person') announce(node, (listener) => listener[kind]?.(record));
}

type Edit<Item> = (change: (rows: readonly Item[]) => readonly Item[]) => void;

/** Rows show more than themselves: whose they are, and from which crew. */
const namingFollowers = (edit: Edit<Naming>): Listener => ({
  member: (change) => edit((rows) => memberChanged(rows, change)),
  blocked: (id) => edit((rows) => memberGone(rows, id)),
  crew: (change) => edit((rows) => crewChanged(rows, change)),
  crewGone: (id, isBarred) => edit((rows) => crewGone(rows, id, isBarred)),
});

const followers: Record<RecordKind, (edit: Edit<{ id: number }>) => Listener> = {
  product: (edit) => ({
    product: (change) => edit((rows) => mergeById(rows, withTileImage(change))),
    productGone: (id) => edit((rows) => removeById(rows, id)),
  }),
  post: (edit) => ({
    post: (change) => edit((rows) => mergePost(rows, change)),
    postGone: (id, crewId) => edit((rows) => removePost(rows, id, crewId)),
  }),
  crew: (edit) => ({
    crew: (change) => edit((rows) => mergeById(rows, withTileImage(change))),
    crewGone: (id) => edit((rows) => removeById(rows, id)),
  }),
  person: (edit) => ({
    followed: (id, isOn) => edit((rows) => followInList(rows as readonly FollowUser[], id, isOn)),
  }),
};

/** Keeps a list of such records up to date, until the function that it gives is called. */
export function follow<Item>(
  node: IAnyStateTreeNode,
  kind: RecordKind,
  edit: Edit<Item>,
): () => void {
  const ends = [followers[kind], namingFollowers].map((listener) =>
    subscribe(node, listener(edit as unknown as Edit<{ id: number }>)),
  );
  return () => {
    for (const end of ends) end();
  };
}
