import { Image } from 'expo-image';
import type { PictureSize } from './Image';

/**
 * Loads through the picture cache, so that showing the picture afterwards needs no second download.
 */
export async function naturalSize(address: string): Promise<PictureSize> {
  const picture = await Image.loadAsync(address);
  const { width, height } = picture;
  picture.release();
  return { width, height };
}
