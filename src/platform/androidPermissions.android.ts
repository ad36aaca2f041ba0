import { type Permission, PermissionsAndroid } from 'react-native';

/**
 * Requests all permissions in one prompt and resolves with their results in the same order,
 * "granted" for each that the user allowed.
 */
export async function requestAndroidPermissions(...permissions: Permission[]): Promise<string[]> {
  const answers = await PermissionsAndroid.requestMultiple(permissions);
  return permissions.map((permission) => answers[permission]);
}

/** Checks without asking. */
export function hasAndroidPermission(permission: Permission): Promise<boolean> {
  return PermissionsAndroid.check(permission);
}
