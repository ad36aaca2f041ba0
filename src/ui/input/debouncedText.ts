import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useEvent } from '@/foundation/useEvent';

/** The debounce in milliseconds. */
const PAUSE = 100;

/** Flush functions of fields whose last letters are still debounced. */
const pendingFlushes = new Set<() => void>();

/** Flushes all debounced text; called before anything is pressed. Returns whether there was any. */
export function flushTyped(): boolean {
  const hadPending = pendingFlushes.size > 0;
  for (const flush of pendingFlushes) flush();
  return hadPending;
}

/**
 * Debounces the text of a form field: letters show at once, while the form, which is slower to
 * render, is updated when typing pauses, the field loses focus or something is pressed.
 */
export function useDebouncedText(value: string, onChange: (text: string) => void) {
  const [typed, setTyped] = useState<string>();
  const pending = useRef<string>(undefined);
  const isFlushed = useRef(false);
  const lastValue = useRef(value);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const forget = () => {
    clearTimeout(timer.current);
    pendingFlushes.delete(flush);
    pending.current = undefined;
  };
  const flush = useEvent(() => {
    clearTimeout(timer.current);
    const text = pending.current;
    if (text === undefined) return;
    lastValue.current = text;
    isFlushed.current = true;
    setTyped(undefined);
    onChange(text);
  });
  // Only now has the form been rendered with the text: until then, whatever is pressed flushes it
  // again.
  useLayoutEffect(() => {
    if (isFlushed.current && typed === undefined) forget();
  });
  // Flush when the field unmounts.
  useEffect(
    () => () => {
      flush();
      pendingFlushes.delete(flush);
    },
    [],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new value counts
  useLayoutEffect(() => {
    if (value === lastValue.current) return;
    // The text was changed from outside, which takes precedence.
    lastValue.current = value;
    forget();
    setTyped(undefined);
  }, [value]);

  return {
    text: typed ?? value,
    type: (text: string) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(flush, PAUSE);
      pendingFlushes.add(flush);
      pending.current = text;
      isFlushed.current = false;
      setTyped(text);
    },
    flush,
  };
}
