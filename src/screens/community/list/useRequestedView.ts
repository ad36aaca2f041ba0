import { useEffect, useState } from 'react';
import { SCREEN_COMMUNITY } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { useParamsOnce } from '@/navigation/useParamsOnce';
import { useStore } from '@/stores/root';

/** Milliseconds before a requested map opens, so that the screen has finished rendering. */
const MAP_DELAY = 1_500;

type RequestedViewHandlers = {
  onRequest: (tabIndex: number, isMapRequested: boolean) => void;
  onOpenMap: () => void;
};

/**
 * Applies the tab and the map that a link or another screen requests. The map also opens if it was
 * open at the last visit.
 */
export function useRequestedView(isMapPending: boolean, on: RequestedViewHandlers): void {
  const { CommunityStore, DataStore } = useStore();
  const [wasMapOpen] = useState(
    DataStore.abTestType === 1 && CommunityStore.isVisibleMapViewHistory,
  );
  const handleRequest = useEvent(on.onRequest);
  const openMap = useEvent(on.onOpenMap);
  useEffect(() => {
    if (wasMapOpen) handleRequest(-1, true);
  }, [wasMapOpen]);
  useParamsOnce(SCREEN_COMMUNITY, ['tabIndex', 'isVisibleMapView'], (passed) =>
    on.onRequest(passed.tabIndex ?? -1, passed.isVisibleMapView ?? false),
  );
  useEffect(() => {
    if (!isMapPending) return;
    const timer = setTimeout(openMap, MAP_DELAY);
    return () => clearTimeout(timer);
  }, [isMapPending]);
}
