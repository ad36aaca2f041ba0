import { inApp, toApp } from '../engine';
import type { NativeLibrary } from '../library';
import { notificationPermission, toExpo } from '../permissions';
import { system } from '../settings';

type Listener = (event: unknown) => void;

/** A module that sends events to the app. */
function emitter<Own extends object>(name: string, own: Own) {
  const listeners = new Map<string, Set<Listener>>();
  return Object.assign(own, {
    __expo_module_name__: name,
    addListener: (event: string, listener: Listener) => {
      const all = listeners.get(event) ?? new Set();
      listeners.set(event, all.add(listener));
      return { remove: () => all.delete(listener) };
    },
    removeAllListeners: (event: string) => listeners.delete(event),
    emit: (event: string, body: object) => {
      for (const listener of [...(listeners.get(event) ?? [])]) inApp(() => listener(toApp(body)));
    },
  });
}

type Push = {
  id: string;
  title: string;
  body: string;
  picture?: string;
  data: Record<string, string>;
};

/** A push message, as each system's service delivers it. */
function received({ id, title, body, data, picture }: Push) {
  const payload = { ...data, ...(picture && { image: picture }) };
  const isAndroid = system === 'android';
  return {
    date: Date.now(),
    request: {
      identifier: id,
      content: { title, body, data: isAndroid ? null : payload },
      trigger: isAndroid
        ? { type: 'push', remoteMessage: { messageId: id, data: payload } }
        : { type: 'push', payload },
    },
  };
}

/** The message that has started the app: "/?push=chat&…". */
function launchMessage() {
  const { push: type, ...rest } = Object.fromEntries(new URLSearchParams(location.search));
  if (!type) return null;
  const notification = received({ id: 'launch', title: '', body: '', data: { ...rest, type } });
  return { actionIdentifier: 'default', notification };
}
let launched = launchMessage();

const events = emitter('ExpoNotificationsEmitter', {
  getLastNotificationResponse: () => launched,
  clearLastNotificationResponse: () => {
    launched = null;
  },
});
const handler = emitter('ExpoNotificationsHandlerModule', {
  handleNotificationAsync: async () => undefined,
});
window.addEventListener('push', (event) => {
  const push: Push = (event as CustomEvent).detail;
  const notification = received(push);
  events.emit('onDidReceiveNotification', notification);
  handler.emit('onHandleNotification', { id: push.id, notification });
});

const shown = new Set<Notification>();
async function show(id: string, content: { title: string }) {
  const notification = { date: Date.now(), request: { identifier: id, content, trigger: null } };
  const box = new Notification(content.title, { tag: id });
  box.onclick = () =>
    events.emit('onDidReceiveNotificationResponse', { actionIdentifier: 'default', notification });
  shown.add(box);
  return id;
}

export const notifications: NativeLibrary = {
  expoModules: {
    ExpoNotificationsEmitter: events,
    ExpoNotificationsHandlerModule: handler,
    ExpoNotificationPermissionsModule: {
      getPermissionsAsync: async () => toExpo(await notificationPermission(false)),
      requestPermissionsAsync: async () => toExpo(await notificationPermission(true)),
    },
    ExpoPushTokenManager: emitter('ExpoPushTokenManager', {
      getDevicePushTokenAsync: async () => `phone-${system}`,
      unregisterForNotificationsAsync: async () => undefined,
    }),
    ExpoNotificationScheduler: { scheduleNotificationAsync: show },
    ExpoNotificationPresenter: {
      dismissAllNotificationsAsync: async () => {
        for (const box of shown) box.close();
        shown.clear();
      },
      getPresentedNotificationsAsync: async () => [],
    },
    ExpoBadgeModule: { setBadgeCountAsync: async () => true, getBadgeCountAsync: async () => 0 },
  },
};
