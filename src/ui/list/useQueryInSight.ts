import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import type { Query } from '@/stores/paged';

/**
 * For `usePagedList`: a query that changes while the screen is hidden waits until it is seen, and one
 * of several tabs side by side until its turn.
 */
export function useQueryInSight(query: Query | null, hasTurn = true): Query | null {
  const isFocused = useIsFocused();
  const [seen, setSeen] = useState<Query | null>(null);
  if (isFocused && hasTurn && JSON.stringify(query) !== JSON.stringify(seen)) setSeen(query);
  return seen;
}
