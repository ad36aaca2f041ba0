import { addDisposer, getRoot, type IAnyStateTreeNode } from 'mobx-state-tree';
import type { CrewData, FeedData, ProductData } from '@/api/types';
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
};

/** By the root of the state tree: what happens in one tree is nothing to another. */
const listenersByTree = new WeakMap<object, Set<Listener>>();

function listenersOf(node: IAnyStateTreeNode): Set<Listener> {
  const root: object = getRoot(node);
  const known = listenersByTree.get(root);
  if (known) return known;
  const listeners = new Set<Listener>();
  listenersByTree.set(root, listeners);
  return listeners;
}

/** Gives the function that ends it. `node` is any store, or the whole tree. */
export function subscribe(node: IAnyStateTreeNode, listener: Listener): () => void {
  const listeners = listenersOf(node);
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** For a store's `afterAttach`: it listens as long as it is part of its tree. */
export function listenInStore(self: IAnyStateTreeNode, listener: Listener): void {
  addDisposer(self, subscribe(self, listener));
}

/** `announce(self, ({ post }) => post?.(change))` */
export function announce(node: IAnyStateTreeNode, tell: (listener: Listener) => void): void {
  // A store is made when it is first read, and only then does it listen.
  Object.values(getRoot<object>(node));
  eachByItself(...[...listenersOf(node)].map((listener) => () => tell(listener)));
}

export type RecordOf = { product: ProductData; post: FeedData; crew: CrewData };
export type RecordKind = keyof RecordOf;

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
};

/** Keeps a list of such records up to date, until the function that it gives is called. */
export function follow<Item>(
  node: IAnyStateTreeNode,
  kind: RecordKind,
  edit: Edit<Item>,
): () => void {
  return subscribe(node, followers[kind](edit as unknown as Edit<{ id: number }>));
}
