import { addDisposer, getRoot, type IAnyStateTreeNode } from 'mobx-state-tree';
import type { Id } from '@/api/endpoint';
import type { CrewData, FeedData, FollowUser, ProductData, UserSummary } from '@/records';
import {
  type EmbedsOthers,
  withCrew,
  withMember,
  withoutCrew,
  withoutMember,
} from './embeddedRecords';
import { followInList } from './following';
import { mergeById, mergePost, removeById, removePost, withTileImage } from './merge';
import { createReplayBuffer, type ReplayBuffer } from './replayBuffer';
import { rootOf, runIsolated } from './rootOf';

// The event bus for records. The same product, post or crew is held by many lists: code that
// changes or removes one publishes an event here, and every store, list and page that holds it
// subscribes.

export type Listener = {
  product?: (change: Partial<ProductData>) => void;
  productRemoved?: (id: number) => void;
  post?: (change: Partial<FeedData>) => void;
  /** With a `crewId`, `id` is the post's number within that crew. */
  postRemoved?: (id: number, crewId?: number) => void;
  crew?: (change: Partial<CrewData>) => void;
  /** `isBarred`: the crew still exists, but this user no longer has access. */
  crewRemoved?: (id: number, isBarred?: boolean) => void;
  /** The user has left or closed a crew themselves. */
  crewLeft?: (id: number) => void;
  /** The user has liked a product, which is now the first of those that they like. */
  liked?: (product: ProductData) => void;
  /** The same for a bookmarked post. */
  bookmarked?: (post: FeedData) => void;
  /** The user has followed or unfollowed somebody. */
  followed?: (userId: number, isOn: boolean) => void;
  /** The user's own name, picture or description has changed. */
  member?: (change: UserSummary) => void;
  /** The user has blocked somebody, whose records disappear from all lists. */
  blocked?: (userId: number) => void;
  /** The user is no longer in a chat: they have left it, on any phone, or were removed. */
  roomLeft?: (roomId: Id) => void;
  /** A chat message was deleted. */
  messageRemoved?: (id: number) => void;
  /** The user has opened a product's page. */
  viewed?: () => void;
  /**
   * The trade of a product that the user chats about has moved on. An event with a `status` may be
   * outdated, so only screens that show another status, or another one of its `order`, need to reload.
   */
  traded?: (productId: number, status?: number, order?: ProductData['order']) => void;
  /**
   * The user has created a record, or its place in sorted lists has changed: a product was pulled
   * up, an order has reached its next state.
   */
  created?: (kind: CreatedKind) => void;
};

/** Calls the listener's handler for one event. */
type Notify = (listener: Listener) => void;

type EventBus = { listeners: Set<Listener>; recent: ReplayBuffer<Notify> };

/** One bus for each state tree, by its root: tests create several trees. */
const busByTree = new WeakMap<object, EventBus>();

function busOf(node: IAnyStateTreeNode): EventBus {
  const root: object = getRoot(node);
  const known = busByTree.get(root);
  if (known) return known;
  const bus: EventBus = { listeners: new Set(), recent: createReplayBuffer() };
  busByTree.set(root, bus);
  return bus;
}

/** Returns the function that unsubscribes. `node` is any store, or the whole tree. */
export function subscribe(node: IAnyStateTreeNode, listener: Listener): () => void {
  const { listeners } = busOf(node);
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

const listenersOfStore = new WeakMap<object, readonly Listener[]>();

/**
 * Subscribes a store until it leaves its tree; call it in `afterAttach`. `lists` names the store's
 * fields whose rows embed members or crews (a seller, a writer): a list, or an object of lists.
 */
export function subscribeStore(
  self: IAnyStateTreeNode,
  listener: Listener,
  lists: readonly string[] = [],
): void {
  const embedded = embeddedUpdater(
    (change) =>
      rootOf(self).change(() => {
        for (const list of lists) self[list] = inEachList(self[list], change);
      }),
    self,
  );
  const listeners = [listener, embedded];
  listenersOfStore.set(self, listeners);
  for (const each of listeners) addDisposer(self, subscribe(self, each));
}

function inEachList(
  value: unknown,
  change: (rows: readonly EmbedsOthers[]) => readonly EmbedsOthers[],
): unknown {
  if (Array.isArray(value)) return change(value);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, entry]) => [key, inEachList(entry, change)]),
  );
}

