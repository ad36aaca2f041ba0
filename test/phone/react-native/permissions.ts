// Android's permissions.
import type { NativeLibrary } from '../library';
import { locationPermission, notificationPermission } from '../permissions';

async function ask(name: string): Promise<string> {
  const status = /NOTIFICATION/.test(name)
    ? await notificationPermission(true)
    : /LOCATION/.test(name)
      ? await locationPermission(true)
      : 'granted';
  return status === 'granted' ? 'granted' : 'denied';
}

export const permissions: NativeLibrary = {
  modules: {
    PermissionsAndroid: {
      checkPermission: async () => true,
      requestPermission: async () => 'granted',
      requestMultiplePermissions: async (names: string[]) =>
        Object.fromEntries(
          await Promise.all(names.map(async (name) => [name, await ask(name)] as const)),
        ),
    },
  },
};
