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
  /** Crews look around as far as their own setting says. */
  isForCrews?: boolean;
  /** Gets each name that was searched for. */
  onKeyword?: (keyword: string) => void;
};

/** Areas near the phone, or by name. */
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
  /** The user has looked for something, so that these are results and not what lies near. */
  const [hasSearched, setHasSearched] = useState(false);
  const [isRefused, setIsRefused] = useState(false);
  const [isHereUnknown, setIsHereUnknown] = useState(false);
  const [isLocating, setIsLocating] = useState(false);
  /** In force once its first page is there, so that a failed search can be tried again. */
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
  /** Not by whoever has typed a name or left while the phone looked for its place. */
  const isHereWanted = useRef(false);
  /** What stands in the field was left for the places around; nothing was typed since. */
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
    // What the last try has said must not stand over this one's success.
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
    /** What the field for a name needs. */
    field: {
      searchedKeyword: keyword,
      emptied,
      submitSearch: searchFor,
      onChangeText: () => {
        isWordLeft.current = false;
      },
    },
    clearKeyword: () => setKeyword(''),
    /** As if nothing had been looked for yet. */
    clear: () => {
      isHereWanted.current = false;
      list.clear();
      setKeyword('');
      setHasSearched(false);
    },
  };
}
export type AreaSearch = ReturnType<typeof useAreaSearch>;
