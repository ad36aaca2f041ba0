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
  const lastValue = useRef(value);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const reset = () => {
    clearTimeout(timer.current);
    pendingFlushes.delete(flush);
    pending.current = undefined;
    setTyped(undefined);
  };
  const flush = useEvent(() => {
    const text = pending.current;
    reset();
    if (text === undefined) return;
    lastValue.current = text;
    onChange(text);
  });
  // Flush when the field unmounts.
  useEffect(() => flush, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new value counts
  useLayoutEffect(() => {
    if (value === lastValue.current) return;
    // The text was changed from outside, which takes precedence.
    lastValue.current = value;
    reset();
  }, [value]);

  return {
    text: typed ?? value,
    type: (text: string) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(flush, PAUSE);
      pendingFlushes.add(flush);
      pending.current = text;
      setTyped(text);
    },
    flush,
  };
}
