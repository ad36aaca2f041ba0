import type { CancelToken } from 'axios';
import type { ApiResponse, UploadProgress } from '@/api/client';
import { isAccountBlock } from '@/api/errors';
import { uploadImage, uploadMedia } from '@/api/uploads';
import type { MediaPick } from '@/platform/media/pick.types';
import type { UploadedImage, UploadedMedias } from '@/records';
import { type Answer, enqueueRequest, type RequestOptions } from '@/stores/requests';
import type { OwnRequests } from '@/stores/useRequest';

type UploadOptions = {
  /** The overall progress after this step: 0.5 is half. */
  until: number;
  maxSide?: number;
};

type RecordOptions<Data> = Omit<RequestOptions<Data>, 'expects'> & {
  /** One or several successful statuses. */
  expects: number | readonly number[];
};

/** The steps of sending a form. Any incomplete response counts as a failure. */
export type SendingSteps = {
  uploadPhotos: (picks: MediaPick[], options: UploadOptions) => Promise<UploadedMedias>;
  uploadMedias: (picks: MediaPick[], options: UploadOptions) => Promise<UploadedMedias>;
  /** Sends the record itself, as the last step. */
  sendRecord: <Data>(
    send: (cancelToken?: CancelToken, onProgress?: UploadProgress) => Promise<ApiResponse<Data>>,
    options: RecordOptions<Data>,
  ) => Promise<Data>;
  /** The same through a store's action, which waits for its turn there. */
  sendByStore: <Data>(
    send: (onProgress: UploadProgress) => Promise<Answer<Data>>,
    options: Pick<UploadOptions, 'until'>,
  ) => Promise<Data>;
};

/** Callbacks of an upload, in the order of its parameters. */
type Callbacks<Answer> = [
  onDone: (answer: Answer) => void,
  onError: (error: unknown) => void,
  onCancelHandle: (cancel: () => void) => void,
  onProgress: UploadProgress,
];

/**
 * One attempt to send a form. Cancelling it ends the uploads and all further steps. Once the record
 * itself is being sent it can't be cancelled, because the service will handle it either way.
 */
export function startSending(requests: OwnRequests, onProgress: (done: number) => void) {
  let done = 0;
  let isCancelled = false;
  let isRecordSent = false;
  let cancelUpload = () => {};
  let isPaused = false;
  let resumed = Promise.resolve();
  let resumeSending = () => {};

  const throwIfCancelled = () => {
    if (isCancelled) throw new Error('canceled');
  };
  const reportUntil = (until: number): UploadProgress => {
    const from = done;
    return ({ loaded, total }) => {
      if (total) onProgress(from + (until - from) * Math.min(1, loaded / total));
    };
  };
  const reportDone = (until: number) => {
    done = until;
    onProgress(until);
  };
  async function upload<Answer>(until: number, start: (...callbacks: Callbacks<Answer>) => void) {
    throwIfCancelled();
    const answer = await new Promise<Answer>((resolve, reject) => {
      const keepCancel = (cancel: () => void) => {
        cancelUpload = cancel;
      };
      start(resolve, reject, keepCancel, reportUntil(until));
    }).catch((error) => {
      throwIfCancelled();
      // The upload itself doesn't end a blocked account's session, so it has to be reported as a
      // failure.
      throw isAccountBlock(error) ? new Error('The upload was refused') : error;
    });
    throwIfCancelled();
    reportDone(until);
    return answer;
  }

  const steps: SendingSteps = {
    async uploadPhotos(picks, { until, maxSide }) {
      const images = await upload<UploadedImage[]>(until, (...callbacks) =>
        uploadImage(picks, maxSide, ...callbacks),
      );
      return { images: images.map(({ image_id }) => ({ id: image_id })), videos: [] };
    },
    async uploadMedias(picks, { until, maxSide }) {
      const medias = await upload<UploadedMedias | undefined>(until, (...callbacks) =>
        uploadMedia(picks, maxSide, ...callbacks),
      );
      return medias ?? { images: [], videos: [] };
    },
    async sendRecord(send, { expects, ...options }) {
      await resumed;
      throwIfCancelled();
      isRecordSent = true;
      const report = reportUntil(1);
      const isExpected = ({ status }: { status: number }) => [expects].flat().includes(status);
      const response = await requests.run(({ cancelToken }) => send(cancelToken, report), {
        ...options,
        expects: isExpected,
      });
      // The session has ended.
      if (!response) throw new Error('canceled');
      if (!isExpected(response)) throw new Error(`Answered ${response.status}`);
      reportDone(1);
      return response.data;
    },
    async sendByStore(send, { until }) {
      await resumed;
      throwIfCancelled();
      isRecordSent = true;
      const response = await enqueueRequest(() => send(reportUntil(until))).answer;
      if (!response) throw new Error('canceled');
      if (response.status !== 200) throw new Error(`Answered ${response.status}`);
      reportDone(until);
      return response.data;
    },
  };
  return {
    steps,
    /** Holds the record back until `resume`, unless it has been sent already. */
    pause(): void {
      if (isRecordSent || isPaused) return;
      resumed = new Promise((resolve) => {
        resumeSending = resolve;
      });
      isPaused = true;
    },
    resume(): void {
      isPaused = false;
      resumeSending();
    },
    cancel(): void {
      if (isRecordSent) return;
      isCancelled = true;
      cancelUpload();
      resumeSending();
    },
  };
}
