import {
  Accuracy,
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

/** One position of high accuracy. */
export async function currentPosition({ timeout, maximumAge }: FixOptions): Promise<Position> {
  const known = await getLastKnownPositionAsync({ maxAge: maximumAge, requiredAccuracy: 50 });
  if (known) return known;

  let timer: ReturnType<typeof setTimeout> | undefined;
  const timedOut = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No position in time')), timeout);
  });
  try {
    return await Promise.race([getCurrentPositionAsync({ accuracy: Accuracy.High }), timedOut]);
  } finally {
    clearTimeout(timer);
  }
}
