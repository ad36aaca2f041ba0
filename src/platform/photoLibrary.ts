import { saveToLibraryAsync } from 'expo-media-library/legacy';
import { fileAddress } from './files';

/**
 * Saves a local photo or video; its name's ending tells which it is. Only a browser, whose local
 * addresses carry no name, needs it told.
 */
export async function saveToPhotoLibrary(path: string, _name?: string): Promise<void> {
  await saveToLibraryAsync(fileAddress(path));
}
