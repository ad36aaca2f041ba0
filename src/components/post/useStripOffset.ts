import { useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** How long the strip has to stand still before a video begins. */
const REST = 100;

/** Where the strip stands, once it does, and how far somebody has seen it. */
export function useStripOffset(width: number) {
  const [offset, setOffset] = useState(0);
  const [screens, setScreens] = useState(1);
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(resting.current), []);
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { x } = nativeEvent.contentOffset;
    setScreens((last) => Math.max(last, Math.ceil(x / width) + 1));
    clearTimeout(resting.current);
    resting.current = setTimeout(() => setOffset(x), REST);
  };
  /** The Tab key goes on to what is drawn. */
  const reachAll = () => setScreens(Number.POSITIVE_INFINITY);
  return { offset, seen: screens * width, follow, reachAll };
}
