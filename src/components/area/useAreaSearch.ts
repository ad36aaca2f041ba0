import { reaction } from 'mobx';
import { useEffect, useRef, useState } from 'react';
import { getArea } from '@/api/configuration';
import { encryptedLocation } from '@/foundation/location';
import { getCurrentGeoLocation } from '@/foundation/position';
import { useEvent } from '@/foundation/useEvent';
import type { Area } from '@/records';
import { useStore } from '@/stores/root';
import { PagedList } from '@/stores/usePagedList';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

type Options = {
  /** Crews have a search radius of their own. */
  isForCrews?: boolean;
  /** Called with every searched name. */
  onKeyword?: (keyword: string) => void;
};

/** Areas near the phone, or found by name. */
export function useAreaSearch({ isForCrews = false, onKeyword }: Options = {}) {
  const { DataStore } = useStore();
  const toast = useToast();
  const [list] = useState(
    () =>
      new PagedList<Area>({
        name: 'getArea',
        read: getArea,
        onFailure: (error) => failureToast(toast, error),
      }),
  );
  const [keyword, setKeyword] = useState('');
  /** The list shows the results of a search, not nearby areas. */
  const [hasSearched, setHasSearched] = useState(false);
  const [isRefused, setIsRefused] = useState(false);
  const [isHereUnknown, setIsHereUnknown] = useState(false);
  const [isLocating, setIsLocating] = useState(false);
  /** Set once the first page has arrived, so that a failed search can be repeated. */
  const asked = useRef({ keyword: '', isSearch: false });
  const take = useEvent(() => {
    const { keyword: found, isSearch } = asked.current;
    setKeyword(found);
    if (isSearch) setHasSearched(true);
    if (found) onKeyword?.(found);
  });
  useEffect(
    () =>
      reaction(
        () => list.isLoaded,
        (isLoaded) => isLoaded && take(),
      ),
    [list],
  );
  /** Reset when the user types a name or leaves while the phone determines its position. */
  const isHereWanted = useRef(false);
  /** The text in the field isn't the current search: nearby areas were requested after it. */
  const isWordLeft = useRef(false);
  const [emptied, setEmptied] = useState(0);
  useEffect(
    () => () => {
      isHereWanted.current = false;
      list.cancel();
    },
    [list],
  );

  const tellNowhere = () => {
    setIsHereUnknown(true);
    toast.show('notFoundMyLocation');
  };
  const searchHere = async (isAsked: boolean) => {
    isHereWanted.current = true;
    if (isAsked) isWordLeft.current = true;
    if (isLocating) return;
    // Remove the error of an earlier attempt.
    if (isAsked) toast.hideAll();
    setIsLocating(true);
    setIsHereUnknown(false);
    await getCurrentGeoLocation(
      async ({ coords: { latitude, longitude } }) => {
        setIsLocating(false);
        if (!isHereWanted.current) return;
        const here = latitude && longitude && encryptedLocation({ la: latitude, lo: longitude });
        if (!here) return tellNowhere();
        setKeyword('');
        if (isWordLeft.current) setEmptied((count) => count + 1);
        asked.current = { keyword: '', isSearch: isAsked };
        await list.load({
          ...here,
          ordering: 'distance',
          distance: isForCrews ? DataStore.crewLocationDistance : DataStore.locationDistance,
        });
      },
      (error) => {
        setIsLocating(false);
        if (!isHereWanted.current) return;
        if (error) return tellNowhere();
        setIsHereUnknown(true);
        setIsRefused(true);
      },
    );
  };

  const searchFor = async (text: string) => {
    isHereWanted.current = false;
    toast.hideAll();
    setIsHereUnknown(false);
    asked.current = { keyword: text, isSearch: true };
    await list.load({ search: text });
  };

  return {
    list,
    hasSearched,
    isRefused,
    isHereUnknown,
    isLocating,
    isWaiting: isLocating || list.waitsFor === 'first',
    closeRefusal: () => setIsRefused(false),
    searchHere,
    searchFor,
    /** Props of the search field. */
    field: {
      searchedKeyword: keyword,
      emptied,
      submitSearch: searchFor,
      onChangeText: () => {
        isWordLeft.current = false;
      },
    },
    clearKeyword: () => setKeyword(''),
    /** Resets the search. */
    clear: () => {
      isHereWanted.current = false;
      list.clear();
      setKeyword('');
      setHasSearched(false);
    },
  };
}
export type AreaSearch = ReturnType<typeof useAreaSearch>;
