import { CommonActions, StackActions } from '@react-navigation/native';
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
import { type NavigationHandle, navigationRef } from './handle';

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

/** Opens a screen over the shown one, also another of its kind. */
export function push<Name extends keyof RootParams>(route: Name, ...[params]: Arguments<Name>) {
  navigationRef.dispatch(StackActions.push(route, params));
}

/** Shows a screen in place of the top one. */
export function replace<Name extends keyof RootParams>(route: Name, ...[params]: Arguments<Name>) {
  navigationRef.dispatch(StackActions.replace(route, params));
}

/**
 * Shows a screen: goes back to it when it is open, also to a tab below, and opens it otherwise. The
 * parameters that it had are replaced whole. (The library's `navigate` opens a second copy instead.)
 */
export function openOrReturn<Name extends RouteName>(route: Name, ...[params]: Arguments<Name>) {
  returnTo(navigationRef, route, params);
}

/** The same from a handle at hand. */
export function returnTo(handle: NavigationHandle, route: RouteName, params?: object): void {
  const action = tabRoutes.includes(route)
    ? CommonActions.navigate(SCREEN_TAB_NAVIGATOR, { screen: route, params }, { pop: true })
    : CommonActions.navigate(route, params, { pop: true });
  handle.dispatch(action);
}

/** Goes back to an open screen with what it has asked for; its other parameters stay. */
export function handBack<Name extends RouteName>(route: Name, params: Partial<RouteParams[Name]>) {
  navigationRef.dispatch(CommonActions.navigate(route, params, { merge: true, pop: true }));
}

/**
 * Leaves the top screen. A screen that ends a flow was told how many screens to close with it;
 * without such a number it is one step back, or to the tabs when nothing lies below.
 */
export function leave(popToStep = -1): void {
  if (popToStep > -1) navigationRef.dispatch(StackActions.pop(popToStep));
  else if (navigationRef.canGoBack()) navigationRef.goBack();
  else openOrReturn(SCREEN_TAB_NAVIGATOR);
}
