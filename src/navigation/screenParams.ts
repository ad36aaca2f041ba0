import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { RouteName, RouteParams } from '@/foundation/routes';

type Params<Name extends RouteName> = NonNullable<RouteParams[Name]>;

const none = {};

/**
 * The parameters of the screen that contains the component, and a function that changes some of
 * them. The route only gives them a type: a component of several screens names one of them, or all
 * by `useScreenParams<typeof A | typeof B>(A)`.
 */
export function useScreenParams<Name extends RouteName>(
  _route: Name,
): [params: Readonly<Params<Name>>, setParams: (changed: Partial<Params<Name>>) => void] {
  const { params = none } = useRoute();
  const { setParams } = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  return [params as Params<Name>, setParams];
}
