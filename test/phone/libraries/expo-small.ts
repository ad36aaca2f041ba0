// Expo's libraries that need a few lines each.
import { readBlob } from '../files';
import type { NativeLibrary } from '../library';
import { alwaysAllowed } from '../permissions';
import { share } from '../react-native/dialogs';
import { inSheet } from '../react-native/presentation';
import { system } from '../settings';

/** Libraries that the app doesn't have, although others ask for them. */
const absent = {
  ExpoAppMetrics: undefined,
  ExpoGo: undefined,
  ExpoObserve: undefined,
  ExpoUpdates: undefined,
  RNEdgeToEdge: undefined,
};

/** The photo library is the browser's folder for downloads. */
async function download(uri: string): Promise<void> {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(await readBlob(uri));
  link.download = uri.slice(uri.lastIndexOf('/') + 1);
  link.click();
}

/** Apple tells the name only the first time, and never a nickname. */
const appleCredential = {
  user: 'apple-user',
  fullName: null,
  identityToken: `.${btoa(JSON.stringify({ email: 'apple@example.com' }))}.`,
  authorizationCode: 'code',
};

export const smallLibraries: NativeLibrary = {
  expoModules: {
    ExpoAppleAuthentication: {
      requestAsync: () => inSheet(async () => appleCredential, null),
      // Authorized.
      getCredentialStateAsync: async () => 1,
    },
    ExpoApplication: {
      androidId: 'phone',
      getAndroidId: () => 'phone',
      getIosIdForVendorAsync: async () => 'phone',
      nativeApplicationVersion: '3.0.0',
      nativeBuildVersion: '300',
    },
    ExpoClipboard: {
      setStringAsync: async (text: string) => {
        await navigator.clipboard.writeText(text);
        return true;
      },
      getStringAsync: async () => '',
    },
    ExpoCrypto: {
      getRandomValues: (array: Uint8Array<ArrayBuffer>) => crypto.getRandomValues(array),
      getRandomBytes: (count: number) => crypto.getRandomValues(new Uint8Array(count)),
      randomUUID: () => crypto.randomUUID(),
    },
    ExpoLocalization: { getLocales: () => [{ languageTag: 'ko-KR', regionCode: 'KR' }] },
    ExpoMediaLibrary: {
      saveToLibraryAsync: download,
      getPermissionsAsync: alwaysAllowed,
      requestPermissionsAsync: alwaysAllowed,
    },
    ExpoSharing: { shareAsync: (uri: string) => share(uri) },
    ExpoTrackingTransparency: {
      getPermissionsAsync: alwaysAllowed,
      requestPermissionsAsync: alwaysAllowed,
      isAvailable: () => system === 'ios',
      getAdvertisingId: () => '',
    },
    ...absent,
  },
  // Expo looks here, too.
  modules: absent,
};
