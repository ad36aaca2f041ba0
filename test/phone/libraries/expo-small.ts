// Expo's libraries that need a few lines each.
import { readBlob } from '../files';
import type { NativeLibrary } from '../library';
import { toExpo } from '../permissions';

/** Libraries that the app doesn't have, although others ask for them. */
const absent = {
  ExpoAppMetrics: undefined,
  ExpoGo: undefined,
  ExpoObserve: undefined,
  ExpoUpdates: undefined,
  RNEdgeToEdge: undefined,
};

/** The photo library is the browser's folder for downloads. */
async function save(uri: string): Promise<void> {
  // Otherwise the kind is unknown (`saveToLibraryAsync` in MediaLibraryModule.swift, `execute` in
  // CreateAsset.kt).
  if (!/\.\w+$/.test(uri)) throw new Error('The file has no extension');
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

let mayTrack = false;

export const smallLibraries: NativeLibrary = {
  expoModules: {
    ExpoAppleAuthentication: {
      requestAsync: async () => appleCredential,
      // Authorized.
      getCredentialStateAsync: async () => 1,
    },
    ExpoApplication: {
      androidId: 'phone',
      getIosIdForVendorAsync: async () => 'phone',
      nativeApplicationVersion: '3.0.0',
      nativeBuildVersion: '300',
    },
    ExpoClipboard: {
      setStringAsync: async (text: string) => {
        await navigator.clipboard.writeText(text);
        return true;
      },
    },
    ExpoCrypto: {
      getRandomValues: (array: Uint8Array<ArrayBuffer>) => crypto.getRandomValues(array),
      digestStringAsync: async (name: string, text: string) =>
        new Uint8Array(await crypto.subtle.digest(name, new TextEncoder().encode(text))).join(''),
    },
    ExpoKeepAwake: { activate: async () => true, deactivate: async () => true },
    ExpoLocalization: { getLocales: () => [{ languageTag: 'ko-KR', regionCode: 'KR' }] },
    ExpoMediaLibrary: { saveToLibraryAsync: save },
    // Allowed once it was asked for.
    ExpoTrackingTransparency: {
      getPermissionsAsync: async () => toExpo(mayTrack ? 'granted' : 'prompt'),
      requestPermissionsAsync: async () => {
        mayTrack = true;
        return toExpo('granted');
      },
    },
    ...absent,
  },
  // Expo looks here, too.
  modules: absent,
};
