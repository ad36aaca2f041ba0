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
  const [isPermissionDenied, setIsPermissionDenied] = useState(false);
  const [isPositionUnknown, setIsPositionUnknown] = useState(false);
  const [isLocating, setIsLocating] = useState(false);
  /**
   * The last request. It only counts as the current search once its first page has arrived, so that
   * a failed search can be submitted again.
   */
  const lastRequest = useRef({ keyword: '', isSearch: false });
  const onLoaded = useEvent(() => {
    const { keyword: searched, isSearch } = lastRequest.current;
    setKeyword(searched);
    if (isSearch) setHasSearched(true);
    if (searched) onKeyword?.(searched);
  });
  useEffect(
    () =>
      reaction(
        () => list.isLoaded,
        (isLoaded) => isLoaded && onLoaded(),
      ),
    [list],
  );
  /** Reset when the user types a name or leaves while the phone determines its position. */
  const isNearbyWanted = useRef(false);
  /** The text in the field isn't the current search: nearby areas were requested after it. */
  const isTextStale = useRef(false);
  const [emptied, setEmptied] = useState(0);
  useEffect(
    () => () => {
      isNearbyWanted.current = false;
      list.cancel();
    },
    [list],
  );

  const reportUnknownPosition = () => {
    setIsPositionUnknown(true);
    toast.show('notFoundMyLocation');
  };
  const searchNearby = async (isByUser: boolean) => {
    isNearbyWanted.current = true;
    if (isByUser) isTextStale.current = true;
    if (isLocating) return;
    // Remove the error of an earlier attempt.
    if (isByUser) toast.hideAll();
    setIsLocating(true);
    setIsPositionUnknown(false);
    await getCurrentGeoLocation(
      async ({ coords: { latitude, longitude } }) => {
        setIsLocating(false);
        if (!isNearbyWanted.current) return;
        const here = latitude && longitude && encryptedLocation({ la: latitude, lo: longitude });
        if (!here) return reportUnknownPosition();
        setKeyword('');
        if (isTextStale.current) setEmptied((count) => count + 1);
        lastRequest.current = { keyword: '', isSearch: isByUser };
        await list.load({
          ...here,
          ordering: 'distance',
          distance: isForCrews ? DataStore.crewLocationDistance : DataStore.locationDistance,
        });
      },
      (error) => {
        setIsLocating(false);
        if (!isNearbyWanted.current) return;
        if (error) return reportUnknownPosition();
        setIsPositionUnknown(true);
        setIsPermissionDenied(true);
      },
    );
  };

  const searchFor = async (text: string) => {
    isNearbyWanted.current = false;
    toast.hideAll();
    setIsPositionUnknown(false);
    lastRequest.current = { keyword: text, isSearch: true };
    await list.load({ search: text });
  };

  return {
    list,
    hasSearched,
    isPermissionDenied,
    isPositionUnknown,
    isLocating,
    isWaiting: isLocating || list.waitsFor === 'first',
    closePermissionAlert: () => setIsPermissionDenied(false),
    searchNearby,
    searchFor,
    /** Props of the search field. */
    field: {
      searchedKeyword: keyword,
      emptied,
      submitSearch: searchFor,
      onChangeText: () => {
        isTextStale.current = false;
      },
    },
    clearKeyword: () => setKeyword(''),
    /** Resets the search. */
    clear: () => {
      isNearbyWanted.current = false;
      list.clear();
      setKeyword('');
      setHasSearched(false);
    },
  };
}
export type AreaSearch = ReturnType<typeof useAreaSearch>;
