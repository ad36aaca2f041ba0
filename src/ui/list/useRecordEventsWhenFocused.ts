import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { type Listener, subscribe } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';

/**
 * Runs `act` when the screen is next focused, if the subscription has called `note` since. With
 * `isLive`, it runs at once while the screen is focused. If `act` resolves with `false`, as without
 * a connection, it is retried at the next focus.
 */
export function useRecordEventsWhenFocused(
  listen: (note: () => void) => Listener,
  act: () => unknown,
  isLive = false,
): void {
  const store = useStore();
  const navigation = useNavigation();
  const hasNews = useRef(false);
  const begin = useEvent(listen);
  const run = useEvent(async () => {
    hasNews.current = false;
    if ((await act()) === false) hasNews.current = true;
  });
  const note = useEvent(() => {
    if (isLive && navigation.isFocused()) run();
    else hasNews.current = true;
  });
  useEffect(() => subscribe(store, begin(note)), [store]);
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        if (hasNews.current) run();
      }),
    [navigation],
  );
}
