import { type Permission, PermissionsAndroid } from 'react-native';

/** The answers in the order asked, "granted" where the user agreed. All are asked in one go. */
export async function askAndroid(...permissions: Permission[]): Promise<string[]> {
  const answers = await PermissionsAndroid.requestMultiple(permissions);
  return permissions.map((permission) => answers[permission]);
}

/** Looks without asking. */
export function isHeldOnAndroid(permission: Permission): Promise<boolean> {
  return PermissionsAndroid.check(permission);
}
