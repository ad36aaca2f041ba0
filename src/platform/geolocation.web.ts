import type { FixOptions, Position } from './geolocation';

/** Browsers ask when the position is first read. */
export async function askForLocation(): Promise<string> {
  const { state } = await navigator.permissions.query({ name: 'geolocation' });
  if (state !== 'prompt') return state;
  return new Promise((resolve) => {
    navigator.geolocation.getCurrentPosition(
      () => resolve('granted'),
      ({ code, PERMISSION_DENIED }) => resolve(code === PERMISSION_DENIED ? 'denied' : 'granted'),
    );
  });
}

export function currentPosition({ timeout, maximumAge }: FixOptions): Promise<Position> {
  return new Promise((resolve, reject) => {
    const options = { enableHighAccuracy: true, timeout, maximumAge };
    navigator.geolocation.getCurrentPosition(resolve, reject, options);
  });
}
