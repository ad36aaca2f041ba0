import type { ErrorBody } from '../../src/records';

/** Says `null` for each field that is empty, as the real service does. */
export const toText = (body: unknown): string =>
  JSON.stringify(body, (_, field) => (field === undefined ? null : field));

/** An answer with a status of its own; whatever else a route returns is answered with 200. */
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

/** Ends a route with this status. The code tells the app why; the status stands in for none. */
export function refuse(status: number, code = status): never {
  throw new Refusal(status, { code });
}
