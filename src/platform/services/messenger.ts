import { record } from './recorder';

// Chat with the customer service. The vendor's SDK takes the place of `send`.
const send = (call: string, ...args: unknown[]) => record('messenger', call, ...args);

type MessengerOptions = {
  pluginKey: string;
  language: 'ko' | 'en' | 'jp';
  tracksDefaultEvents: boolean;
  unsubscribesEmail: boolean;
  unsubscribesTexting: boolean;
  hidesPopups: boolean;
  /** Absent for a guest. */
  memberId?: string;
  profile?: Record<string, string>;
};

export function boot(options: MessengerOptions): void {
  send('boot', options);
}

export function shutdown(): void {
  send('shutdown');
}

export function show(): void {
  send('show');
}

export function hide(): void {
  send('hide');
}
