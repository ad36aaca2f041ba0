import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useEvent } from '@/foundation/useEvent';

/** Milliseconds from a letter until its form hears of it, when no other letter comes. */
const PAUSE = 100;

/** Fields whose forms have not heard of the last letters yet. */
const ahead = new Set<() => void>();

/** Forms hear of every letter before anything is pressed. Says whether there was one. */
export function flushTyped(): boolean {
  const isNews = ahead.size > 0;
  for (const tell of ahead) tell();
  return isNews;
}

/**
 * The text of a field that is ahead of its form: a letter shows at once, and the form, which takes
 * longer to draw, hears of it when the fingers rest, the field is left or something is pressed.
 */
export function useDebouncedText(value: string, onChange: (text: string) => void) {
  const [typed, setTyped] = useState<string>();
  const untold = useRef<string>(undefined);
  const told = useRef(value);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const forget = () => {
    clearTimeout(timer.current);
    ahead.delete(tell);
    untold.current = undefined;
    setTyped(undefined);
  };
  const tell = useEvent(() => {
    const text = untold.current;
    forget();
    if (text === undefined) return;
    told.current = text;
    onChange(text);
  });
  // Going away, the field takes nothing along.
  useEffect(() => tell, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new value counts
  useLayoutEffect(() => {
    if (value === told.current) return;
    // Something else has changed the text, and that holds.
    told.current = value;
    forget();
  }, [value]);

  return {
    text: typed ?? value,
    type: (text: string) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(tell, PAUSE);
      ahead.add(tell);
      untold.current = text;
      setTyped(text);
    },
    tell,
  };
}
