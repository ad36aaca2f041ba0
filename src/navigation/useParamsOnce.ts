import { useEffect } from 'react';
import type { RouteName, RouteParams } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from './screenParams';

/**
 * Calls `apply` once for each time that other screens or links pass some of these parameters, and
 * resets them to undefined, so that the same values can be passed again. Until `isReady`, they are
 * kept.
 */
export function useParamsOnce<
  Name extends RouteName,
  Key extends keyof NonNullable<RouteParams[Name]>,
>(
  screen: Name,
  keys: readonly Key[],
  apply: (passed: Pick<NonNullable<RouteParams[Name]>, Key>) => void,
  isReady = true,
): void {
  const [params, setParams] = useScreenParams(screen);
  const isPassed = keys.some((key) => params[key] !== undefined);
  const take = useEvent(() => {
    setParams(Object.fromEntries(keys.map((key) => [key, undefined])) as Partial<typeof params>);
    apply(params);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: others may follow before the reset
  useEffect(() => {
    if (isPassed && isReady) take();
  }, [isPassed, isReady, params]);
}
