import { StackRouter } from '@react-navigation/native';
import * as routeNames from '@/foundation/routes';
import type { NavigationHandle } from '@/navigation/handle';

export type Screen = [name: string, params?: object];

/** Screens above the tabs, controlled by the navigation library's own router. */
export function stack(...screens: Screen[]) {
  const router = StackRouter({});
  const config = { routeNames: Object.values(routeNames), routeParamList: {}, routeGetIdList: {} };
  const routes = [['TabNavigator'] as Screen, ...screens].map(([name, params]) => ({
    name,
    params,
  }));
  type Action = Parameters<typeof router.getStateForAction>[1];
  let state = router.getRehydratedState({ routes }, config);
  const handle: NavigationHandle = {
    getState: () => state,
    dispatch(action) {
      const next = router.getStateForAction(state, action as Action, config);
      if (next) state = router.getRehydratedState(next, config);
    },
  };
  return {
    handle,
    screens: () => state.routes.slice(1).map(({ name, params }) => [name, params] as Screen),
  };
}
