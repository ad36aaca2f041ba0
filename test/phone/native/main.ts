// The app's thread: runs a phone's bundle. It sees no `document` (build.mjs), as on a phone, but shares
// the page's thread: journeys expect that a click has had its effect when it returns.

import type { Start, ToPage, ToThread } from '../messages';
import { expoClasses, expoModules, modulesOf, plainModules } from '../modules';
import { createAnimations } from './animations';
import { webAddress } from './files';
import { createNetwork, ExpoFetchModule } from './network';
import { createServices } from './services';
import { createViews } from './views';
import { startYoga } from './yoga';

// biome-ignore lint/suspicious/noExplicitAny: the engine's global object
const realm = globalThis as any;
/** Parts of the language that browsers have and the phones' engine, Hermes, lacks. */
const missing: Record<string, string[]> = {
  globalThis: ['Atomics', 'FinalizationRegistry', 'SharedArrayBuffer', 'WebAssembly'],
  Array: ['fromAsync'],
  'Array.prototype': ['toSorted'],
  Intl: [
    'DisplayNames',
    'DurationFormat',
    'ListFormat',
    'Locale',
    'PluralRules',
    'RelativeTimeFormat',
    'Segmenter',
  ],
  Map: ['groupBy'],
  Object: ['groupBy'],
  Promise: ['try', 'withResolvers'],
};

const expoProps = [
  ...['source', 'placeholder', 'contentFit', 'contentPosition', 'tintColor', 'blurRadius'],
  ...['colors', 'locations', 'startPoint', 'endPoint', 'nativeControls', 'player'],
];
const expoEvents = {
  topLoad: 'onLoad',
  topLoadStart: 'onLoadStart',
  topDisplay: 'onDisplay',
  topError: 'onError',
  topFirstFrameRender: 'onFirstFrameRender',
};

