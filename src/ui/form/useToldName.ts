import { useState } from 'react';
import { labels } from '../basic/labels';

/**
 * What a screen reader says for a field. One that is missing says so, also while somebody is in it who
 * has come to fill it.
 */
export function useToldName(name: string, isMissing = false, isFocused = false): string {
  const [wasMissing, setWasMissing] = useState(isMissing);
  const isTold = isMissing || (isFocused && wasMissing);
  if (isTold !== wasMissing) setWasMissing(isTold);
  return isTold ? labels.missing(name) : name;
}
