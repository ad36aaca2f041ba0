import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { getCurrentGeoLocation } from '@/foundation/position';
import { useEvent } from '@/foundation/useEvent';
import type { Point } from '@/ui/map/map.types';

/** Milliseconds, so that the map appears before the permission dialog. */
const DELAY = 500;

/**
 * The phone's position, updated whenever the map is shown. `onFirst` is called after the first
 * attempt, even if it has failed.
 */
export function usePosition(isMapShown: boolean, onFirst: (position?: Point) => void) {
  const [position, setPosition] = useState<Point>();
  const isInSight = useIsFocused() && isMapShown;
  const tries = useRef({ isFirst: true, isUnderWay: false });

  const find = useEvent(() => {
    const { isFirst, isUnderWay } = tries.current;
    if (isUnderWay) return;
    tries.current = { isFirst: false, isUnderWay: true };
    const end = (found?: Point) => {
      tries.current.isUnderWay = false;
      if (found) setPosition(found);
      if (isFirst) reportFirst(found);
    };
    getCurrentGeoLocation(
      ({ coords: { latitude, longitude } }) => end({ latitude, longitude }),
      () => end(),
    );
  });
  const reportFirst = useEvent(onFirst);
  useEffect(() => {
    if (!isInSight) return;
    const timer = setTimeout(find, DELAY);
    return () => clearTimeout(timer);
  }, [isInSight]);
  return position;
}
