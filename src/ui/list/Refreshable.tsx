/*
 * Passes a native refresh control to the `children` function, which renders the list with it.
 */
import { RefreshControl } from 'react-native';
import { colors } from '@/foundation/colors';
import type { RefreshableProps } from './Refreshable.types';

/** Adds pull-to-refresh to a list. */
export function Refreshable({ isRefreshing, onRefresh, offset, children }: RefreshableProps) {
  // iOS takes the spinner's colour from `tintColor`, Android from `colors`.
  return children(
    <RefreshControl
      refreshing={isRefreshing}
      onRefresh={onRefresh}
      progressViewOffset={offset}
      tintColor={colors.$sunrise_orange}
      colors={[colors.$sunrise_orange]}
    />,
  );
}
