import { useEffect } from 'react';
import { SCREEN_COMMUNITY } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';

/** Milliseconds before a requested map opens, so that the screen has finished rendering. */
const MAP_DELAY = 1_500;

type AskedOnce = {
  onAsked: (tabIndex: number, isMapWanted: boolean) => void;
  onMapDue: () => void;
};

/**
 * Applies the tab and the map that the route parameters request, and resets the parameters so that
 * this happens once.
 */
export function useAskedOnce(isMapDue: boolean, on: AskedOnce): void {
  const { CommunityStore, DataStore } = useStore();
  const [{ tabIndex = -1, isVisibleMapView }, setParams] = useScreenParams(SCREEN_COMMUNITY);
  const isMapWanted =
    isVisibleMapView ?? (DataStore.abTestType === 1 && CommunityStore.isVisibleMapViewHistory);
  const tellAsked = useEvent(on.onAsked);
  const tellMapDue = useEvent(on.onMapDue);
  useEffect(() => {
    if (tabIndex < 0 && !isMapWanted) return;
    tellAsked(tabIndex, isMapWanted);
    setParams({ tabIndex: -1, isVisibleMapView: false });
  }, [tabIndex, isMapWanted, setParams]);
  useEffect(() => {
    if (!isMapDue) return;
    const timer = setTimeout(tellMapDue, MAP_DELAY);
    return () => clearTimeout(timer);
  }, [isMapDue]);
}
