export type SmsReader = {
  /** Ends the text message by which Android knows that it is meant for this app. */
  appHash(): Promise<string>;
  /** Hands over every such message; returns the way to stop listening. */
  listen(onMessage: (text: string) => void): Promise<() => void>;
};

/** Only Android hands a text message to an app. */
export const smsReader: SmsReader | undefined = undefined;
