export type PushAuthorization = 'authorized' | 'provisional' | 'denied' | 'undetermined';

/** A message of the push service, or the notification that the app made of it. */
export type PushMessage = {
  id: string;
  title: string;
  body: string;
  /** Address of a picture to show with it. */
  picture?: string;
  data: Record<string, string>;
};

export type Unsubscribe = () => void;
