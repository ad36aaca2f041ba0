export type SmsReader = {
  /** The hash that has to end a text message for Android to pass it to this app. */
  appHash(): Promise<string>;
  /** Calls `onMessage` for each such message; resolves with the function that stops it. */
  listen(onMessage: (text: string) => void): Promise<() => void>;
};

/** Only Android passes text messages to apps. */
export const smsReader: SmsReader | undefined = undefined;
