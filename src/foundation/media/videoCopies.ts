import { removeFiles } from '@/platform/media/files';
import { withoutPosition } from '@/platform/media/mediaPosition';
import type { MediaPick } from '@/platform/media/pick.types';
import { compressVideo } from '@/platform/media/videoCompressor';
import { videoBitrateFor } from './quality';

const SMALL_VIDEO = 5_000_000;

type Copy = { address: Promise<string>; drop: () => void };

const copies = new Map<string, Copy>();
let last: Promise<unknown> = Promise.resolve();

/**
 * The copy of a picked video that a form shows and sends later, so that it is made only once. Several
 * wait for each other: a phone encodes one well. Whoever keeps it has to drop it.
 */
export function keepVideoCopy(video: MediaPick): Copy {
  const held = copies.get(video.uri);
  if (held) return held;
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

/** The address of what is sent: the copy that somebody keeps, or a new one. */
export const videoToSend = (video: MediaPick): Promise<string> =>
  copies.get(video.uri)?.address ?? makeCopy(video);

/** Small enough, and silent about where it was taken; as it was where that fails. */
async function makeCopy(video: MediaPick, signal?: AbortSignal): Promise<string> {
  const small = await videoCompress(video, signal);
  const copy = await withoutPosition(small, 'video');
  if (small !== copy && small !== video.uri) removeFiles([small]);
  return copy;
}

/** The address of a smaller copy, or the video itself. */
export async function videoCompress(video: MediaPick, signal?: AbortSignal): Promise<string> {
  if (/mp4/i.test(video.mime) && video.size < SMALL_VIDEO) return video.uri;
  try {
    return await compressVideo(video.uri, videoBitrateFor(video), signal);
  } catch {
    return video.uri;
  }
}
