import type { ReactElement, ReactNode } from 'react';
import type { RefreshControlProps } from 'react-native';

export type RefreshableProps = {
  isRefreshing: boolean;
  onRefresh: () => void;
  /** Where the indicator stands, below what lies over the list. */
  offset?: number;
  /** Draws the list with the control that it is given. */
  children: (refreshControl: ReactElement<RefreshControlProps> | undefined) => ReactNode;
};
