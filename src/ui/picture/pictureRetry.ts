/** Milliseconds between a failed load and the next one. */
const PAUSE = 1000;
/** After the first load and this many further ones the picture counts as missing. */
export const MAX_PICTURE_RETRIES = 30;

/** Calls `retry` a while after a failed load, until one succeeds or too many have failed. */
export function pictureRetry(retry: () => void) {
  let retries = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  return {
    failed() {
      clearTimeout(timer);
      if (retries === MAX_PICTURE_RETRIES) return;
      timer = setTimeout(() => {
        retries += 1;
        retry();
      }, PAUSE);
    },
    /** Begins to count anew: after a success, and for another picture. */
    reset() {
      clearTimeout(timer);
      retries = 0;
    },
  };
}
