/*
 * Moves the header in browsers: a listener on the offset turns each value into a distance and
 * writes that to the element's style, without React state.
 */
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { CollapsingViewProps } from './CollapsingView.types';
import { collapsedBy } from './headerOffsets';

/**
 * Sets the transform directly, since an animated view would re-render on every scroll event in
 * browsers.
 */
export function CollapsingView({ offset, travel, ...props }: CollapsingViewProps) {
  const view = useRef<View>(null);
  // Outlives the effect, so that after a change of `travel` the header is placed by the latest
  // scroll position.
  const last = useRef(0);
  useLayoutEffect(() => {
    const { style } = view.current as unknown as HTMLElement;
    let moved: number | undefined;
    const move = (value: number) => {
      last.current = value;
      const next = -collapsedBy(value, travel);
      if (next === moved) return;
      moved = next;
      style.transform = `translateY(${next}px)`;
    };
    // The listener hears only later changes, so the current position is applied first, before the
    // browser paints.
    move(last.current);
    const listener = offset.addListener(({ value }) => move(value));
    return () => offset.removeListener(listener);
  }, [offset, travel]);
  return <View ref={view} {...props} />;
}
