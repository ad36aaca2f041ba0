import { useMemo } from 'react';
import type { Query } from '@/stores/paged';
import { useValueWhenFocused } from './useValueWhenFocused';

/**
 * For `usePagedList`: a changed query is held back while the screen is hidden, or while another tab
 * of it is selected.
 */
export function useQueryWhenFocused(query: Query | null, hasTurn = true): Query | null {
  const text = useValueWhenFocused(JSON.stringify(query), 'null', hasTurn);
  return useMemo(() => JSON.parse(text), [text]);
}
