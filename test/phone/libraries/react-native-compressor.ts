// Videos: copied as they are.
import { readBlob, saveFile } from '../files';
import type { NativeLibrary } from '../library';

export const compressor: NativeLibrary = {
  modules: {
    Compressor: {
      compress: async (uri: string) => saveFile(await readBlob(uri), 'mp4'),
      // Only asked for if expo-video can't read the video either.
      createVideoThumbnail: async () => {
        throw new Error('The video cannot be read');
      },
    },
  },
};
