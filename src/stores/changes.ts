import { addDisposer, getRoot, type IAnyStateTreeNode } from 'mobx-state-tree';
import type { CrewData, FeedData, FollowUser, ProductData } from '@/api/types';
import { followInList } from './following';
import { createJournal, type Journal } from './journal';
import { mergeById, mergePost, removeById, removePost, withTileImage } from './merge';
import { eachByItself } from './sisters';

// One record stands in many lists. Whoever changes or removes one announces it here; stores, and
// the lists and pages that screens hold, listen.

export type Listener = {
  product?: (change: Partial<ProductData>) => void;
  productGone?: (id: number) => void;
  post?: (change: Partial<FeedData>) => void;
  /** With a crew, `id` is the post's number in it. */
  postGone?: (id: number, crewId?: number) => void;
  crew?: (change: Partial<CrewData>) => void;
  crewGone?: (id: number) => void;
  /** The user follows somebody, or no longer. */
  followed?: (userId: number, isOn: boolean) => void;
  /** The user has made one, or bought something. */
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

const listenerOfStore = new WeakMap<object, Listener>();

/** For a store's `afterAttach`: it listens as long as it is part of its tree. */
export function listenInStore(self: IAnyStateTreeNode, listener: Listener): void {
  listenerOfStore.set(self, listener);
  addDisposer(self, subscribe(self, listener));
}

/**
 * For a store that asks for something now: an answer may be older than what is announced until it
 * comes, so the store hears that once more.
 */
export function newsFromNow(self: IAnyStateTreeNode): () => void {
  const missed = newsOf(self).journal.fromNow();
  return () => {
    const listener = listenerOfStore.get(self);
    if (listener) eachByItself(...missed().map((tell) => () => tell(listener)));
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
export type MadeKind = RecordKind | 'order';

type Edit<Item> = (change: (rows: readonly Item[]) => readonly Item[]) => void;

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
  return subscribe(node, followers[kind](edit as unknown as Edit<{ id: number }>));
}
