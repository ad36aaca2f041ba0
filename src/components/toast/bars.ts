import { useIsFocused } from '@react-navigation/native';
import { observable, runInAction } from 'mobx';
import { useEffect } from 'react';
import { type Layer, useLayer } from '../window/layers';

type Bar = { height: number; layer?: Layer; isAboveKeyboard: boolean };

const shown = observable.array<Bar>([], { deep: false });

/**
 * A bar at the foot of a screen, on the safe area: toasts stand above it as long as it is seen. The
 * keyboard covers it, unless it moves up.
 */
export function useBarBelowToasts(height: number, isAboveKeyboard = false): void {
  const layer = useLayer();
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused || height <= 0) return;
    const bar = { height, layer, isAboveKeyboard };
    runInAction(() => shown.push(bar));
    return () => {
      runInAction(() => shown.remove(bar));
    };
  }, [isFocused, height, layer, isAboveKeyboard]);
}

/** How high the bars of a window are that can be seen. */
export const barHeight = (layer: Layer | undefined, hasKeyboard: boolean) =>
  Math.max(
    0,
    ...shown
      .filter((bar) => bar.layer === layer && (bar.isAboveKeyboard || !hasKeyboard))
      .map(({ height }) => height),
  );
