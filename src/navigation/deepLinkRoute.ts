import { CommonActions, StackActions } from '@react-navigation/native';
import type { Id } from '@/api/endpoint';
import {
  type RouteName,
  type RouteParams,
  SCREEN_CREW_DETAIL,
  SCREEN_CREW_FEED_DETAIL,
  SCREEN_FEED_DETAIL,
  SCREEN_MESSAGE_DETAIL_CREW,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING,
  SCREEN_MESSAGE_DETAIL_PRODUCT,
  SCREEN_PRODUCT_DETAIL,
  SCREEN_PRODUCT_PAYMENT_SELECT_OPTION,
  SCREEN_PRODUCT_PULL_UP,
  SCREEN_PRODUCT_TRADER_SELECT,
  SCREEN_PROFILE,
  SCREEN_REVIEW_DETAIL,
  SCREEN_SEARCH,
  SCREEN_SETTING_NOTICE_DETAIL,
} from '@/foundation/routes';
import { sameId } from '@/stores/merge';
import { type NavigationHandle, navigationRef, stateOf } from './handle';
import { hasUnsavedInput } from './interruptions';
import { returnTo, tabRoutes } from './moves';

// Opens the screen that a link, a push message or a notification leads to, from wherever the app
// is.

type Parameters<Name extends RouteName> = undefined extends RouteParams[Name]
  ? { navigateParams?: RouteParams[Name] }
  : { navigateParams: RouteParams[Name] };

/** A screen with the parameters to open it with. */
export type DeepLinkRoute = {
  [Name in RouteName]: Parameters<Name> & {
    screen: Name;
    /** Does nothing if such a screen is already on top, or anywhere in the stack. */
    staysWhen?: 'onTop' | 'open';
  };
}[RouteName];

type Route = { key?: string; name: string; params?: object };
type RouteList = { routes: readonly Route[]; index: number };

export type Move = 'stay' | 'return' | 'push' | { pop: number };

const productId = ({ productData }: { productData?: { id?: number } }): Id => productData?.id ?? '';
const chatId = ({ crewChatData }: { crewChatData?: { id?: number } }): Id => crewChatData?.id ?? '';

/**
 * What distinguishes two pages of the same screen. Pages of screens that aren't listed never count
 * as the same.
 */
const pageIds: { [Name in RouteName]?: (params: NonNullable<RouteParams[Name]>) => Id } = {
  [SCREEN_PRODUCT_DETAIL]: (params) => params.productId,
  [SCREEN_CREW_DETAIL]: (params) => params.crewId,
  // Post numbers are unique within a crew only.
  [SCREEN_CREW_FEED_DETAIL]: ({ crewId, crewFeedId }) => `${crewId}/${crewFeedId}`,
  [SCREEN_FEED_DETAIL]: (params) => params.feedId,
  [SCREEN_MESSAGE_DETAIL_PRODUCT]: (params) => params.roomId,
  [SCREEN_MESSAGE_DETAIL_CREW]: (params) => params.roomId,
  [SCREEN_PROFILE]: (params) => params.profileId,
  [SCREEN_REVIEW_DETAIL]: (params) => params.reviewData?.id ?? '',
  [SCREEN_SETTING_NOTICE_DETAIL]: (params) => params.noticeId,
  [SCREEN_PRODUCT_PULL_UP]: productId,
  [SCREEN_PRODUCT_TRADER_SELECT]: (params) => `${productId(params)}/${params.isSelectBuyer}`,
  [SCREEN_PRODUCT_PAYMENT_SELECT_OPTION]: productId,
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED]: chatId,
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH]: chatId,
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING]: chatId,
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE]: chatId,
};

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

export function pageId(name: RouteName, params: object | undefined): Id | undefined {
  const read = pageIds[name] as ((params: object) => Id) | undefined;
  const id = read?.(params ?? {});
  // A room that was opened without its id can't be recognised.
  return id === '' ? undefined : id;
}

/**
 * The index of the open page that a route means, the one nearest to the top; -1 if there is none.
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
 * How to get to a page. If it is open, the app returns to it, unless that would close a page with
 * unsaved input: then a second copy opens. Tabs exist only once.
 */
export function moveTo(route: DeepLinkRoute, { routes, index }: RouteList): Move {
  const { screen, staysWhen } = route;
  if (staysWhen === 'open' && routes.some(({ name }) => name === screen)) return 'stay';
  if (staysWhen === 'onTop' && routes[index]?.name === screen) return 'stay';
  if (tabRoutes.includes(screen)) return 'return';
  const isCovered = (place: number) =>
    routes.slice(place + 1).some(({ key }) => hasUnsavedInput(key));
  if (screen === SCREEN_SEARCH) {
    // An open search screen gets the new keyword.
    const search = routes.findLastIndex(({ name }) => name === screen);
    return search > 0 && !isCovered(search) ? 'return' : 'push';
  }
  const found = findScreenIndex(route, routes);
  if (found === index) return 'stay';
  return found > 0 && !isCovered(found) ? { pop: index - found } : 'push';
}

/** Whether the page is on top of the stack. */
export function isShown(route: DeepLinkRoute, handle: NavigationHandle = navigationRef): boolean {
  const state = stateOf(handle);
  return state !== undefined && findScreenIndex(route, state.routes) === state.index;
}

/** Goes to the page from the current stack. Returns the move that was made. */
export function goTo(route: DeepLinkRoute, handle: NavigationHandle = navigationRef): Move {
  const { screen, navigateParams } = route;
  const state = stateOf(handle);
  const move = state ? moveTo(route, state) : 'stay';
  if (move === 'return') returnTo(handle, screen, navigateParams);
  else if (move === 'push') handle.dispatch(StackActions.push(screen, navigateParams));
  else if (move !== 'stay') handle.dispatch(StackActions.pop(move.pop));
  const open = state?.routes[findScreenIndex(route, state.routes)];
  const update = updatedParams[screen] as ((params?: object) => object) | undefined;
  if (open && update && move !== 'push') {
    handle.dispatch({ ...CommonActions.setParams(update(navigateParams)), source: open.key });
  }
  return move;
}
