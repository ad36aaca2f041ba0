type Tell = (...answer: unknown[]) => void;
type Request = { method: string; url: string; headers: HeadersInit; data: { string?: string } };
type Modules = Record<string, object | undefined>;
export type Phone = {
  system: 'android' | 'ios';
  /** What earlier starts have left on the phone, secrets included. */
  stored: Record<string, string>;
  /** What an iPhone's screen reader was asked to say. */
  told?: string[];
};

/** An answer to wait for, or a subscription to end: either comes to nothing. */
function nothing() {
  return Object.assign(Promise.resolve(null), { remove: () => undefined });
}

/** A module does what stands in the table, and else nothing; the phone lacks what is undefined. */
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

/** React Native's own modules, and those of libraries that are built like them. */
export function plainModules({ system, stored, told }: Phone, emit: Tell): Modules {
  const constants = (values: object) => ({ getConstants: () => values });
  const screen = { width: 390, height: 800, scale: 3, fontScale: 1 };
  return {
    // How the phone is made and set.
    PlatformConstants: constants({ reactNativeVersion: {}, Version: 35, osVersion: '18.0' }),
    DeviceInfo: constants({ Dimensions: { window: screen, screen } }),
    Appearance: { getColorScheme: () => 'light' },
    AppState: constants({ initialAppState: 'active' }),
    NativeMicrotasksCxx: { queueMicrotask },
    // iOS's way to the screen reader.
    AccessibilityManager: {
      announceForAccessibilityWithOptions: (text: string) => told?.push(text),
    },
    // Requests over the network.
    Networking: { sendRequest: requests(emit)[system] },
    // Motions that the phone plays by itself: Android's and iOS's.
    NativeAnimatedModule: motions,
    NativeAnimatedTurboModule: motions,
    // The plain storage.
    RNCAsyncStorage: {
      multiGet: (keys: string[], tell: Tell) => {
        const pairs = keys.map((key) => [key, stored[key] ?? null]);
        tell(null, pairs);
      },
      multiSet: (pairs: [string, string][], tell: Tell) => {
        Object.assign(stored, Object.fromEntries(pairs));
        tell(null);
      },
      multiRemove: (keys: string[], tell: Tell) => {
        for (const key of keys) delete stored[key];
        tell(null);
      },
    },
    // Hears of errors that nobody has caught; a fatal one closes the app.
    ExceptionsManager: {
      reportException: ({ message, isFatal }: { message: string; isFatal: boolean }) => {
        if (!isFatal) return;
        console.error(`The app would have been closed on ${system}: ${message}`);
        process.exit(1);
      },
    },
    // Other storages, and what only development or older versions have.
    PlatformLocalStorage: undefined,
    RNC_AsyncSQLiteDBStorage: undefined,
    NativePerformanceCxx: undefined,
    NativeReactNativeFeatureFlagsCxx: undefined,
    EXDevLauncher: undefined,
  };
}

/** Real requests, for the local service. The two systems are asked in different ways. */
function requests(emit: Tell) {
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
    ios: (asked: Request, tellId: Tell) => {
      lastId += 1;
      tellId(lastId);
      request(lastId, asked);
    },
  };
}

/** Each is over at once; an endless one tells nothing. */
const motions = {
  startAnimatingNode: (_: number, _node: number, motion: { iterations?: number }, end: Tell) => {
    if (motion.iterations !== -1) setTimeout(end, 0, { finished: true });
  },
};

class Shared {
  addListener = nothing;
  release = nothing;
}
/** What Expo's modules and their objects are made of. */
export const expoClasses = {
  EventEmitter: Shared,
  NativeModule: Shared,
  SharedObject: Shared,
  SharedRef: Shared,
};

/** `fetch` goes this way, axios the one above. */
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
}

export function expoModules({ stored }: Phone): Modules {
  return {
    ExpoFetchModule: { NativeRequest, NativeResponse },
    // No notification has started the app.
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
    // Pictures and videos, which nobody sees here.
    ExpoImage: { loadAsync: async () => ({ width: 4, height: 3, release: nothing }) },
    ExpoVideo: { VideoPlayer: Shared },
  };
}
