import { useLayoutEffect, useState } from 'react';
import { noteOpened } from '../basic/doubleTapGuard';

const removingStyle = { opacity: 0.4 };

/**
 * For a row that is removed without confirmation, once the service has answered. It fades at once,
 * and a second quick tap doesn't hit the next row, which moves up. `remove` reports its own
 * failures.
 */
export function useRowRemoval(remove: () => Promise<void>) {
  const [isRemoving, setIsRemoving] = useState(false);
  useLayoutEffect(() => (isRemoving ? noteOpened : undefined), [isRemoving]);
  const removeRow = async () => {
    if (isRemoving) return;
    setIsRemoving(true);
    await remove();
    setIsRemoving(false);
  };
  return { removeRow, removingStyle: isRemoving && removingStyle };
}
