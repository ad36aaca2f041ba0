import {
  Accuracy,
  enableNetworkProviderAsync,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  PermissionStatus,
  requestBackgroundPermissionsAsync,
} from 'expo-location';

export type Position = { coords: { latitude: number; longitude: number } };
export type FixOptions = { timeout: number; maximumAge: number };

/** iOS asks only once, for "always"; "while using the app" is enough for us. */
export async function askForLocation(): Promise<string> {
  const current = await getForegroundPermissionsAsync();
  if (current.status !== PermissionStatus.UNDETERMINED) return current.status;
  await requestBackgroundPermissionsAsync();
  return (await getForegroundPermissionsAsync()).status;
}

let hasAsked = false;

/**
 * Asks once to turn on the phone's location, or its accuracy. Otherwise Android would ask before each
 * position, and never use its GPS alone.
 */
async function askToTurnOn(): Promise<void> {
  if (hasAsked) return;
  hasAsked = true;
  await enableNetworkProviderAsync().catch(() => undefined);
}

/** One position of high accuracy. */
export async function currentPosition({ timeout, maximumAge }: FixOptions): Promise<Position> {
  const known = await getLastKnownPositionAsync({ maxAge: maximumAge, requiredAccuracy: 50 });
  if (known) return known;

  await askToTurnOn();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timedOut = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No position in time')), timeout);
  });
  try {
    const found = getCurrentPositionAsync({
      accuracy: Accuracy.High,
      mayShowUserSettingsDialog: false,
    });
    return await Promise.race([found, timedOut]);
  } finally {
    clearTimeout(timer);
  }
}
