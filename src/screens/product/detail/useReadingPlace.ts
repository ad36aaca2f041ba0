import { type RefObject, useLayoutEffect, useRef } from 'react';
import { type FlatList, type NativeScrollEvent, Platform, type View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import type { ContentImageRow, ContentImages } from './useContentImages';

/**
 * Keeps what somebody reads in the unfolded pictures, or below them, in place when a foldable phone
 * is opened or closed.
 */
export function useReadingPlace(
  list: RefObject<FlatList<ContentImageRow> | null>,
  width: number,
  { isFolded, height }: ContentImages,
) {
  /** The content above the pictures. */
  const head = useRef<View>(null);
  const measureHead = () => head.current?.getBoundingClientRect().height ?? 0;
  /** How far the list is scrolled beyond the top of the pictures, and their width then. */
  const place = useRef({ distance: 0, width });

  const notePlace = ({ contentOffset, layoutMeasurement }: NativeScrollEvent) => {
    // The list has its new width, and may scroll, before the pictures have theirs. Otherwise the two
    // only differ by rounding: to pixels on Android, and by up to three points in a zoomed Safari.
    if (Math.abs(layoutMeasurement.width - width) < 5)
      place.current = { distance: contentOffset.y - measureHead(), width };
  };
  const keepPlace = useEvent(() => {
    const { distance } = place.current;
    if (isFolded || distance <= 0) return;
    const growth = width / place.current.width;
    // The height of the pictures above the top of the window. Only they have grown, not the texts and
    // products that follow them.
    const inPictures = Math.min(distance * growth, height);
    const beyond = distance + inPictures - inPictures / growth;
    const scroll = () =>
      list.current?.scrollToOffset({ offset: measureHead() + beyond, animated: false });
    scroll();
    if (Platform.OS !== 'android') return;
    // Android scrolls before it draws the new heights (`dispatchMountItems` in
    // MountItemDispatcher.kt), so the list may still be too short. The texts above the pictures get
    // their new width only after that (`onLayout` in react-native-screens' Screen.kt).
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(scroll);
    });
    // The width may change again before.
    return () => cancelAnimationFrame(frame);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new width moves the pictures
  useLayoutEffect(keepPlace, [width]);
  return { head, notePlace };
}
