import { saveToLibraryAsync } from 'expo-media-library/legacy';
import { Platform } from 'react-native';
import { requestAndroidPermissions } from '../androidPermissions';
import { fileAddress } from './files';

/**
 * Saves a local photo or video; the file extension decides which it is. Only browsers need `name`,
 * because their local addresses have none.
 */
export async function saveToPhotoLibrary(path: string, _name?: string): Promise<void> {
  // Up to Android 12 the package also needs the write permission, which Android grants without
  // asking once reading is allowed.
  if (Platform.OS === 'android' && Number(Platform.Version) < 33) {
    await requestAndroidPermissions('android.permission.WRITE_EXTERNAL_STORAGE');
  }
  await saveToLibraryAsync(fileAddress(path));
}
