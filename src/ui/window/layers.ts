import { observable, runInAction } from 'mobx';
import { createContext, useContext, useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { tellOpened, tellWindowClosed } from '@/navigation/quickTaps';

/** A window, or the app itself: only that one has nothing below. Nothing is seen behind a whole one. */
export type Layer = { order: number; below?: Layer; isWhole?: boolean };

export const LayerContext = createContext<Layer | undefined>(undefined);
export const useLayer = () => useContext(LayerContext);

const open = observable.array<Layer>([], { deep: false });
let count = 0;

export function createLayer(below?: Layer, isWhole = false): Layer {
  count += 1;
  return { order: count, below, isWhole };
}

/** Answers the way to close it again. */
export function openLayer(layer: Layer): () => void {
  runInAction(() => open.push(layer));
  tellOpened();
  return () => {
    runInAction(() => open.remove(layer));
    tellWindowClosed();
  };
}

/** A layer that is open as long as the component is there. */
export function useNewLayer(isWhole?: boolean): Layer {
  const below = useLayer();
  // Numbered while drawing, from the outside in: effects run from the inside out.
  const [layer] = useState(() => createLayer(below, isWhole));
  useEffect(() => openLayer(layer), [layer]);
  return layer;
}

const isIn = (layer: Layer | undefined, other: Layer): boolean =>
  layer !== undefined && (layer === other || isIn(layer.below, other));

/** Whether an earlier window is still open that this one does not stand in: iOS then hides it. */
export function hasToWait(layer: Layer, system: string = Platform.OS): boolean {
  if (system !== 'ios') return false;
  return open.some(
    (other) => other.below && other.order < layer.order && !isIn(layer.below, other),
  );
}

/** Whether a window fills the screen above this one. */
export const isCovered = (layer?: Layer): boolean =>
  open.some((other) => other.isWhole && other.order > (layer?.order ?? 0) && !isIn(layer, other));

/** The topmost of those that can be seen. */
export function topLayer(system?: string): Layer | undefined {
  return open
    .filter((layer) => !hasToWait(layer, system))
    .reduce<Layer | undefined>(
      (top, layer) => (top && top.order > layer.order ? top : layer),
      undefined,
    );
}
