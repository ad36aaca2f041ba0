import { type Permission, PermissionsAndroid } from 'react-native';

/**
 * Asks for all permissions at once and answers in the same order, "granted" for each that the user
 * allowed.
 */
export async function askAndroid(...permissions: Permission[]): Promise<string[]> {
  const answers = await PermissionsAndroid.requestMultiple(permissions);
  return permissions.map((permission) => answers[permission]);
}

/** Checks without asking. */
export function isHeldOnAndroid(permission: Permission): Promise<boolean> {
  return PermissionsAndroid.check(permission);
}
