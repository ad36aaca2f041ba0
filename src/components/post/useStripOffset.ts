import { useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Milliseconds without scrolling before a video starts. */
const RESTING_TIME = 100;

/**
 * For a strip of photos and videos: its scroll position once it rests, and how much of it to mount,
 * which is what has been visible so far.
 */
export function useStripOffset(width: number) {
  const [offset, setOffset] = useState(0);
  const [seenPages, setSeenPages] = useState(1);
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(resting.current), []);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { x } = nativeEvent.contentOffset;
    setSeenPages((last) => Math.max(last, Math.ceil(x / width) + 1));
    clearTimeout(resting.current);
    resting.current = setTimeout(() => setOffset(x), RESTING_TIME);
  };
  /** The Tab key can only reach what is mounted. */
  const mountAll = () => setSeenPages(Number.POSITIVE_INFINITY);
  return { offset, mountedWidth: seenPages * width, onScroll, mountAll };
}
