import { currentPosition, type Position } from '@/platform/geolocation';
import { requestLocationPermission } from './permissions';

/** `onError` without an error means that the user did not allow it. */
export async function getCurrentGeoLocation(
  onSuccess: (position: Position) => void,
  onError?: (error?: unknown) => void,
): Promise<void> {
  if ((await requestLocationPermission()) !== 'granted') {
    onError?.();
    return;
  }
  let position: Position;
  try {
    position = await currentPosition({ timeout: 15_000, maximumAge: 3_600 });
  } catch (error) {
    onError?.(error);
    return;
  }
  onSuccess(position);
}
