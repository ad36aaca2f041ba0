export type Download = {
  /** The local copy and the HTTP status: an error page is downloaded like a file. */
  done: Promise<{ status: number; uri: string }>;
  /** Cancels the download; `done` then rejects with "canceled". */
  stop: () => void;
};

export type DownloadProgress = (written: number, total: number) => void;
