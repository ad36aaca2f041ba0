import { useFocusEffect } from '@react-navigation/native';
import { observable, runInAction } from 'mobx';
import { useCallback, useEffect } from 'react';
import { type Layer, useLayer } from '../window/layers';

type Bar = { height: number; layer?: Layer; isAboveKeyboard: boolean };

const shown = observable.array<Bar>([], { deep: false });

/**
 * Registers a bar at the foot of a screen, above the safe area: toasts appear above it while it is
 * visible. The keyboard covers the bar, unless `isAboveKeyboard`.
 */
export function useBarBelowToasts(height: number, isAboveKeyboard = false): void {
  useFocusEffect(useShownBar(height, isAboveKeyboard));
}

/** The same for the foot of a window, which is visible as long as it is mounted. */
export function useFootBelowToasts(height: number, isAboveKeyboard = true): void {
  const show = useShownBar(height, isAboveKeyboard);
  useEffect(show, [show]);
}

/** Returns an effect that registers the bar until its cleanup. */
function useShownBar(height: number, isAboveKeyboard: boolean) {
  const layer = useLayer();
  return useCallback(() => {
    if (height <= 0) return;
    const bar = { height, layer, isAboveKeyboard };
    runInAction(() => shown.push(bar));
    return () => {
      runInAction(() => shown.remove(bar));
    };
  }, [height, layer, isAboveKeyboard]);
}

/** The height of a window's highest visible bar. */
export const barHeight = (layer: Layer | undefined, hasKeyboard: boolean) =>
  Math.max(
    0,
    ...shown
      .filter((bar) => bar.layer === layer && (bar.isAboveKeyboard || !hasKeyboard))
      .map(({ height }) => height),
  );
