import { reaction } from 'mobx';
import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from './root';

/** Calls `act` whenever the app returns to the foreground. */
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
