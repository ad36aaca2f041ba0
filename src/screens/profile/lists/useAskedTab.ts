import { useState } from 'react';

/** The open tab. Whoever comes back to the screen may ask for another one. */
export function useAskedTab(asked = 0) {
  const [tab, setTab] = useState(asked);
  const [last, setLast] = useState(asked);
  if (asked !== last) {
    setLast(asked);
    setTab(asked);
  }
  return [tab, setTab] as const;
}
