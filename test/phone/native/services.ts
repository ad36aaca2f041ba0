// biome-ignore-all lint/suspicious/noExplicitAny: what the app sends is typed in its libraries
// Native modules for what the system offers: notifications, permissions, the position, photos, links.
import type { Start } from '../messages';
import { fileModules, newFile, webAddress, writeFile } from './files';
import { createVideos } from './videos';

type Call = (name: string, ...args: unknown[]) => Promise<any>;
type Listener = (event: object) => void;

/** A module that sends events to the app. */
function emitter(name: string, own: object) {
  const listeners = new Map<string, Set<Listener>>();
  const emit = (event: string, body: object) => {
    for (const listener of [...(listeners.get(event) ?? [])]) listener(body);
  };
  return Object.assign(own, {
    __expo_module_name__: name,
    addListener: (event: string, listener: Listener) => {
      const all = listeners.get(event) ?? new Set();
      listeners.set(event, all.add(listener));
      return { remove: () => all.delete(listener) };
    },
    removeListeners: () => undefined,
    removeAllListeners: (event: string) => listeners.delete(event),
    emit,
  });
}

type Push = {
  id: string;
  title: string;
  body: string;
  picture?: string;
  data: Record<string, string>;
};

export function createServices(
  { system, search }: Start,
  call: Call,
  emit: (name: string, body: unknown) => void,
) {
  const query = new URLSearchParams(search);
  const permission = (status: string) => ({
    status: status === 'prompt' || status === 'default' ? 'undetermined' : status,
    granted: status === 'granted',
    canAskAgain: status !== 'denied',
    expires: 'never',
    accessPrivileges: 'all',
    ios: { status: status === 'granted' ? 2 : status === 'denied' ? 1 : 0 },
  });
  const allowed = async () => permission('granted');

  /** A push message, as the system's service delivers it. */
  const received = ({ id, title, body, data, picture }: Push) => {
    const payload = { ...data, ...(picture && { image: picture }) };
    return {
      date: Date.now(),
      request: {
        identifier: id,
        content: { title, body, data: system === 'android' ? null : payload },
        trigger:
          system === 'android'
            ? { type: 'push', remoteMessage: { messageId: id, data: payload } }
            : { type: 'push', payload },
      },
    };
  };
  const { push: type, ...rest } = Object.fromEntries(query);
  let launched: object | null = type
    ? {
        actionIdentifier: 'default',
        notification: received({ id: 'launch', title: '', body: '', data: { ...rest, type } }),
      }
    : null;
  const notifications = emitter('ExpoNotificationsEmitter', {
    getLastNotificationResponse: () => launched,
    clearLastNotificationResponse: () => {
      launched = null;
    },
  });
  const handler = emitter('ExpoNotificationsHandlerModule', {
    handleNotificationAsync: async () => undefined,
  });
  const own = new Map<string, object>();
  const videos = createVideos(call, webAddress);

  type Picked = {
    name: string;
    type: string;
    bytes: Uint8Array<ArrayBuffer>;
    width: number;
    height: number;
    seconds: number;
  };
  const pick = async (options: { allowsMultipleSelection?: boolean; mediaTypes?: string[] }) => {
    const picked: Picked[] = await call(
      'pickFiles',
      options.allowsMultipleSelection ?? false,
      options.mediaTypes ?? ['images'],
    );
    if (picked.length === 0) return { canceled: true, assets: null };
    const assets = picked.map(({ name, type, bytes, width, height, seconds }) => {
      const uri = writeFile(newFile(name.slice(name.lastIndexOf('.') + 1)), bytes, type);
      const isVideo = type.startsWith('video');
      return {
        uri,
        assetId: uri,
        width,
        height,
        fileName: name,
        fileSize: bytes.length,
        mimeType: type,
        type: isVideo ? 'video' : 'image',
        duration: isVideo ? seconds * 1000 : null,
      };
    });
    return { canceled: false, assets };
  };
  const still = async (uri: string) => {
    const bytes = await call('videoStill', webAddress(uri));
    return writeFile(newFile('jpg'), bytes);
  };
  const position = async () => call('position');
  // After the views that it speaks of.
  const later = (act: () => void) => void setTimeout(act);
  const openURL = async (url: string) => call('open', url);
  const link = query.get('link');

  const expo = {
    ...fileModules,
    ExpoImage: {
      loadAsync: async ({ uri }: { uri: string }) => ({
        ...(await call('pictureSize', webAddress(uri))),
        release: () => undefined,
      }),
      prefetch: async () => true,
    },
    ExpoVideo: { VideoPlayer: videos.VideoPlayer },
    ExpoNotificationsEmitter: notifications,
    ExpoNotificationsHandlerModule: handler,
    ExpoNotificationPermissionsModule: {
      getPermissionsAsync: async () => permission(await call('notificationPermission', false)),
      requestPermissionsAsync: async () => permission(await call('notificationPermission', true)),
    },
    ExpoPushTokenManager: emitter('ExpoPushTokenManager', {
      getDevicePushTokenAsync: async () => `phone-${system}`,
      unregisterForNotificationsAsync: async () => undefined,
    }),
    ExpoNotificationScheduler: {
      scheduleNotificationAsync: async (id: string, content: { title: string }) => {
        own.set(id, { date: Date.now(), request: { identifier: id, content, trigger: null } });
        await call('notify', id, content.title);
        return id;
      },
    },
    ExpoNotificationPresenter: {
      dismissAllNotificationsAsync: async () => call('dismissAll'),
      getPresentedNotificationsAsync: async () => [],
    },
    ExpoBadgeModule: { setBadgeCountAsync: async () => true, getBadgeCountAsync: async () => 0 },
    ExpoTrackingTransparency: {
      getPermissionsAsync: allowed,
      requestPermissionsAsync: allowed,
      isAvailable: () => true,
      getAdvertisingId: () => '',
    },
    ExpoLocation: {
      getForegroundPermissionsAsync: async () =>
        permission(await call('locationPermission', false)),
      requestForegroundPermissionsAsync: async () =>
        permission(await call('locationPermission', true)),
      requestBackgroundPermissionsAsync: async () =>
        permission(await call('locationPermission', true)),
      getLastKnownPositionAsync: async () => null,
      getCurrentPositionAsync: position,
    },
    ExponentImagePicker: {
      launchImageLibraryAsync: pick,
      launchCameraAsync: pick,
      requestCameraPermissionsAsync: allowed,
      requestMediaLibraryPermissionsAsync: allowed,
      getMediaLibraryPermissionsAsync: allowed,
      getCameraPermissionsAsync: allowed,
    },
    ExpoClipboard: {
      setStringAsync: async (text: string) => call('copy', text),
      getStringAsync: async () => '',
    },
    ExpoApplication: {
      androidId: 'phone',
      getAndroidId: () => 'phone',
      getIosIdForVendorAsync: async () => 'phone',
      nativeApplicationVersion: '3.0.0',
      nativeBuildVersion: '300',
    },
    ExpoCrypto: {
      getRandomValues: (array: Uint8Array<ArrayBuffer>) => crypto.getRandomValues(array),
      getRandomBytes: (count: number) => crypto.getRandomValues(new Uint8Array(count)),
      randomUUID: () => crypto.randomUUID(),
    },
    ExpoMediaLibrary: {
      saveToLibraryAsync: async (uri: string) => call('save', uri),
      getPermissionsAsync: allowed,
      requestPermissionsAsync: allowed,
    },
    ExpoSharing: { shareAsync: async (uri: string) => call('share', uri) },
  };
  const plain = {
    AccessibilityManager: {
      announceForAccessibilityWithOptions: (text: string) => void call('announce', text),
      announceForAccessibility: (text: string) => void call('announce', text),
    },
    AccessibilityInfo: { announceForAccessibility: (text: string) => void call('announce', text) },
    PermissionsAndroid: {
      checkPermission: async () => true,
      requestPermission: async () => 'granted',
      requestMultiplePermissions: async (names: string[]) =>
        Object.fromEntries(
          await Promise.all(
            names.map(async (name) => {
              const status = /NOTIFICATION/.test(name)
                ? await call('notificationPermission', true)
                : /LOCATION/.test(name)
                  ? await call('locationPermission', true)
                  : 'granted';
              return [name, status === 'granted' ? 'granted' : 'denied'];
            }),
          ),
        ),
    },
    LinkingManager: {
      getInitialURL: async () => link,
      openURL,
      canOpenURL: async () => true,
      openSettings: async () => undefined,
    },
    IntentAndroid: {
      getInitialURL: async () => link,
      openURL,
      canOpenURL: async () => true,
      openSettings: async () => undefined,
    },
    ShareModule: {
      share: async ({ message }: { message: string }) => {
        await call('share', message);
        return { action: 'sharedAction' };
      },
    },
    ActionSheetManager: {
      showShareActionSheetWithOptions: (
        options: { message?: string; url?: string },
        _fail: unknown,
        done: (isDone: boolean, kind: string) => void,
      ) =>
        void call('share', options.message ?? options.url).then((isDone) =>
          done(isDone !== false, 'copy'),
        ),
    },
    AlertManager: {
      alertWithArgs: ({ title, message }: Record<string, string>) =>
        void call('alert', `${title}\n${message}`),
    },
    DialogManagerAndroid: {
      getConstants: () => ({
        buttonClicked: 'buttonClicked',
        dismissed: 'dismissed',
        buttonPositive: -1,
        buttonNegative: -2,
        buttonNeutral: -3,
      }),
      showAlert: ({ title, message }: Record<string, string>) =>
        void call('alert', `${title}\n${message}`),
    },
    RNCWebViewModule: {
      shouldStartLoadWithLockIdentifier: (mayLoad: boolean, question: number) =>
        void call('mayLoad', mayLoad, question),
      isFileUploadSupported: async () => true,
    },
    RNGestureHandlerModule: Object.fromEntries(
      [
        'createGestureHandler',
        'attachGestureHandler',
        'updateGestureHandler',
        'dropGestureHandler',
      ].map((name) => [
        name,
        (...args: unknown[]) =>
          later(() => call('gesture', name, JSON.parse(JSON.stringify(args)))),
      ]),
    ),
    Compressor: {
      compress: async (uri: string) => uri,
      createVideoThumbnail: async (uri: string) => ({ path: await still(uri) }),
      cancelCompression: () => undefined,
      getRealPath: async (uri: string) => uri,
    },
  };

  /** What the page has heard from the system. */
  const hear = (name: string, body: any) => {
    if (name === 'video') videos.hear(body);
    if (name === 'gesture') emit(body[0], body[1]);
    if (name === 'link') emit('url', { url: body });
    if (name === 'push') {
      const notification = received(body);
      notifications.emit('onDidReceiveNotification', notification);
      handler.emit('onHandleNotification', { id: body.id, notification });
    }
    if (name === 'notificationPress') {
      const notification = own.get(body);
      if (notification)
        notifications.emit('onDidReceiveNotificationResponse', {
          actionIdentifier: 'default',
          notification,
        });
    }
    if (name === 'appState') emit('appStateDidChange', { app_state: body });
    if (name === 'back') emit('hardwareBackPress', undefined);
    if (name === 'keyboard') {
      const event = {
        duration: 0,
        easing: 'keyboard',
        endCoordinates: body,
        startCoordinates: body,
      };
      const kinds = system === 'ios' ? ['Will', 'Did'] : ['Did'];
      for (const kind of kinds) emit(`keyboard${kind}${body.height > 0 ? 'Show' : 'Hide'}`, event);
    }
  };
  return { expo, plain, hear };
}
