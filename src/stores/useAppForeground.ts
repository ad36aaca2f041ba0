import { reaction } from 'mobx';
import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from './root';

/** Acts whenever the user comes back to the app from another one. */
export function useAppForeground(act: () => void): void {
  const { DataStore } = useStore();
  const actNow = useEvent(act);
  useEffect(
    () =>
      reaction(
        () => DataStore.appStateVisible === 'active',
        (isBack) => isBack && actNow(),
      ),
    [DataStore],
  );
}
