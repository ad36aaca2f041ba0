import type { Tokens } from '../../src/api/types';
import { refuse } from './answers';
import type { Clock } from './clock';

const HOUR = 3_600_000;
const ACCESS_LIFE = 24 * HOUR;
const REFRESH_LIFE = 60 * 24 * HOUR;

type Claims = { kind: 'access' | 'refresh'; user_id: number; exp: number; run: number };

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** Who is signed in is written in the token; nothing is signed, since nothing here is worth it. */
export function createTokens(clock: Clock) {
  let accessLife = ACCESS_LIFE;
  let run = 0;
  const ended = new Set<string>();

  const token = (kind: Claims['kind'], userId: number, life: number) => {
    run += 1;
    const exp = Math.floor((clock.now() + life) / 1000);
    const claims: Claims = { kind, user_id: userId, exp, run };
    return `${encode({ alg: 'none' })}.${encode(claims)}.local`;
  };
  const read = (text: string, kind: Claims['kind']): number => {
    try {
      const claims: Claims = JSON.parse(
        Buffer.from(text.split('.')[1] ?? '', 'base64url').toString(),
      );
      const isGood = claims.kind === kind && claims.exp * 1000 > clock.now() && !ended.has(text);
      if (isGood) return claims.user_id;
    } catch {
      // Refused below.
    }
    return refuse(401);
  };
  return {
    issue: (userId: number): Tokens => ({
      access: token('access', userId, accessLife),
      refresh: token('refresh', userId, REFRESH_LIFE),
      user_id: userId,
    }),
    renew: (refresh: string) => ({ access: token('access', read(refresh, 'refresh'), accessLife) }),
    userOf: (authorization = '') => read(authorization.replace('Bearer ', ''), 'access'),
    /** For tests: refuses a token from now on. */
    end: (text: string) => {
      ended.add(text);
    },
    /** For tests: how long access tokens live that are issued from now on. */
    setLife: (milliseconds = ACCESS_LIFE) => {
      accessLife = milliseconds;
    },
  };
}
export type TokenOffice = ReturnType<typeof createTokens>;
