import { useMemo } from 'react';
import type { Query } from '@/stores/paged';
import { useValueWhenFocused } from './useValueWhenFocused';

/**
 * For `usePagedList`: a changed query is held back while the screen is hidden, or while another of
 * its tabs is selected.
 */
export function useQueryWhenFocused(query: Query | null, isCurrentTab = true): Query | null {
  const text = useValueWhenFocused(JSON.stringify(query), 'null', isCurrentTab);
  return useMemo(() => JSON.parse(text), [text]);
}
