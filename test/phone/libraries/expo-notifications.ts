import { Emitter } from '../emitter';
import type { NativeLibrary } from '../library';
import { notificationPermission, toExpo } from '../permissions';
import { system } from '../settings';

const APPLE_TOKEN = '0a1bc8';
const FIREBASE_TOKEN = 'firebase-token';

type Message = { id: string; title: string; body: string; data: Record<string, string> };
type Content = { title: string | null; body?: string; data?: object };

const notice = (identifier: string, content: Content, trigger: object | null) => ({
  request: { identifier, content, trigger },
});
type Notice = ReturnType<typeof notice>;

/** A push message that arrives while the app is in front. Each system has its data elsewhere. */
const received = ({ id, title, body, data }: Message) =>
  system === 'android'
    ? notice(id, { title, body, data }, { type: 'push', remoteMessage: { messageId: id, data } })
    : notice(id, { title, body }, { type: 'push', payload: data });
/**
 * One that the system has shown. Android only keeps its data (`toResponseBundleFromExtras` in
 * NotificationSerializer.java).
 */
const shownBySystem = (message: Message) =>
  system === 'android'
    ? notice(message.id, { title: null, data: message.data }, { type: 'push' })
    : received(message);

/** The last tap on a notification. */
let response: object | null = null;

/** "/?push=chat&…" starts the app by a tap on such a message. */
const { push: type, ...rest } = Object.fromEntries(new URLSearchParams(location.search));
if (type) {
  const data = { ...rest, type };
  response = { notification: shownBySystem({ id: 'launch', title: '', body: '', data }) };
}

const events = Object.assign(new Emitter(), {
  getLastNotificationResponse: () => response,
  clearLastNotificationResponse: () => {
    response = null;
  },
});

const shown = new Set<Notification>();
function show(title: string, notification: Notice): void {
  const box = new Notification(title, { tag: notification.request.identifier });
  box.onclick = () => {
    response = { notification };
    events.emit('onDidReceiveNotificationResponse', response);
  };
  shown.add(box);
}

/** Notifications that wait for the app to decide whether they are shown. */
const waiting = new Map<string, Notice>();
const handler = Object.assign(new Emitter(), {
  handleNotificationAsync: async (id: string, { shouldShowBanner = false }) => {
    const notification = waiting.get(id);
    if (!notification) throw new Error(`Notification ${id} has already been handled`);
    waiting.delete(id);
    if (shouldShowBanner) show(notification.request.content.title ?? '', notification);
  },
});
/** While the app is in front, it decides about its own notifications, too. */
function present(notification: Notice): void {
  const id = notification.request.identifier;
  waiting.set(id, notification);
  events.emit('onDidReceiveNotification', notification);
  handler.emit('onHandleNotification', { id, notification });
}

window.addEventListener('push', (event) => {
  const message: Message = (event as CustomEvent).detail;
  if (document.visibilityState === 'hidden') show(message.title, shownBySystem(message));
  else present(received(message));
});

async function permission(asks: boolean) {
  const status = await notificationPermission(asks);
  // Android refuses notifications until it was asked (`getPermissionsWithPromiseImplApi33` in
  // NotificationPermissionsModule.kt).
  return toExpo(system === 'android' && status !== 'granted' ? 'denied' : status);
}

export const notifications: NativeLibrary = {
  expoModules: {
    ExpoNotificationsEmitter: events,
    ExpoNotificationsHandlerModule: handler,
    ExpoNotificationPermissionsModule: {
      getPermissionsAsync: () => permission(false),
      requestPermissionsAsync: () => permission(true),
    },
    ExpoPushTokenManager: {
      getDevicePushTokenAsync: async () => (system === 'ios' ? APPLE_TOKEN : FIREBASE_TOKEN),
    },
    FirebaseToken:
      system === 'ios'
        ? {
            getToken: async (bytes: Uint8Array) => {
              if (bytes.join() !== '10,27,200') throw new Error("This isn't Apple's token");
              return FIREBASE_TOKEN;
            },
          }
        : undefined,
    ExpoNotificationScheduler: {
      scheduleNotificationAsync: async (id: string, content: Content) =>
        present(notice(id, content, null)),
    },
    ExpoNotificationPresenter: {
      dismissAllNotificationsAsync: async () => {
        for (const box of shown) box.close();
        shown.clear();
      },
    },
  },
};
