import { useLayoutEffect, useState } from 'react';
import { noteOpened } from '@/navigation/doubleTapGuard';

const leavingStyle = { opacity: 0.4 };

/**
 * For a row that a press takes away without a question, once the service has answered. It pales at
 * once, and a tap too many doesn't take the next row, too, which lies under the finger then.
 * `takeAway` tells of its own failures.
 */
export function useLeaving(takeAway: () => Promise<void>) {
  const [isLeaving, setIsLeaving] = useState(false);
  useLayoutEffect(() => (isLeaving ? noteOpened : undefined), [isLeaving]);
  const leave = async () => {
    if (isLeaving) return;
    setIsLeaving(true);
    await takeAway();
    setIsLeaving(false);
  };
  return { leave, leavingStyle: isLeaving && leavingStyle };
}
