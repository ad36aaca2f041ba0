/*
 * Gets a picture's size in the browser by wrapping the callbacks of `Image.getSize` in a promise.
 */
import { Image } from 'react-native';
import type { PictureSize } from './Image';

export function naturalSize(address: string): Promise<PictureSize> {
  return new Promise((resolve, reject) => {
    Image.getSize(address, (width, height) => resolve({ width, height }), reject);
  });
}
