import { useEffect, useRef, useState } from 'react';
import { errorStatus } from '@/api/errors';
import { getSearchesLocations } from '@/api/search';
import type { Place } from '@/api/types';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import { TIMEOUT_AUTO_SUBMIT_COUNT } from '@/foundation/config';
import { PagedList } from '@/stores/usePagedList';

const PLACES_PER_PAGE = 15;

/** Places by what is typed, asked for as soon as the text stands still. */
export function usePlaceSearch() {
  const toast = useToast();
  const [list] = useState(
    () =>
      new PagedList<Place>({
        name: 'getSearchesLocations',
        read: getSearchesLocations,
        onFailure: (error) => errorStatus(error) && failureToast(toast, error),
      }),
  );
  /** An answer has come since the field was empty. */
  const [hasSearched, setHasSearched] = useState(false);
  const typed = useRef('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      list.cancel();
    },
    [list],
  );

  const search = async (text: string) => {
    await list.load({ keyword: text, page_size: PLACES_PER_PAGE });
    if (text === typed.current) setHasSearched(true);
  };
  const type = (text: string) => {
    // Keyboards may report a composed syllable twice.
    if (text === typed.current) return;
    typed.current = text;
    clearTimeout(timer.current);
    list.cancel();
    if (text) timer.current = setTimeout(search, TIMEOUT_AUTO_SUBMIT_COUNT, text);
    else {
      list.clear();
      setHasSearched(false);
    }
  };
  return { list, hasSearched, type };
}
