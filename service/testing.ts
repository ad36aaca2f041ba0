import { createService, type Service } from './createService';
import type { Build } from './web';

export type { Service } from './createService';

/** The address that this test file's app was built for. */
const builtFor = () => globalThis.__QUAREL_ENV__?.API_PATH_ORIGIN ?? 'http://127.0.0.1:4100';

/**
 * Starts a separate service for a test file, or for a worker of the journeys. `build` is the app that
 * it serves; `prepare` can change its responses.
 */
export async function startService(
  origin = builtFor(),
  { build, prepare }: { build?: Build; prepare?: (service: Service) => void } = {},
): Promise<Service> {
  const service = await createService({ origin, build });
  prepare?.(service);
  await service.app.listen({ host: '127.0.0.1', port: Number(new URL(origin).port) });
  return service;
}
