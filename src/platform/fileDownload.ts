import { cacheDirectory, createDownloadResumable } from 'expo-file-system/legacy';
import type { Download, DownloadProgress } from './fileDownload.types';

/** Downloads into the caches folder, under a plain file name. */
export function downloadFile(url: string, name: string, onProgress?: DownloadProgress): Download {
  const task = createDownloadResumable(url, `${cacheDirectory}${name}`, {}, (progress) =>
    onProgress?.(progress.totalBytesWritten, progress.totalBytesExpectedToWrite),
  );
  return {
    done: task.downloadAsync().then((result) => {
      if (!result) throw new Error('canceled');
      return { status: result.status, uri: result.uri };
    }),
    stop: () => {
      task.cancelAsync().catch(() => undefined);
    },
  };
}
