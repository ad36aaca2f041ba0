import type { CursorPage } from '../../src/api/types';
import type { Member } from '../world/types';

/** What a route is given of a request. */
export type Call = {
  params: Record<string, string>;
  query: Record<string, string | undefined>;
  /** What was sent; a route reads from it only what it knows. */
  // biome-ignore lint/suspicious/noExplicitAny: bodies come from outside
  body: any;
  /** Whoever is signed in. Refuses when nobody is. */
  readonly me: Member;
  page<Item extends { id: number }, Shown = Item>(
    items: readonly Item[],
    show?: (item: Item) => Shown,
  ): CursorPage<Shown>;
};

export type Route = (call: Call) => unknown;

/** By method and address: "GET /v3/boards/:boardId". */
export type Routes = Record<string, Route>;
