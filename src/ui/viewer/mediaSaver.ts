import { requestPhotoPermission } from '@/foundation/permissions';
import { log } from '@/platform/log';
import { downloadFile } from '@/platform/media/fileDownload';
import { removeFiles } from '@/platform/media/files';
import { saveToPhotoLibrary } from '@/platform/media/photoLibrary';

export type SavableMedia = { url: string; isVideo: boolean };
export type SaveProgress = { saved: number; total: number };

type Report = {
  /** Called without a value when saving has ended. */
  onProgress: (progress?: SaveProgress) => void;
  /** The user has refused access to the photo library. */
  onRefused: () => void;
  onFinished: () => void;
};

const phone = {
  askPermission: requestPhotoPermission,
  download: downloadFile,
  save: saveToPhotoLibrary,
  remove: removeFiles,
};

type Run = { isStopped: boolean; cancel: () => void };

const RETRY_DELAY = 3_000;

/**
 * Saves pictures and videos to the photo library one by one. A failed one is retried until it
 * succeeds or the viewer closes; finished ones aren't saved again.
 */
export function createMediaSaver(
  { onProgress, onRefused, onFinished }: Report,
  { askPermission, download, save, remove } = phone,
) {
  let current: Run | undefined;

  async function copy(item: SavableMedia, run: Run): Promise<boolean> {
    const name = fileName(item);
    let file = '';
    try {
      // Browsers resolve an empty address to the page's own.
      if (!item.url) throw new Error('There is no address to save from');
      // A photo that was just sent is still the phone's own file, which can't be downloaded.
      if (item.url.startsWith('file:')) {
        await save(item.url, name);
        return true;
      }
      const running = download(item.url, name, (written, total) =>
        log(`download ${written}/${total}`),
      );
      run.cancel = running.stop;
      const { status, uri } = await running.done;
      file = uri;
      if (run.isStopped) return false;
      // With any other status, the download is an error page.
      if (status !== 200) throw new Error(`The download was answered with ${status}`);
      await save(uri, name);
      return true;
    } catch (error) {
      if (!run.isStopped) log('save media', error);
      return false;
    } finally {
      if (file) remove([file]);
    }
  }

  function pause(run: Run): Promise<void> {
    return new Promise((resolve) => {
      const timer = setTimeout(resolve, RETRY_DELAY);
      run.cancel = () => {
        clearTimeout(timer);
        resolve();
      };
    });
  }

  return {
    /** Does nothing while media are being saved. */
    async start(items: SavableMedia[]): Promise<void> {
      if (current) return;
      const run: Run = { isStopped: false, cancel: () => undefined };
      current = run;
      // If the question fails, the next tap asks again.
      const isAllowed = await askPermission().catch(() => undefined);
      if (run.isStopped) return;
      if (!isAllowed) {
        current = undefined;
        if (isAllowed === false) onRefused();
        return;
      }
      for (const [saved, item] of items.entries()) {
        onProgress({ saved, total: items.length });
        while (!run.isStopped && !(await copy(item, run))) {
          if (!run.isStopped) await pause(run);
        }
        if (run.isStopped) return;
      }
      current = undefined;
      onProgress(undefined);
      onFinished();
    },
    /** Cancels the current download and all that would follow. */
    stop(): void {
      if (!current) return;
      current.isStopped = true;
      current.cancel();
      current = undefined;
    },
  };
}

const kinds = {
  photo: { prefix: 'image', extension: 'jpg' },
  video: { prefix: 'video', extension: 'mp4' },
};

/** The photo library recognises pictures and videos by their file extension. */
function fileName({ url, isVideo }: SavableMedia): string {
  const { prefix, extension } = isVideo ? kinds.video : kinds.photo;
  const [path = ''] = url.replace(/^[a-z]+:\/\/[^/?#]*/i, '').split(/[?#]/);
  const [, own] = /\.([a-z\d]{1,5})$/i.exec(path) ?? [];
  return `${prefix}_${Date.now()}.${own ?? extension}`;
}
