import { useMemo } from 'react';
import type { Query } from '@/stores/paged';
import { useValueWhenFocused } from './useValueWhenFocused';

/**
 * For `usePagedList`: a query that changes while the screen is hidden waits until it is seen, and one
 * of several tabs side by side until its turn.
 */
export function useQueryWhenFocused(query: Query | null, hasTurn = true): Query | null {
  const text = useValueWhenFocused(JSON.stringify(query), 'null', hasTurn);
  return useMemo(() => JSON.parse(text), [text]);
}
