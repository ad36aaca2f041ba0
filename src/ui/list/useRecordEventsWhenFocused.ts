import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { type Listener, subscribe } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';

/**
 * Acts once when the screen is next seen, if what it listens to has called `note` until then. With
 * `isLive` it doesn't wait for that while somebody looks at the screen. What ends with `false`, as
 * without a connection, is tried again at the next look.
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
