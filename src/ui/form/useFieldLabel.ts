import { useState } from 'react';
import { labels } from '../basic/labels';

/** The accessibility label of a field. While a required field is empty, the label says so. */
export function useFieldLabel(name: string, isMissing = false, isAwaited = false): string {
  const [wasMissing, setWasMissing] = useState(isMissing);
  const isTold = isMissing || (isAwaited && wasMissing);
  if (isTold !== wasMissing) setWasMissing(isTold);
  return isTold ? labels.missing(name) : name;
}
