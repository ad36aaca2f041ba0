type Callback = (...answer: unknown[]) => void;
/** A connection to the local service. */
export type Socket = { send: (text: string) => void; close: () => void };
type Request = { method: string; url: string; headers: HeadersInit; data: { string?: string } };
type Modules = Record<string, object | undefined>;
export type Phone = {
  system: 'android' | 'ios';
  /** The phone's storage from earlier starts, including the encrypted one. */
  stored: Record<string, string>;
  /** Records the app's announcements to the iPhone's screen reader. */
  told?: string[];
  /** Opens a live socket; without it, the app never connects. */
  connect?: (url: string, onMessage: (text: string) => void) => Promise<Socket>;
};

/** The result of any other native call: usable as a promise of null and as a subscription. */
function nothing() {
  return Object.assign(Promise.resolve(null), { remove: () => undefined });
}

/**
 * Native modules from a table. Methods that are missing in it do nothing; a module that is
 * `undefined` does not exist.
 */
export function modulesOf(table: Modules): Modules {
  const idle = (own = {}) =>
    new Proxy(own, { get: (_, name) => (name in own ? Reflect.get(own, name) : nothing) });
  return new Proxy(table, {
    get: (_, name: string) => {
      if (!(name in table)) table[name] = {};
      return table[name] && idle(table[name]);
    },
  });
}

/** Modules of packages that the app doesn't have, although its libraries ask for them. */
const otherPackages = {
  ExpoAppMetrics: undefined,
  ExpoGo: undefined,
  ExpoObserve: undefined,
  ExpoUpdates: undefined,
  RNEdgeToEdge: undefined,
};

/** The native modules of React Native itself and of libraries that are built the same way. */
export function plainModules({ system, stored, told, connect }: Phone, emit: Callback): Modules {
  const constants = (values: object) => ({ getConstants: () => values });
  const screen = { width: 390, height: 800, scale: 3, fontScale: 1 };
  return {
    // Properties and settings of the phone.
    PlatformConstants: constants({ reactNativeVersion: {}, Version: 35, osVersion: '18.0' }),
    DeviceInfo: constants({ Dimensions: { window: screen, screen } }),
    Appearance: { getColorScheme: () => 'light' },
    AppState: constants({ initialAppState: 'active' }),
    NativeMicrotasksCxx: { queueMicrotask },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (act: Callback) =>
        setTimeout(() => act({ didTimeout: false, timeRemaining: () => 50 })),
    },
    // Announcements to the screen reader on iOS.
    AccessibilityManager: {
      announceForAccessibilityWithOptions: (text: string) => told?.push(text),
    },
    // Network requests.
    Networking: { sendRequest: requests(emit)[system] },
    ...(connect && { WebSocketModule: sockets(connect, emit) }),
    // Native animations on Android and on iOS.
    NativeAnimatedModule: nativeAnimations,
    NativeAnimatedTurboModule: nativeAnimations,
    // The unencrypted storage.
    RNCAsyncStorage: {
      multiGet: (keys: string[], callback: Callback) => {
        const pairs = keys.map((key) => [key, stored[key] ?? null]);
        callback(null, pairs);
      },
      multiSet: (pairs: [string, string][], callback: Callback) => {
        Object.assign(stored, Object.fromEntries(pairs));
        callback(null);
      },
      multiRemove: (keys: string[], callback: Callback) => {
        for (const key of keys) delete stored[key];
        callback(null);
      },
    },
    // Receives uncaught errors; a fatal one would close the app.
    ExceptionsManager: {
      reportException: ({ message, isFatal }: { message: string; isFatal: boolean }) => {
        if (!isFatal) return;
        console.error(`The app would have been closed on ${system}: ${message}`);
        process.exit(1);
      },
    },
    // Not part of an iPhone's build: React Native throws when something loads its wrapper.
    PushNotificationManager: undefined,
    // Other storages, and modules that only exist in development or in older versions.
    PlatformLocalStorage: undefined,
    RNC_AsyncSQLiteDBStorage: undefined,
    NativePerformanceCxx: undefined,
    NativeReactNativeFeatureFlagsCxx: undefined,
    EXDevLauncher: undefined,
    ...otherPackages,
  };
}

/**
 * Sends real requests to the local service. The module has a different interface on each system.
 */
function requests(emit: Callback) {
  async function request(id: number, { method, url, headers, data }: Request) {
    try {
      const answer = await fetch(url, { method, headers, body: data.string });
      const text = await answer.text();
      const received = Object.fromEntries(answer.headers);
      emit('didReceiveNetworkResponse', [id, answer.status, received, url]);
      emit('didReceiveNetworkData', [id, text]);
      emit('didCompleteNetworkResponse', [id, null]);
    } catch (error) {
      emit('didCompleteNetworkResponse', [id, String(error)]);
    }
  }
  let lastId = 0;
  return {
    android: (method: string, url: string, id: number, headers: [string, string][], data: object) =>
      request(id, { method, url, headers, data }),
    ios: (options: Request, returnId: Callback) => {
      lastId += 1;
      returnId(lastId);
      request(lastId, options);
    },
  };
}

/** Live sockets. The app knows each by the number that it has given it. */
function sockets(connect: NonNullable<Phone['connect']>, emit: Callback) {
  const open = new Map<number, Socket>();
  return {
    connect: async (url: string, _protocols: unknown, _options: unknown, id: number) => {
      const receive = (data: string) => emit('websocketMessage', { id, type: 'text', data });
      open.set(id, await connect(url, receive));
      emit('websocketOpen', { id, protocol: '' });
    },
    send: (text: string, id: number) => open.get(id)?.send(text),
    close: (_code: number, _reason: string, id: number) => open.get(id)?.close(),
  };
}

/** Each animation ends at once, except endless ones, which never report an end. */
const nativeAnimations = {
  startAnimatingNode: (
    _: number,
    _node: number,
    animation: { iterations?: number },
    end: Callback,
  ) => {
    if (animation.iterations !== -1) setTimeout(end, 0, { finished: true });
  },
};

class Shared {
  addListener = nothing;
  release = nothing;
}
/** The base classes of Expo's native modules. */
export const expoClasses = {
  EventEmitter: Shared,
  NativeModule: Shared,
  SharedObject: Shared,
  SharedRef: Shared,
};

/** The native part of `fetch`; axios uses `Networking` above. */
class NativeResponse extends Shared {
  answer?: Response;
  get status() {
    return this.answer?.status;
  }
  get _rawHeaders() {
    return [...(this.answer?.headers ?? [])];
  }
  text() {
    return this.answer?.text();
  }
}
class NativeRequest {
  constructor(private response: NativeResponse) {}
  async start(url: string) {
    this.response.answer = await fetch(url);
  }
  cancel = nothing;
}

export function expoModules({ stored }: Phone): Modules {
  return {
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ...otherPackages,
    // The app was not started by a notification.
    ExpoNotificationsEmitter: { getLastNotificationResponse: () => null },
    ExpoLocalization: { getLocales: () => [{ languageTag: 'ko-KR', regionCode: 'KR' }] },
    // The encrypted storage.
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => stored[key] ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => {
        stored[key] = value;
      },
      deleteValueWithKeyAsync: async (key: string) => {
        delete stored[key];
      },
    },
    // Pictures and videos, which are not displayed here.
    ExpoImage: { loadAsync: async () => ({ width: 4, height: 3, release: nothing }) },
    ExpoVideo: { VideoPlayer: Shared },
  };
}
