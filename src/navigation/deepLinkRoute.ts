import { CommonActions, StackActions } from '@react-navigation/native';
import {
  type RouteName,
  type RouteParams,
  SCREEN_CREW_DETAIL,
  SCREEN_CREW_FEED_DETAIL,
  SCREEN_FEED_DETAIL,
  SCREEN_SEARCH,
} from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { type NavigationHandle, navigationRef, stateOf } from './handle';
import { hasUnsavedAfter } from './interruptions';
import { openOrReturnBy, tabRoutes } from './moves';
import { pageId } from './pageId';

// Opens the page that a link or a push message leads to, from wherever the app is. Screens use `push` and
// `openOrReturn` (`moves`).

type WithParams<Name extends RouteName> = undefined extends RouteParams[Name]
  ? { navigateParams?: RouteParams[Name] }
  : { navigateParams: RouteParams[Name] };

/** A screen with the parameters to open it with. */
export type DeepLinkRoute = {
  [Name in RouteName]: WithParams<Name> & {
    screen: Name;
    /** Does nothing if such a screen is already on top, or anywhere in the stack. */
    staysWhen?: 'onTop' | 'open';
  };
}[RouteName];

type Route = { key?: string; name: string; params?: object };
type RouteList = { routes: readonly Route[]; index: number };

export type Move = 'stay' | 'return' | 'push' | { pop: number };

/**
 * Parameters that are also applied to a page that is open already: its tab, or a comment to scroll
 * to.
 */
const updatedParams: { [Name in RouteName]?: (params: NonNullable<RouteParams[Name]>) => object } =
  {
    [SCREEN_CREW_DETAIL]: ({ tabIndex }) => ({ tabIndex }),
    [SCREEN_FEED_DETAIL]: ({ feedCommentId, feedCommentParentId }) => ({
      feedCommentId,
      feedCommentParentId,
    }),
    [SCREEN_CREW_FEED_DETAIL]: ({ crewFeedCommentId, crewFeedCommentParentId }) => ({
      crewFeedCommentId,
      crewFeedCommentParentId,
    }),
  };

/**
 * The index of the open page that shows the same record, the one nearest to the top; -1 if there is none,
 * and for pages without a record (`pageId`).
 */
function findScreenIndex(
  { screen, navigateParams }: DeepLinkRoute,
  routes: readonly Route[],
): number {
  const id = pageId(screen, navigateParams);
  return routes.findLastIndex(
    ({ name, params }) => name === screen && sameId(pageId(screen, params), id),
  );
}

/**
 * How to get to a page. If it is open with the same record, the app returns to it, unless that would
 * close a page with unsaved input: then a second copy opens. Tabs exist only once.
 */
export function chooseMove(route: DeepLinkRoute, { routes, index }: RouteList): Move {
  const { screen, staysWhen } = route;
  if (staysWhen === 'open' && routes.some(({ name }) => name === screen)) return 'stay';
  if (staysWhen === 'onTop' && routes[index]?.name === screen) return 'stay';
  // An open search screen gets the new keyword.
  if (tabRoutes.includes(screen) || screen === SCREEN_SEARCH) return 'return';
  const found = findScreenIndex(route, routes);
  if (found === index) return 'stay';
  return found > -1 && !hasUnsavedAfter(found, routes) ? { pop: index - found } : 'push';
}

/** Whether the page is on top of the stack. */
export function isShown(route: DeepLinkRoute, handle: NavigationHandle = navigationRef): boolean {
  const state = stateOf(handle);
  return state !== undefined && findScreenIndex(route, state.routes) === state.index;
}

/**
 * Opens the page that a link or a push message leads to, or returns to it. It shows again as the user
 * has left it, except for `updatedParams`. Returns the move that was made.
 */
export function followLink(route: DeepLinkRoute, handle: NavigationHandle = navigationRef): Move {
  const { screen, navigateParams } = route;
  const state = stateOf(handle);
  const move = state ? chooseMove(route, state) : 'stay';
  if (move === 'return') openOrReturnBy(handle, screen, navigateParams);
  else if (move === 'push') handle.dispatch(StackActions.push(screen, navigateParams));
  else if (move !== 'stay') handle.dispatch(StackActions.pop(move.pop));
  const open = state?.routes[findScreenIndex(route, state.routes)];
  const update = updatedParams[screen] as ((params?: object) => object) | undefined;
  if (open && update && move !== 'push') {
    handle.dispatch({ ...CommonActions.setParams(update(navigateParams)), source: open.key });
  }
  return move;
}
