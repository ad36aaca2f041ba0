// Videos: copied as they are.
import { newFile, readBlob, writeFile } from '../files';
import type { NativeLibrary } from '../library';

export const compressor: NativeLibrary = {
  modules: {
    Compressor: {
      compress: async (uri: string) => {
        const video = await readBlob(uri);
        return writeFile(newFile('mp4'), new Uint8Array(await video.arrayBuffer()));
      },
      // Only asked for if expo-video can't read the video either.
      createVideoThumbnail: async () => {
        throw new Error('The video cannot be read');
      },
    },
  },
};
