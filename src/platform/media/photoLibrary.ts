import { saveToLibraryAsync } from 'expo-media-library/legacy';
import { Platform } from 'react-native';
import { askAndroid } from '../androidPermissions';
import { fileAddress } from './files';

/**
 * Saves a local photo or video; its name's ending tells which it is. Only a browser, whose local
 * addresses carry no name, needs it told.
 */
export async function saveToPhotoLibrary(path: string, _name?: string): Promise<void> {
  // Up to Android 12 the package wants the right to write too. Whoever may read gets it unasked.
  if (Platform.OS === 'android' && Number(Platform.Version) < 33) {
    await askAndroid('android.permission.WRITE_EXTERNAL_STORAGE');
  }
  await saveToLibraryAsync(fileAddress(path));
}
