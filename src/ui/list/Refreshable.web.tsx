import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { Loader } from '../basic/Loader';
import type { RefreshableProps } from './Refreshable.types';

/** A pull of this many points triggers a refresh. */
const REFRESH_DISTANCE = 80;
/** Scrolling back often ends a point or two below the top. */
const NEAR_TOP = 2;

/** Whether every scrolled element between the touched one and the list's frame is at its top. */
function isAtTop(touched: EventTarget | null, frame: HTMLElement): boolean {
  let element = touched instanceof Element ? touched : null;
  while (element && element !== frame) {
    if (element.scrollTop > NEAR_TOP) return false;
    element = element.parentElement;
  }
  return true;
}

/** Browsers have no refresh control, so the pull is measured here, and a loader is shown. */
export function Refreshable({ isRefreshing, onRefresh, offset = 0, children }: RefreshableProps) {
  const frame = useRef<View>(null);
  const [pull, setPull] = useState(0);
  const refresh = useEvent(onRefresh);

  useEffect(() => {
    const element = frame.current as unknown as HTMLElement;
    let start: number | undefined;
    let distance = 0;
    const begin = (event: TouchEvent) => {
      start = isAtTop(event.target, element) ? event.touches[0]?.clientY : undefined;
    };
    const move = (event: TouchEvent) => {
      if (start === undefined) return;
      distance = Math.max(0, (event.touches[0]?.clientY ?? start) - start);
      setPull(Math.min(distance, REFRESH_DISTANCE));
    };
    const end = () => {
      if (distance >= REFRESH_DISTANCE) refresh();
      start = undefined;
      distance = 0;
      setPull(0);
    };
    const passive = { passive: true };
    element.addEventListener('touchstart', begin, passive);
    element.addEventListener('touchmove', move, passive);
    element.addEventListener('touchend', end);
    element.addEventListener('touchcancel', end);
    return () => {
      element.removeEventListener('touchstart', begin);
      element.removeEventListener('touchmove', move);
      element.removeEventListener('touchend', end);
      element.removeEventListener('touchcancel', end);
    };
  }, []);

  const isShown = isRefreshing || pull > 0;
  return (
    <View ref={frame} style={{ flex: 1 }}>
      {children(undefined)}
      {isShown && (
        <View
          accessibilityRole="progressbar"
          pointerEvents="none"
          style={[
            styles.indicator,
            { top: offset + 8, opacity: isRefreshing ? 1 : pull / REFRESH_DISTANCE },
          ]}
        >
          <Loader />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  indicator: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
});
