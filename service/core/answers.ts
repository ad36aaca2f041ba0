import type { ErrorBody } from '../../src/api/types';

/** A status of its own; what a route returns otherwise is answered with 200. */
export class Answer {
  constructor(
    readonly status: number,
    readonly body?: unknown,
  ) {}
}

export const created = (body?: unknown) => new Answer(201, body);
export const gone = () => new Answer(204);

/** Thrown by a route that refuses. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: ErrorBody = {},
  ) {
    super(`Refused with ${status}`);
  }
}

export const refuse = (status: number, code?: number): never => {
  throw new Refusal(status, code === undefined ? {} : { code });
};
