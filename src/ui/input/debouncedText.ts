import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useEvent } from '@/foundation/useEvent';

/** The debounce in milliseconds. */
const PAUSE = 100;

/** Flush functions of fields whose last letters are still debounced. */
const ahead = new Set<() => void>();

/** Flushes all debounced text; called before anything is pressed. Returns whether there was any. */
export function flushTyped(): boolean {
  const isNews = ahead.size > 0;
  for (const tell of ahead) tell();
  return isNews;
}

/**
 * Debounces the text of a form field: letters show at once, while the form, which is slower to
 * render, is updated when typing pauses, the field loses focus or something is pressed.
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
  // Flush when the field unmounts.
  useEffect(() => tell, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new value counts
  useLayoutEffect(() => {
    if (value === told.current) return;
    // The text was changed from outside, which takes precedence.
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
