import { CommonActions, type NavigationAction, StackActions } from '@react-navigation/native';
import {
  type RootParams,
  type RouteName,
  type RouteParams,
  SCREEN_COMMUNITY,
  SCREEN_HOME,
  SCREEN_MESSAGE,
  SCREEN_MY_PROFILE,
  SCREEN_PRODUCT,
  SCREEN_TAB_NAVIGATOR,
  type TabParams,
} from '@/foundation/routes';
import { type NavigationHandle, navigationRef, stateOf } from './handle';
import { hasUnsavedAfter } from './interruptions';
import { pageId } from './pageId';

export const tabRoutes: readonly RouteName[] = [
  SCREEN_HOME,
  SCREEN_PRODUCT,
  SCREEN_COMMUNITY,
  SCREEN_MESSAGE,
  SCREEN_MY_PROFILE,
] satisfies (keyof TabParams)[];

type Arguments<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]];

/**
 * Opens a page on top, for whatever leads on: a card, a person's name, a button to the next step. The
 * back button then returns here, even if the same page is open below, too.
 */
export function push<Name extends keyof RootParams>(route: Name, ...[params]: Arguments<Name>) {
  navigationRef.dispatch(StackActions.push(route, params));
}

/** Replaces the top screen. */
export function replace<Name extends keyof RootParams>(route: Name, ...[params]: Arguments<Name>) {
  navigationRef.dispatch(StackActions.replace(route, params));
}

/**
 * Returns to a page if it is open, and opens it otherwise, for whatever leads back or sideways: a tab,
 * a menu, from a chat to its crew or product's order and back. Without it, going to and fro would pile
 * up pages.
 *
 * `pageId` lists the pages of records, of which another record's stays open. They keep their other
 * parameters; all others get only the new ones. If returning would discard unsaved input, a second
 * copy opens above it. (The library's `navigate` would always open one.)
 */
export function openOrReturn<Name extends RouteName>(route: Name, ...[params]: Arguments<Name>) {
  openOrReturnBy(navigationRef, route, params);
}

/** `openOrReturn` by a given navigation handle, or for a route that only the running app knows. */
export function openOrReturnBy(handle: NavigationHandle, route: RouteName, params?: object): void {
  if (tabRoutes.includes(route)) {
    const target = { screen: route, params };
    handle.dispatch(CommonActions.navigate(SCREEN_TAB_NAVIGATOR, target, { pop: true }));
    return;
  }
  const { routes = [], key: target } = stateOf(handle) ?? {};
  const id = pageId(route, params);
  const place = routes.findLastIndex(
    (page) => page.name === route && String(pageId(route, page.params)) === String(id),
  );
  const isOpen = place > -1 && !hasUnsavedAfter(place, routes);
  handle.dispatch(
    isOpen
      ? {
          ...StackActions.popTo(route, params, { merge: id !== undefined }),
          source: routes[place]?.key,
          target,
        }
      : StackActions.push(route, params),
  );
}

/** Whether an action leads to a tab, and so closes all pages above the tabs. */
export const isMoveToTab = ({ type, payload = {} }: NavigationAction) =>
  type === 'NAVIGATE' && 'name' in payload && payload.name === SCREEN_TAB_NAVIGATOR;

/** Returns a result to an open screen, as parameters; its other parameters stay. */
export function returnResult<Name extends RouteName>(
  route: Name,
  params: Partial<RouteParams[Name]>,
) {
  navigationRef.dispatch(CommonActions.navigate(route, params, { merge: true, pop: true }));
}

/**
 * Closes the top screen. Screens that end a flow get the number of screens to close as `popToStep`.
 * Without it, this goes one step back, or to the tabs if there is nothing below.
 */
export function leave(popToStep = -1): void {
  if (popToStep > -1) navigationRef.dispatch(StackActions.pop(popToStep));
  else if (navigationRef.canGoBack()) navigationRef.goBack();
  else openOrReturn(SCREEN_TAB_NAVIGATOR);
}
