import type { ErrorBody } from '../../src/records';
import { isVaried, variedField } from './varied';

/** Serialises empty fields as `null`, as the real service does. */
export function toText(body: unknown): string {
  const changed = isVaried() ? variedField : (_: string, field: unknown) => field;
  return JSON.stringify(body, (key, field = null) => changed(key, field));
}

/** A response with a status of its own; all other return values of a route are sent with 200. */
export class Answer {
  constructor(
    readonly status: number,
    readonly body?: unknown,
  ) {}
}

export const created = (body: unknown = {}) => new Answer(201, body);
export const noContent = () => new Answer(204);

export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: ErrorBody,
  ) {
    super(`Refused with ${status}`);
  }
}

/**
 * Ends the route with this status. The error code, by default the status, tells the app the reason.
 */
export function refuse(status: number, code = status): never {
  throw new Refusal(status, { code });
}
