// Videos: kept as they are.
import { newFile, webAddress, writeFile } from '../files';
import type { NativeLibrary } from '../library';

async function still(uri: string): Promise<{ path: string }> {
  const video = document.createElement('video');
  video.muted = true;
  video.src = webAddress(uri);
  await new Promise((resolve, reject) => {
    video.onloadeddata = resolve;
    video.onerror = () => reject(new Error('No video'));
  });
  const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight);
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  const blob = await canvas.convertToBlob({ type: 'image/jpeg' });
  return { path: writeFile(newFile('jpg'), new Uint8Array(await blob.arrayBuffer())) };
}

export const compressor: NativeLibrary = {
  modules: {
    Compressor: {
      compress: async (uri: string) => uri,
      createVideoThumbnail: still,
      getRealPath: async (uri: string) => uri,
    },
  },
};
