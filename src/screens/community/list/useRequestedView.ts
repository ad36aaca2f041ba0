import { useEffect } from 'react';
import { SCREEN_COMMUNITY } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';

/** Milliseconds before a requested map opens, so that the screen has finished rendering. */
const MAP_DELAY = 1_500;

type RequestedViewHandlers = {
  onRequest: (tabIndex: number, isMapRequested: boolean) => void;
  onOpenMap: () => void;
};

/**
 * Applies the tab and the map that the route parameters request, and resets the parameters so that
 * this happens once.
 */
export function useRequestedView(isMapPending: boolean, on: RequestedViewHandlers): void {
  const { CommunityStore, DataStore } = useStore();
  const [{ tabIndex = -1, isVisibleMapView }, setParams] = useScreenParams(SCREEN_COMMUNITY);
  const isMapRequested =
    isVisibleMapView ?? (DataStore.abTestType === 1 && CommunityStore.isVisibleMapViewHistory);
  const handleRequest = useEvent(on.onRequest);
  const openMap = useEvent(on.onOpenMap);
  useEffect(() => {
    if (tabIndex < 0 && !isMapRequested) return;
    handleRequest(tabIndex, isMapRequested);
    setParams({ tabIndex: -1, isVisibleMapView: false });
  }, [tabIndex, isMapRequested, setParams]);
  useEffect(() => {
    if (!isMapPending) return;
    const timer = setTimeout(openMap, MAP_DELAY);
    return () => clearTimeout(timer);
  }, [isMapPending]);
}
