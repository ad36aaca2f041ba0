import { departureCount, whenActive } from '@/platform/appState';
import { removeFiles } from '@/platform/media/files';
import { withoutPosition } from '@/platform/media/mediaPosition';
import type { MediaPick } from '@/platform/media/pick.types';
import { compressVideo } from '@/platform/media/videoCompressor';
import { keepAwake } from '@/platform/window/keepAwake';
import { videoBitrateFor } from './quality';

const SMALL_VIDEO = 5_000_000;

type Copy = { address: Promise<string>; drop: () => void };

const copies = new Map<string, Copy>();
let last: Promise<unknown> = Promise.resolve();

/**
 * Makes a compressed copy of a picked video once, for both the form's preview and the upload.
 * Copies are made one after another, since a phone encodes only one video well. The caller has to
 * `drop` it.
 */
export function keepVideoCopy(video: MediaPick): Copy {
  const existing = copies.get(video.uri);
  if (existing) return existing;
  const stopping = new AbortController();
  const { signal } = stopping;
  const address = last.then(() => (signal.aborted ? video.uri : makeCopy(video, signal)));
  const stopped = new Promise((resolve) => signal.addEventListener('abort', resolve));
  last = Promise.race([address.catch(() => undefined), stopped]);
  const copy: Copy = {
    address,
    drop: () => {
      copies.delete(video.uri);
      stopping.abort();
      address.then(
        (uri) => uri !== video.uri && removeFiles([uri]),
        () => undefined,
      );
    },
  };
  copies.set(video.uri, copy);
  return copy;
}

/** The file to upload: the copy that a form keeps, or a new one. */
export const videoToSend = (video: MediaPick): Promise<string> =>
  copies.get(video.uri)?.address ?? makeCopy(video);

/**
 * A compressed copy without the position where the video was taken. If compressing fails, only the
 * position is removed.
 */
async function makeCopy(video: MediaPick, signal?: AbortSignal): Promise<string> {
  const small = await videoCompress(video, signal);
  const copy = await withoutPosition(small, 'video');
  if (small !== copy && small !== video.uri) removeFiles([small]);
  return copy;
}

/**
 * Returns the address of a compressed copy, or of the video itself if it is small or compressing
 * fails.
 */
export async function videoCompress(video: MediaPick, signal?: AbortSignal): Promise<string> {
  if (/mp4/i.test(video.mime) && video.size < SMALL_VIDEO) return video.uri;
  while (!signal?.aborted) {
    const departures = departureCount();
    const mayLock = keepAwake();
    signal?.addEventListener('abort', mayLock);
    try {
      return await compressVideo(video.uri, videoBitrateFor(video), signal);
    } catch {
      if (departureCount() === departures) break;
      // iPhones end it when they are locked or show another app.
      await whenActive();
    } finally {
      mayLock();
    }
  }
  return video.uri;
}
