// What the app may do, by the browser's own permissions, which journeys grant or refuse.
import { inPrompt } from './react-native/presentation';

type Status = 'granted' | 'denied' | 'prompt' | 'default';

export async function notificationPermission(asks: boolean): Promise<Status> {
  const status = Notification.permission;
  return status === 'default' && asks ? inPrompt(() => Notification.requestPermission()) : status;
}

export async function locationPermission(asks: boolean): Promise<Status> {
  const { state } = await navigator.permissions.query({ name: 'geolocation' });
  if (state !== 'prompt' || !asks) return state;
  return inPrompt(
    () =>
      new Promise((resolve) =>
        navigator.geolocation.getCurrentPosition(
          () => resolve('granted'),
          ({ code }) => resolve(code === 1 ? 'denied' : 'granted'),
        ),
      ),
  );
}

/** "/?refused=photos" refuses an iPhone's photos, "exactPosition" all but a rough position. */
export const isRefused = (what: 'photos' | 'exactPosition') =>
  new URLSearchParams(location.search).get('refused') === what;

export const photoPermission = (): Status => (isRefused('photos') ? 'denied' : 'granted');

/** A permission as Expo's modules answer it. */
export const toExpo = (status: Status) => ({
  status: status === 'prompt' || status === 'default' ? 'undetermined' : status,
  granted: status === 'granted',
  canAskAgain: status !== 'denied',
  expires: 'never',
  ios: { status: status === 'granted' ? 2 : status === 'denied' ? 1 : 0 },
});
