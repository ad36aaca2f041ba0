import {
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker';

/** Resolves with iOS's status: "granted", "limited" (part of the library), "denied" … */
export async function askForCamera(): Promise<string> {
  return (await requestCameraPermissionsAsync()).status;
}

export async function askForPhotoLibrary(): Promise<string> {
  const { accessPrivileges, status } = await requestMediaLibraryPermissionsAsync();
  return accessPrivileges === 'limited' ? 'limited' : status;
}
