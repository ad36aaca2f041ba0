/** Milliseconds between retries. */
const PAUSE = 1000;
/** After this many retries the picture counts as missing. */
export const MAX_PICTURE_RETRIES = 30;

/** Schedules a retry after each failed load, up to the maximum. */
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
    /** Resets the count, after a success or for another picture. */
    reset() {
      clearTimeout(timer);
      retries = 0;
    },
  };
}
