import { saveToLibraryAsync } from 'expo-media-library/legacy';
import { fileAddress } from './files';

/** Saves a local photo or video; its name's ending tells which it is. */
export async function saveToPhotoLibrary(path: string): Promise<void> {
  await saveToLibraryAsync(fileAddress(path));
}
