export type PushAuthorization = 'authorized' | 'provisional' | 'denied' | 'undetermined';

/** A push message, or the notification that the app made from it. */
export type PushMessage = {
  id: string;
  title: string;
  body: string;
  /** Address of a picture to show with it. */
  picture?: string;
  data: Record<string, string>;
};

export type Unsubscribe = () => void;