/**
 * Call it when a store sends a request, and the function that it returns once the response is
 * applied: that repeats the events since then, which a response may not know yet.
 */
export function replayMissed(self: IAnyStateTreeNode): () => void {
  const eventsSince = busOf(self).recent.mark();
  return () => {
    const listeners = listenersOfStore.get(self) ?? [];
    const missed = eventsSince();
    runIsolated(...listeners.flatMap((each) => missed.map((notify) => () => notify(each))));
  };
}

/** Notifies all subscribers: `publish(self, ({ post }) => post?.(change))`. */
export function publish(node: IAnyStateTreeNode, notify: Notify): void {
  // Stores are created lazily, when first read, and subscribe only then.
  Object.values(getRoot<object>(node));
  const { listeners, recent } = busOf(node);
  recent.add(notify);
  runIsolated(...[...listeners].map((listener) => () => notify(listener)));
}

/** For forms that create a record: lists that the service sorts have to reload to show it. */
export const publishCreated = (node: IAnyStateTreeNode, kind: CreatedKind) =>
  publish(node, ({ created }) => created?.(kind));

export type RecordOf = {
  product: ProductData;
  post: FeedData;
  crew: CrewData;
  person: FollowUser;
};
export type RecordKind = keyof RecordOf;
export type CreatedKind = RecordKind | 'order' | 'comment' | 'review';

/** For pages that have reloaded a record: lists may still show its older version. */
export function publishLoaded(
  node: IAnyStateTreeNode,
  kind: RecordKind,
  record: { id: number },
): void {
  if (kind !== 'person') publish(node, (listener) => listener[kind]?.(record));
}

type Edit<Item> = (change: (rows: readonly Item[]) => readonly Item[]) => void;

/** Updates the members and crews that rows embed. */
function embeddedUpdater(edit: Edit<EmbedsOthers>, node: IAnyStateTreeNode): Listener {
  const userId = () => rootOf(node).AuthStore.userInfo?.id;
  return {
    member: (change) => edit((rows) => withMember(rows, change)),
    blocked: (id) => edit((rows) => withoutMember(rows, id)),
    crew: (change) => edit((rows) => withCrew(rows, change, userId())),
    crewRemoved: (id, isBarred = false) =>
      edit((rows) => withoutCrew(rows, id, isBarred, userId())),
  };
}

const updaters: Record<RecordKind, (edit: Edit<{ id: number }>) => Listener> = {
  product: (edit) => ({
    product: (change) => edit((rows) => mergeById(rows, withTileImage(change))),
    productRemoved: (id) => edit((rows) => removeById(rows, id)),
  }),
  post: (edit) => ({
    post: (change) => edit((rows) => mergePost(rows, change)),
    postRemoved: (id, crewId) => edit((rows) => removePost(rows, id, crewId)),
  }),
  crew: (edit) => ({
    crew: (change) => edit((rows) => mergeById(rows, withTileImage(change))),
    crewRemoved: (id) => edit((rows) => removeById(rows, id)),
  }),
  person: (edit) => ({
    followed: (id, isOn) => edit((rows) => followInList(rows as readonly FollowUser[], id, isOn)),
  }),
};

/** Keeps a list of records up to date until the function that it returns is called. */
export function keepUpdated<Item>(
  node: IAnyStateTreeNode,
  kind: RecordKind,
  edit: Edit<Item>,
): () => void {
  const ends = [updaters[kind], embeddedUpdater].map((listener) =>
    subscribe(node, listener(edit as unknown as Edit<{ id: number }>, node)),
  );
  return () => {
    for (const end of ends) end();
  };
}
