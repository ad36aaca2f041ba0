export type Download = {
  /** The local copy, with the status of the answer: an error page is a file too. */
  done: Promise<{ status: number; uri: string }>;
  /** Ends a running download; `done` then rejects with "canceled". */
  stop: () => void;
};

export type DownloadProgress = (written: number, total: number) => void;
