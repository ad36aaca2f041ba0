// Android's permissions.
import type { NativeLibrary } from '../library';
import { isRefused, locationPermission, notificationPermission } from '../permissions';

const granted = new Set<string>();

async function ask(name: string): Promise<string> {
  // From Android 12 on, users can allow only the approximate position.
  if (isRefused('exactPosition') && name.endsWith('ACCESS_FINE_LOCATION')) return 'denied';
  const status = /NOTIFICATION/.test(name)
    ? await notificationPermission(true)
    : /LOCATION/.test(name)
      ? await locationPermission(true)
      : // Refused without a question, as it isn't declared in `app.config.ts`.
        'denied';
  if (status !== 'granted') return 'denied';
  granted.add(name);
  return status;
}

export const permissions: NativeLibrary = {
  modules: {
    PermissionsAndroid: {
      checkPermission: async (name: string) => granted.has(name),
      requestMultiplePermissions: async (names: string[]) =>
        Object.fromEntries(
          await Promise.all(names.map(async (name) => [name, await ask(name)] as const)),
        ),
    },
  },
};
