import { useIsFocused } from '@react-navigation/native';
import { observable, runInAction } from 'mobx';
import { useEffect } from 'react';
import { type Layer, useLayer } from '../window/layers';

type Bar = { height: number; layer?: Layer };

const shown = observable.array<Bar>([], { deep: false });

/** A bar at the foot of a screen, on the safe area: toasts stand above it as long as it is seen. */
export function useBarBelowToasts(height: number): void {
  const layer = useLayer();
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused || height <= 0) return;
    const bar = { height, layer };
    runInAction(() => shown.push(bar));
    return () => {
      runInAction(() => shown.remove(bar));
    };
  }, [isFocused, height, layer]);
}

/** How high the bars of a window are. */
export const barHeight = (layer?: Layer) =>
  Math.max(0, ...shown.filter((bar) => bar.layer === layer).map(({ height }) => height));
