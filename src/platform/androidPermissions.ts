import type { Permission } from 'react-native';

/** Other systems have none of Android's permissions. */
export async function requestAndroidPermissions(...permissions: Permission[]): Promise<string[]> {
  return permissions.map(() => 'denied');
}

export async function hasAndroidPermission(_permission: Permission): Promise<boolean> {
  return false;
}
