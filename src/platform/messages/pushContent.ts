import type { Notification } from 'expo-notifications';
import type { PushMessage } from './push.types';

export function toMessage({ request }: Notification): PushMessage {
  const { content, identifier } = request;
  const remote = remoteTrigger(request);
  // Each system stores the message's data elsewhere.
  const data = remote?.remoteMessage?.data ?? remote?.payload ?? content.data ?? {};
  const entries = Object.entries(data).filter(([, value]) => typeof value !== 'object');
  const texts = Object.fromEntries(entries.map(([key, value]) => [key, String(value)]));
  const options = remote?.payload?.fcm_options as { image?: string } | undefined;
  return {
    id: remote?.remoteMessage?.messageId ?? identifier,
    title: content.title ?? '',
    body: content.body ?? '',
    picture:
      texts.image || options?.image || remote?.remoteMessage?.notification?.imageUrl || undefined,
    data: texts,
  };
}

/** Only messages of the push service have one. */
export const remoteTrigger = ({ trigger }: Notification['request']) =>
  trigger && 'type' in trigger && trigger.type === 'push' ? trigger : undefined;
