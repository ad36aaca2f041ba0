import type { FastifyRequest } from 'fastify';
import type { CursorPage } from '../../src/records';
import type { Member } from '../world/types';
import { createViews, type Views } from '../world/views/createViews';
import type { World } from '../world/world';
import { refuse } from './answers';
import { pageOf } from './paging';
import { decrypt } from './positions';

/** The request, as routes see it. */
export type Call = {
  world: World;
  params: Record<string, string>;
  query: Record<string, string | undefined>;
  /** The signed-in member. Refuses requests without one. */
  readonly me: Member;
  /** Converts records into what that member sees. */
  readonly views: Views;
  /** The body. Refuses it if one of these fields is missing. */
  readBody<Body>(...needed: (keyof Body)[]): Body;
  /** Decrypts a value of the query. */
  secret(name: string): unknown;
  page<Item extends { id: number }, Shown = Item>(
    items: readonly Item[],
    show?: (item: Item) => Shown,
  ): CursorPage<Shown>;
};

/** Returns the response's body. */
export type Route = (call: Call) => unknown;

/** By method and address: "GET /v3/boards/:boardId". */
export type Routes = Record<string, Route>;

/** The member whose access token it is. All authentication goes through here. */
export function signedIn(world: World, authorization = ''): Member {
  const id = world.tokens.read('access', authorization.replace('Bearer ', ''));
  const member = world.members.find((each) => each.id === id) ?? refuse(401);
  if (member.withdrawnAt) refuse(401);
  if (member.blockCode !== undefined) refuse(403, member.blockCode);
  return member;
}

/** A text, a number, a switch or a list. */
const isPlain = (value: unknown) =>
  value !== undefined && (typeof value !== 'object' || Array.isArray(value));

export function createCall(world: World, request: FastifyRequest, key: string): Call {
  const query = request.query as Call['query'];
  const address = new URL(request.url, world.origin);
  return {
    world,
    query,
    params: request.params as Call['params'],
    get me() {
      return signedIn(world, request.headers.authorization);
    },
    get views() {
      return createViews(world, this.me);
    },
    readBody: <Body>(...needed: (keyof Body)[]) => {
      const body = (request.body ?? {}) as Body & object;
      const isWhole = typeof body === 'object' && needed.every((name) => isPlain(body[name]));
      return isWhole ? body : refuse(400);
    },
    secret: (name) => decrypt(query[name] ?? '', key),
    page: (items, show = (item) => item as never) => pageOf(items, show, address),
  };
}
