import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { type Listener, subscribe } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';

/**
 * Runs `act` when the screen is next focused, if the subscription has called `notify` since. With
 * `isLive`, it runs at once while the screen is focused. If `act` resolves with `false`, as without
 * a connection, it is retried at the next focus.
 */
export function useRecordEventsWhenFocused(
  createListener: (notify: () => void) => Listener,
  act: () => unknown,
  isLive = false,
): void {
  const store = useStore();
  const navigation = useNavigation();
  const isPending = useRef(false);
  const buildListener = useEvent(createListener);
  const run = useEvent(async () => {
    isPending.current = false;
    if ((await act()) === false) isPending.current = true;
  });
  const notify = useEvent(() => {
    if (isLive && navigation.isFocused()) run();
    else isPending.current = true;
  });
  useEffect(() => subscribe(store, buildListener(notify)), [store]);
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        if (isPending.current) run();
      }),
    [navigation],
  );
}
