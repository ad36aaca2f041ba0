import type { ReactElement, ReactNode } from 'react';
import type { RefreshControlProps } from 'react-native';

export type RefreshableProps = {
  isRefreshing: boolean;
  onRefresh: () => void;
  /** Top position of the indicator, below any bars over the list. */
  offset?: number;
  /** Renders the list with the given refresh control. Browsers have none. */
  children: (refreshControl: ReactElement<RefreshControlProps> | undefined) => ReactNode;
};
