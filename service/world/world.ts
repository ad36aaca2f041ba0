import type { Picture, ServerFrame } from '../../src/records';
import { type Clock, koreanTime } from '../core/clock';
import { copyOf } from '../core/copy';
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
  /** Whoever is written to answers by itself, but for members who have a phone. */
  hasPartners: boolean;
  /** Whether somebody has been here as this member. */
  hasPhone: (userId: number) => boolean;
};

/** Above all ids that the world starts with. */
const FIRST_NEW_ID = 100_000;
/** Tests begin anew several times a second: so long they get copies, whose dates are as much too old. */
const COPIED_FOR = 30_000;

/** Everything that the service knows, in memory. */
export function createWorld(surroundings: Surroundings) {
  const { clock, origin } = surroundings;
  let lastId = FIRST_NEW_ID;
  let seed = { madeAt: 0, world: {} as ReturnType<typeof seedWorld> };
  const begin = () => ({
    ...seeded(),
    /** Orders that nobody has paid for yet. */
    drafts: [] as StoredOrder[],
    /** Photos and videos that were sent, by id. */
    uploads: new Map<number, Picture>(),
    /** By phone number: the last code that was sent. */
    codes: new Map<number, { code: string; sentAt: number }>(),
    /** What all records lack, if they lack something. */
    lack: undefined as Lack | undefined,
  });

  function seeded() {
    const now = clock.now();
    if (now - seed.madeAt > COPIED_FOR) seed = { madeAt: now, world: seedWorld(origin, now) };
    return copyOf(seed.world);
  }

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
