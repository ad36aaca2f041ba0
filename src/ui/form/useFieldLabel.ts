import { useState } from 'react';
import { labels } from '../basic/labels';

/**
 * The accessibility label of a field. A field marked as missing says so, and still does when the
 * focus has removed the mark, until something is typed.
 */
export function useFieldLabel(name: string, isMissing = false, isEmptyInFocus = false): string {
  const [wasMissing, setWasMissing] = useState(isMissing);
  const saysMissing = isMissing || (isEmptyInFocus && wasMissing);
  if (saysMissing !== wasMissing) setWasMissing(saysMissing);
  return saysMissing ? labels.missing(name) : name;
}