/** `post` tells the page; the answer is how the page tells the app. */
export async function startThread(
  given: Start,
  post: (message: ToPage) => void,
): Promise<(message: ToThread) => void> {
  const { system, values, stored, search, width, height, fontScale, insets } = given;
  const fonts = ['R', 'M', 'B'].map((letter) =>
    document.fonts.load(`10px AppleSDGothicNeo${letter}`, '가'),
  );
  await Promise.all([startYoga(3), ...fonts]);

  const waiting = new Map<
    number,
    { resolve: (value: unknown) => void; reject: (error: Error) => void }
  >();
  let lastCall = 0;
  /** Asks the page for something that only it can do. */
  const call = (name: string, ...args: unknown[]) =>
    new Promise<unknown>((resolve, reject) => {
      lastCall += 1;
      waiting.set(lastCall, { resolve, reject });
      post({ type: 'call', id: lastCall, name, args });
    });

  const callable: Record<string, () => { emit: (...event: unknown[]) => void }> = {};
  const emit = (...event: unknown[]) => callable.RCTDeviceEventEmitter?.().emit(...event);
  const views = createViews({ system, width, height, insets }, post, webAddress);
  const animations = createAnimations(views.setProps, emit);
  const memory = new Proxy(stored, {
    set: (all, key: string, value: string) => {
      all[key] = value;
      post({ type: 'store', key, value });
      return true;
    },
    deleteProperty: (all, key: string) => {
      delete all[key];
      post({ type: 'store', key, value: null });
      return true;
    },
  });
  const screen = { width, height, scale: 3, fontScale };
  const constants = (own: object) => ({ getConstants: () => own });
  const phone = { system, stored: memory };
  const services = createServices(given, call, emit);
  const modules = {
    ...plainModules(phone, emit),
    ...createNetwork(system, emit),
    ...services.plain,
    NativeDOMCxx: views.dom,
    // Every flag has its default.
    NativeReactNativeFeatureFlagsCxx: new Proxy(
      {},
      { has: () => true, get: () => () => undefined },
    ),
    DeviceInfo: constants({ Dimensions: { window: screen, screen } }),
    SourceCode: constants({ scriptURL: `${realm.location.origin}/index.bundle` }),
    NativeAnimatedModule: animations.module,
    NativeAnimatedTurboModule: animations.module,
    ExceptionsManager: {
      // Those that don't close the app stand in the console already.
      reportException: ({
        message,
        isFatal,
        stack,
      }: {
        message: string;
        isFatal: boolean;
        stack: object;
      }) => isFatal && call('crash', message, JSON.stringify(stack)),
    },
  };
  /** How far the app's clock is ahead (see `topTouchStart` in page/touches.ts). */
  let ahead = 0;
  const hear = (data: ToThread) => {
    if (data.type === 'later') ahead += data.time;
    if (data.type === 'view') {
      animations.follow(data.tag, data.name, data.details);
      views.send(data.tag, data.name, data.details);
    }
    if (data.type === 'scrolled') views.scrolled(data.tag, data.x, data.y);
    if (data.type === 'device') services.hear(data.name, data.body);
    if (data.type === 'answer') {
      const found = waiting.get(data.id);
      waiting.delete(data.id);
      if (data.error) found?.reject(new Error(data.error));
      else found?.resolve(data.value);
    }
  };

  for (const [owner, names] of Object.entries(missing)) {
    const from = owner.split('.').reduce((found, name) => found[name], realm);
    for (const name of names) {
      if (!delete from[name]) console.log(`${owner}.${name} stays`);
      if (name in from)
        Object.defineProperty(from, name, { value: undefined, configurable: true, writable: true });
    }
  }
  Object.assign(realm, {
    nativePerformanceNow: () => performance.now() + ahead,
    __nativeComponentRegistry__hasComponent: () => true,
    nativeFabricUIManager: views.manager,
    nativeModuleProxy: modulesOf(modules),
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, get: (typeof callable)[string]) => {
      callable[name] = get;
    },
    expo: {
      ...expoClasses,
      getViewConfig: () => ({
        validAttributes: Object.fromEntries(expoProps.map((name) => [name, true])),
        directEventTypes: Object.fromEntries(
          Object.entries(expoEvents).map(([name, registrationName]) => [
            name,
            { registrationName },
          ]),
        ),
      }),
      modules: modulesOf({ ...expoModules(phone), ...services.expo, ExpoFetchModule }),
    },
    // Needed by the browser variants that test/phone/metro.config.js chooses. JEST_WORKER_ID tells
    // the animations library to work without its native part.
    process: { env: { JEST_WORKER_ID: '1' } },
    jest: {},
    __QUAREL_ENV__: values,
  });
  // Phones log this, too: react-native-gesture-handler asks the new architecture for an old list.
  const { error } = console;
  // The app's log makes up a tenth of each journey's time, and journeys only read these.
  const { log } = console;
  console.log = (...text: unknown[]) => {
    if (text[0] === 'Event' || text.includes('Error')) log.apply(console, text);
  };
  console.error = (...text: unknown[]) => {
    if (!String(text[0]).startsWith('[ReactNative Architecture]')) error.apply(console, text);
  };
  // `document`, `window`, `self` and `location`, as far as the app may see them.
  const seen = new Proxy(realm, {
    get: (_, name) =>
      name === 'document' ? undefined : name === 'location' ? { search } : realm[name],
  });
  const own = Object.entries(Object.getOwnPropertyDescriptors(realm)).filter(([name]) =>
    /^(\w*Event(Target)?|DOM\w+|Node\w*|\w*Element|Text|Document|HTMLCollection|\w+Observer\w*|CharacterData)$/.test(
      name,
    ),
  );
  const clock = {
    now: realm.nativePerformanceNow,
    timeOrigin: performance.timeOrigin,
    mark() {},
    measure() {},
    clearMarks() {},
    clearMeasures() {},
  };
  realm.__runApp(undefined, seen, seen, { search }, clock);
  realm.RN$AppRegistry.runApplication('quarel', { rootTag: 1, initialProps: {}, fabric: true });
  // React Native has put its own classes in their place, but journeys use the page's.
  for (const [name, old] of own) Object.defineProperty(realm, name, old);
  return hear;
}
