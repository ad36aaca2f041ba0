import { observable, runInAction } from 'mobx';
import { createContext, useContext, useLayoutEffect, useState } from 'react';
import { Platform } from 'react-native';
import { noteOpened, noteWindowClosed } from '../basic/doubleTapGuard';

/** A window, or the app itself, which has nothing below. A whole one hides everything below it. */
export type Layer = { order: number; below?: Layer; isWhole?: boolean };

export const LayerContext = createContext<Layer | undefined>(undefined);
export const useLayer = () => useContext(LayerContext);

const open = observable.array<Layer>([], { deep: false });
let count = 0;

export function createLayer(below?: Layer, isWhole = false): Layer {
  count += 1;
  return { order: count, below, isWhole };
}

/** Returns the function that closes it. */
export function openLayer(layer: Layer): () => void {
  runInAction(() => open.push(layer));
  noteOpened();
  return () => {
    runInAction(() => open.remove(layer));
    noteWindowClosed();
  };
}

/** A layer that is open while the component is mounted, unless `isOpen` is false. */
export function useNewLayer({ isWhole = false, isOpen = true } = {}): Layer {
  const below = useLayer();
  // Created during render, which runs from the outside in, unlike effects.
  const [layer] = useState(() => createLayer(below, isWhole));
  useLayoutEffect(() => (isOpen ? openLayer(layer) : undefined), [layer, isOpen]);
  return layer;
}

const isIn = (layer: Layer | undefined, other: Layer): boolean =>
  layer !== undefined && (layer === other || isIn(layer.below, other));

/**
 * Whether an earlier window is still open that doesn't contain this one: iOS would hide this one
 * then.
 */
export function hasToWait(layer: Layer, system: string = Platform.OS): boolean {
  if (system !== 'ios') return false;
  return open.some(
    (other) => other.below && other.order < layer.order && !isIn(layer.below, other),
  );
}

/** Whether a full-screen window is above this layer. */
export const isCovered = (layer?: Layer): boolean =>
  open.some((other) => other.isWhole && other.order > (layer?.order ?? 0) && !isIn(layer, other));

/** The topmost visible layer. */
export function topLayer(system?: string): Layer | undefined {
  return open
    .filter((layer) => !hasToWait(layer, system))
    .reduce<Layer | undefined>(
      (top, layer) => (top && top.order > layer.order ? top : layer),
      undefined,
    );
}
