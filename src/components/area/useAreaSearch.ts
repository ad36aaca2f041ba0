import { useEffect, useRef, useState } from 'react';
import { getArea } from '@/api/configuration';
import { errorStatus } from '@/api/errors';
import type { Area } from '@/api/types';
import { getCurrentGeoLocation } from '@/foundation/device';
import { encryptedLocation } from '@/foundation/location';
import { useStore } from '@/stores/root';
import { PagedList } from '@/stores/usePagedList';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';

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
        onFailure: (error) => errorStatus(error) && failureToast(toast, error),
      }),
  );
  const [keyword, setKeyword] = useState('');
  /** The user has looked for something, so that these are results and not what lies near. */
  const [hasSearched, setHasSearched] = useState(false);
  const [isRefused, setIsRefused] = useState(false);
  const [isHereUnknown, setIsHereUnknown] = useState(false);
  const [isLocating, setIsLocating] = useState(false);
  /** Not by whoever has typed a name or left while the phone looked for its place. */
  const isHereWanted = useRef(false);
  useEffect(
    () => () => {
      isHereWanted.current = false;
      list.cancel();
    },
    [list],
  );

  const searchHere = async (isAsked: boolean) => {
    isHereWanted.current = true;
    if (isLocating) return;
    setIsLocating(true);
    setIsHereUnknown(false);
    await getCurrentGeoLocation(
      async ({ coords: { latitude, longitude } }) => {
        setIsLocating(false);
        if (!isHereWanted.current) return;
        const here = latitude && longitude && encryptedLocation({ la: latitude, lo: longitude });
        if (!here) {
          setIsHereUnknown(true);
          toast.hideAll();
          return toast.show('notFoundMyLocation');
        }
        setKeyword('');
        const isThere = await list.load({
          ...here,
          ordering: 'distance',
          distance: isForCrews ? DataStore.crewLocationDistance : DataStore.locationDistance,
        });
        if (isThere && isAsked) setHasSearched(true);
      },
      (error) => {
        setIsLocating(false);
        if (!isHereWanted.current) return;
        setIsHereUnknown(true);
        if (!error) setIsRefused(true);
      },
    );
  };

  return {
    list,
    keyword,
    hasSearched,
    isRefused,
    isHereUnknown,
    isLocating,
    closeRefusal: () => setIsRefused(false),
    searchHere,
    /** The keyword is in force once its results are there, so that a failed search can be repeated. */
    searchFor: async (text: string) => {
      if (!text || text === keyword) return;
      isHereWanted.current = false;
      setIsHereUnknown(false);
      if (!(await list.load({ search: text }))) return;
      setKeyword(text);
      setHasSearched(true);
      onKeyword?.(text);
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
