import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { RouteName, RouteParams } from '@/foundation/routes';

type Params<Name extends RouteName> = NonNullable<RouteParams[Name]>;

const none = {};

/**
 * The parameters of the screen around the component, and how to change some of them. The route only
 * names their type: what stands in several screens names one, or several as `typeof A | typeof B`.
 */
export function useScreenParams<Name extends RouteName>(
  _route: Name,
): [params: Readonly<Params<Name>>, setParams: (changed: Partial<Params<Name>>) => void] {
  const { params = none } = useRoute();
  const { setParams } = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  return [params as Params<Name>, setParams];
}
