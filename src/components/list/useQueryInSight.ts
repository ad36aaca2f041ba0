import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import type { Query } from '@/stores/paged';

/** For `usePagedList`: a query that changes while the screen is hidden waits until it is seen. */
export function useQueryInSight(query: Query | null): Query | null {
  const isFocused = useIsFocused();
  const [seen, setSeen] = useState<Query | null>(null);
  if (isFocused && JSON.stringify(query) !== JSON.stringify(seen)) setSeen(query);
  return seen;
}
