import { Image } from 'expo-image';
import type { PictureSize } from './Image';

/** Goes through the picture cache, so that drawing the picture afterwards needs no second download. */
export async function naturalSize(address: string): Promise<PictureSize> {
  const picture = await Image.loadAsync(address);
  const { width, height } = picture;
  picture.release();
  return { width, height };
}
