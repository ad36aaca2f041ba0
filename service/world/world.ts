import type { Picture, ServerFrame } from '../../src/records';
import { type Clock, koreanTime } from '../core/clock';
import { copyOf } from '../core/copy';
import type { TokenIssuer } from '../core/tokens';
import { byId } from './records';
import { seedWorld } from './seed/seed';
import type { Lack } from './stripOptionalFields';
import type { Member, StoredOrder } from './types';

/** What the world needs from the running service. */
export type Environment = {
  /** The service's address for the app: "http://127.0.0.1:4100". */
  origin: string;
  clock: Clock;
  tokens: TokenIssuer;
  /** Sends a frame to every socket of a member. */
  push: (userId: number, frame: ServerFrame) => void;
  log: (line: string) => void;
  /** Lets made-up members answer automatically, unless somebody plays them. */
  hasPartners: boolean;
  /** Whether a person has signed in as this member; the service plays the others. */
  hasPhone: (userId: number) => boolean;
};

/** Higher than all ids of the initial world. */
const FIRST_NEW_ID = 100_000;
/**
 * Tests reset the world several times a second. For so many milliseconds they get copies, whose
 * dates are up to that much too old.
 */
const COPIED_FOR = 30_000;

/** All data of the service, in memory. */
export function createWorld(environment: Environment) {
  const { clock, origin } = environment;
  let lastId = FIRST_NEW_ID;
  let seed = { madeAt: 0, world: {} as ReturnType<typeof seedWorld> };
  const begin = () => ({
    ...seeded(),
    /** Orders that aren't paid yet. */
    drafts: [] as StoredOrder[],
    /** Uploaded photos and videos, by id. */
    uploads: new Map<number, Picture>(),
    /** The last SMS code sent to each phone number. */
    codes: new Map<number, { code: string; sentAt: number }>(),
    /** Set by tests to strip optional fields from all responses. */
    lack: undefined as Lack | undefined,
  });

  function seeded() {
    const now = clock.now();
    if (now - seed.madeAt > COPIED_FOR) seed = { madeAt: now, world: seedWorld(origin, now) };
    return copyOf(seed.world);
  }

  const world = {
    ...environment,
    ...begin(),
    /** Restores the initial world, with its dates relative to now. */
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
