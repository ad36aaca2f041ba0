import { RefreshControl } from 'react-native';
import { colors } from '@/foundation/colors';
import type { RefreshableProps } from './Refreshable.types';

/** A list that loads anew when it is pulled down. */
export function Refreshable({ isRefreshing, onRefresh, offset, children }: RefreshableProps) {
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
