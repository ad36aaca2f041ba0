import { useState } from 'react';
import { labels } from '../basic/labels';

/**
 * What a screen reader says for a field. One that is missing says so, also to whoever has come to fill it
 * and has typed nothing yet.
 */
export function useFieldLabel(name: string, isMissing = false, isAwaited = false): string {
  const [wasMissing, setWasMissing] = useState(isMissing);
  const isTold = isMissing || (isAwaited && wasMissing);
  if (isTold !== wasMissing) setWasMissing(isTold);
  return isTold ? labels.missing(name) : name;
}
