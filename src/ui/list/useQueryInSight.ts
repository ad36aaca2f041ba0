import { useMemo } from 'react';
import type { Query } from '@/stores/paged';
import { useInSight } from './useInSight';

/**
 * For `usePagedList`: a query that changes while the screen is hidden waits until it is seen, and one
 * of several tabs side by side until its turn.
 */
export function useQueryInSight(query: Query | null, hasTurn = true): Query | null {
  const text = useInSight(JSON.stringify(query), 'null', hasTurn);
  return useMemo(() => JSON.parse(text), [text]);
}
