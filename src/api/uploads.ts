import { createFormData } from '@/foundation/media/prepare';
import type { MediaPick } from '@/platform/media/pick.types';
import { keepAwake } from '@/platform/window/keepAwake';
import type { UploadedImage, UploadedMedias } from '@/records';
import { RequestCancelToken, type UploadProgress } from './client';
import { handleErrorRequest } from './errors';
import { postImages, postMedias } from './medias';

/** Default maximum of an uploaded picture's longer side, in pixels. */
const MAX_SIDE = 2000;

type OnError = (error: unknown) => void;
/** Gets the cancel function before anything else happens; it also cancels the preparation. */
type OnCancelHandle = (cancel: () => void) => void;

/**
 * Uploads photos. Calls exactly one of `onDone` and `onError`; a cancelled upload calls `onError`.
 */
export async function uploadImage(
  files: MediaPick[],
  maxSide: number | undefined,
  onDone: (images: UploadedImage[]) => void,
  onError: OnError,
  onCancelHandle: OnCancelHandle,
  onProgress?: UploadProgress,
): Promise<void> {
  if (files.length === 0) {
    onDone([]);
    return;
  }
  const send = async (form: FormData, cancelToken: CancelToken) => {
    const { status, data } = await postImages(form, cancelToken, onProgress);
    const images: UploadedImage[] = data?.data?.result ?? [];
    expectAnswer(status === 201 && images.length === files.length, 'postImages', status);
    return images;
  };
  await upload('postImages Error', files, maxSide, send, onDone, onError, onCancelHandle);
}

/**
 * Uploads photos and videos; the callbacks are those of `uploadImage`. Without files there is no
 * result.
 */
export async function uploadMedia(
  files: MediaPick[],
  maxSide: number | undefined,
  onDone: (medias?: UploadedMedias) => void,
  onError: OnError,
  onCancelHandle: OnCancelHandle,
  onProgress?: UploadProgress,
): Promise<void> {
  if (files.length === 0) {
    onDone();
    return;
  }
  const videos = files.filter((file) => file.kind === 'video');
  const send = async (form: FormData, cancelToken: CancelToken) => {
    const { status, data } = await postMedias(form, cancelToken, onProgress);
    const medias: UploadedMedias = { images: data?.images ?? [], videos: data?.videos ?? [] };
    const isWhole = medias.images.length === files.length && medias.videos.length === videos.length;
    expectAnswer(status === 201 && isWhole, 'postMedias', status);
    return medias;
  };
  await upload('postMedias Error', files, maxSide, send, onDone, onError, onCancelHandle);
}

type CancelToken = InstanceType<typeof RequestCancelToken>;

async function upload<Result>(
  label: string,
  files: MediaPick[],
  maxSide = MAX_SIDE,
  send: (form: FormData, cancelToken: CancelToken) => Promise<Result>,
  onDone: (result: Result) => void,
  onError: OnError,
  onCancelHandle: OnCancelHandle,
): Promise<void> {
  const cancelToken = new RequestCancelToken(onCancelHandle);
  // Compressing a video takes long: don't wait for it after a cancellation.
  const cancelled = cancelToken.promise.then((reason) => Promise.reject(reason));
  const mayLock = keepAwake();
  let form: FormData;
  try {
    form = await Promise.race([cancelled, createFormData(files, maxSide, cancelToken)]);
  } catch (error) {
    mayLock();
    onError(error);
    return;
  }
  const answer = send(form, cancelToken).finally(mayLock);
  answer.then(onDone, (error) => {
    handleErrorRequest(error, label);
    onError(error);
  });
}

/** Callers match ids to files by position, so a missing one would shift all others. */
function expectAnswer(isExpected: boolean, request: string, status: number): void {
  if (!isExpected) throw new Error(`${request} answered ${status} without an id for each file`);
}
