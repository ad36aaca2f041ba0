import { randomUUID } from 'node:crypto';
import { refuse } from './answers';
import type { Clock } from './clock';

const HOUR = 3_600_000;
const lifetimes = { access: 24 * HOUR, refresh: 60 * 24 * HOUR };
type Kind = keyof typeof lifetimes;

type Holder = { id: number; nickname: string; email?: string };
type Claims = { kind: Kind; user_id: number; nickname: string; email?: string; exp: number };

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** Tokens in the real service's format, but unsigned, so they stay valid after a restart. */
export function createTokens(clock: Clock) {
  let accessLife = lifetimes.access;

  const write = (kind: Kind, { id, nickname, email }: Holder) => {
    const life = kind === 'access' ? accessLife : lifetimes.refresh;
    const claims = { kind, user_id: id, nickname, email: email ?? undefined, jti: randomUUID() };
    const exp = Math.floor((clock.now() + life) / 1000);
    return `${encode({ alg: 'none', typ: 'JWT' })}.${encode({ ...claims, exp })}.local`;
  };
  return {
    access: (holder: Holder) => write('access', holder),
    refresh: (holder: Holder) => write('refresh', holder),
    /** The id of a token's member. Refuses expired and invalid tokens. */
    read: (kind: Kind, token = ''): number => {
      try {
        const payload = Buffer.from(token.split('.')[1] ?? '', 'base64url').toString();
        const claims: Claims = JSON.parse(payload);
        if (claims.kind === kind && claims.exp * 1000 > clock.now()) return claims.user_id;
      } catch {
        // Not a token.
      }
      return refuse(401);
    },
    /** Sets the lifetime in milliseconds of access tokens issued from now on. */
    setAccessLife: (life = lifetimes.access) => {
      accessLife = life;
    },
  };
}
export type TokenIssuer = ReturnType<typeof createTokens>;
