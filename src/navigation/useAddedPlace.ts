import { useEffect } from 'react';
import type { RouteName, RouteParams } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import type { Place } from '@/records';
import { useScreenParams } from './screenParams';

/** Screens that get a place from the place search. */
type AskingRoute = {
  [Name in RouteName]: 'addLocation' extends keyof NonNullable<RouteParams[Name]> ? Name : never;
}[RouteName];

/** Calls `onPlace` once for each place that the search has returned to this screen. */
export function useAddedPlace(screen: AskingRoute, onPlace: (place: Place) => void): void {
  const [{ addLocation }, setParams] = useScreenParams(screen);
  const take = useEvent(() => {
    if (!addLocation) return;
    onPlace(addLocation);
    setParams({ addLocation: undefined });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each place is taken once
  useEffect(() => take(), [addLocation]);
}
