import type { Picture, ServerFrame } from '../../src/api/types';
import { type Clock, koreanTime } from '../core/clock';
import type { TokenOffice } from '../core/tokens';
import type { Lack } from './bare';
import { byId } from './records';
import { seedWorld } from './seed/seed';
import type { Member, StoredOrder } from './types';

/** What the world needs from the process it lives in. */
export type Surroundings = {
  /** As the app reaches the service: "http://127.0.0.1:4100". */
  origin: string;
  clock: Clock;
  tokens: TokenOffice;
  /** Sends a frame to every socket of a member. */
  push: (userId: number, frame: ServerFrame) => void;
  log: (line: string) => void;
  /** Whoever is written to answers by itself. */
  hasPartners: boolean;
};

/** Above all ids that the world starts with. */
const FIRST_NEW_ID = 100_000;

/** Everything that the service knows, in memory. */
export function createWorld(surroundings: Surroundings) {
  const { clock, origin } = surroundings;
  let lastId = FIRST_NEW_ID;
  const begin = () => ({
    ...seedWorld(origin, clock.now()),
    /** Orders that nobody has paid for yet. */
    drafts: [] as StoredOrder[],
    /** Photos and videos that were sent, by id. */
    uploads: new Map<number, Picture>(),
    /** By phone number: the last code that was sent. */
    codes: new Map<number, { code: string; sentAt: number }>(),
    /** What all records lack, if they lack something. */
    lack: undefined as Lack | undefined,
  });

  const world = {
    ...surroundings,
    ...begin(),
    /** As at the start, with its dates counted back from now. */
    reset: (): void => {
      Object.assign(world, begin());
    },
    newId: (): number => {
      lastId += 1;
      return lastId;
    },
    now: (): string => koreanTime(clock.now()),
    member: (id: unknown): Member => byId(world.members, id),
  };
  return world;
}
export type World = ReturnType<typeof createWorld>;
