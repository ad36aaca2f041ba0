import { cacheDirectory, createDownloadResumable } from 'expo-file-system/legacy';
import type { Download, DownloadProgress } from './fileDownload.types';
import { removeFiles } from './files';

/** Downloads into the caches folder, under a plain file name. */
export function downloadFile(url: string, name: string, onProgress?: DownloadProgress): Download {
  const target = `${cacheDirectory}${name}`;
  const task = createDownloadResumable(url, target, {}, (progress) =>
    onProgress?.(progress.totalBytesWritten, progress.totalBytesExpectedToWrite),
  );
  const load = async () => {
    try {
      const result = await task.downloadAsync();
      if (!result) throw new Error('canceled');
      return { status: result.status, uri: result.uri };
    } catch (error) {
      // Android keeps the partial file.
      removeFiles([target]);
      throw error;
    }
  };
  return {
    done: load(),
    stop: () => {
      task.cancelAsync().catch(() => undefined);
    },
  };
}
