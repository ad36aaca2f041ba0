import type { RouteName, RouteParams } from '@/foundation/routes';
import type { Place } from '@/records';
import { useParamsOnce } from './useParamsOnce';

/** Screens that get a place from the place search. */
type AskingRoute = {
  [Name in RouteName]: 'addLocation' extends keyof NonNullable<RouteParams[Name]> ? Name : never;
}[RouteName];

/** Calls `onPlace` once for each place that the search has returned to this screen. */
export function useAddedPlace(screen: AskingRoute, onPlace: (place: Place) => void): void {
  useParamsOnce(screen, ['addLocation'], ({ addLocation }) => addLocation && onPlace(addLocation));
}
