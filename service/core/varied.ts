import type { FastifyInstance } from 'fastify';

/**
 * With `VARIED=1`, the service answers in other ways that the app has to accept. Journeys that then
 * fail show what the app takes for granted. Those on the simulated iPhone always run so.
 */
export const isVaried = (): boolean => Boolean(process.env.VARIED);

const TIME = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\+09:00$/;

/** Other forms of a field: times, missing texts and lists, phone numbers. */
export function variedField(key: string, field: unknown): unknown {
  if (field === '' || (Array.isArray(field) && field.length === 0)) return null;
  if (key === 'mobile' && field) return Number(field);
  const isTime = typeof field === 'string' && TIME.test(field);
  return isTime ? new Date(field).toISOString().replace('Z', '456Z') : field;
}

/** Writes are answered without a body if there is nothing to say. */
export function dropEmptyBodies(app: FastifyInstance): void {
  app.addHook('onSend', async ({ method }, _, body) =>
    method !== 'GET' && body === '{}' ? '' : body,
  );
}
