// The app's JavaScript engine. The app runs in a realm of its own, that of a hidden frame, which only
// has what the phones' engine, Hermes, has.
import { inApp, timer } from './thread';

/** Global names of the language; Hermes has no others. */
const language = new Set(
  (
    'Object Function Array Number Boolean String Symbol BigInt Math JSON Date RegExp Promise Proxy Reflect ' +
    'Map Set WeakMap WeakSet WeakRef Intl globalThis undefined NaN Infinity eval isFinite isNaN ' +
    'parseFloat parseInt escape unescape encodeURI encodeURIComponent decodeURI decodeURIComponent ' +
    'Error AggregateError EvalError RangeError ReferenceError SyntaxError TypeError URIError ' +
    'ArrayBuffer DataView Int8Array Uint8Array Uint8ClampedArray Int16Array Uint16Array Int32Array ' +
    'Uint32Array Float32Array Float64Array BigInt64Array BigUint64Array'
  ).split(' '),
);
/** Parts of the language that browsers have and Hermes lacks. */
const missing = {
  Array: ['fromAsync'],
  'Array.prototype': ['toSorted'],
  Intl: [
    ...['DisplayNames', 'DurationFormat', 'ListFormat', 'Locale'],
    ...['PluralRules', 'RelativeTimeFormat', 'Segmenter'],
  ],
  Map: ['groupBy'],
  Object: ['groupBy'],
  Promise: ['try', 'withResolvers'],
};

type Realm = Record<string, unknown> & {
  Promise: PromiseConstructor;
  Error: ErrorConstructor;
  structuredClone?: typeof structuredClone;
};
let realm: Realm;
let copyToRealm: typeof structuredClone;

let skipped = 0;
/** The app's time, from that of a browser's event. */
export const appTime = (time: number) => time + skipped;
window.addEventListener('skipTime', (event) => {
  skipped += (event as CustomEvent<number>).detail;
});

const { log, error } = console;
/** The app's log makes up a tenth of each journey's time, and journeys only read these. */
const quietConsole = {
  ...console,
  log: (...text: unknown[]) => {
    if (text[0] === 'Event' || text.includes('Error')) log(...text);
  },
  error: (...text: unknown[]) => {
    // react-native-gesture-handler asks the new architecture for an old list, on phones, too.
    if (!String(text[0]).startsWith('[ReactNative Architecture]')) error(...text);
  },
};

// Each asks for the page's timer when it is called: a journey may have replaced it.
const [startTimeout, clearTimeout] = timer(
  (...how) => window.setTimeout(...how),
  (id) => window.clearTimeout(id),
);
const [startInterval, clearInterval] = timer(
  (...how) => window.setInterval(...how),
  (id) => window.clearInterval(id),
);
const [requestFrame, cancelAnimationFrame] = timer(
  (draw) => window.requestAnimationFrame(draw),
  (id) => window.cancelAnimationFrame(id),
);
const timers = {
  setTimeout: startTimeout,
  clearTimeout,
  setInterval: startInterval,
  clearInterval,
  // By the same clock as `nativePerformanceNow`: animations compare the two.
  requestAnimationFrame: (draw: FrameRequestCallback) =>
    requestFrame((time) => draw(appTime(Number(time)))),
  cancelAnimationFrame,
};

/** Creates the realm and reads the app's bundle. */
export async function createEngine(): Promise<void> {
  const host = document.createElement('div');
  host.hidden = true;
  const frame = document.createElement('iframe');
  // Closed, so that journeys don't find it among the app's web pages.
  host.attachShadow({ mode: 'closed' }).append(frame);
  document.documentElement.append(host);
  realm = frame.contentWindow as unknown as Realm;
  copyToRealm = (realm.structuredClone as typeof structuredClone).bind(realm);

  const inner = frame.contentDocument as Document;
  const script = inner.createElement('script');
  script.src = '/app.js';
  const isRead = new Promise((resolve) => {
    script.onload = resolve;
  });
  inner.head.append(script);
  await isRead;

  const { __runApp, EventTarget } = realm;
  // The last ones are of journeys: Playwright's clock, and the counter of test/countModules.ts.
  const isKept = (name: string) => language.has(name) || /^__|^startedModules$/.test(name);
  const remove = (from: object, names: string[]) => {
    for (const name of names) Reflect.deleteProperty(from, name);
  };
  const { prototype } = EventTarget as { prototype: object };
  remove(prototype, Object.getOwnPropertyNames(prototype));
  remove(
    realm,
    Object.getOwnPropertyNames(realm).filter((name) => !isKept(name)),
  );
  for (const [owner, names] of Object.entries(missing)) {
    const from = owner
      .split('.')
      .reduce((found, name) => found[name] as Realm, realm as Record<string, unknown>);
    remove(from, names);
  }
  Object.assign(realm, {
    __runApp,
    // Otherwise React Native replaces `Promise`, and `instanceof` fails for those of async functions.
    HermesInternal: { hasPromise: () => true },
    console: quietConsole,
    TextEncoder,
    atob: atob.bind(window),
    btoa: btoa.bind(window),
    nativePerformanceNow: () => appTime(performance.now()),
  });
  // Always the page's time, also once a journey has replaced it: Playwright's clock gives each frame
  // one of its own, and moves one after the other.
  for (const [name, timer] of Object.entries(timers))
    Object.defineProperty(realm, name, { get: () => timer, set: () => undefined });
  Object.defineProperty(realm, 'Date', { get: () => Date, set: () => undefined });
  Object.defineProperty(window, 'startedModules', { get: () => realm.startedModules });
}

/** Runs the app, with these globals of React Native's and Expo's native code. */
export function runApp(globals: object): void {
  Object.assign(realm, globals, {
    RN$registerCallableModule: (name: string, get: () => Emitter) => {
      if (name === 'RCTDeviceEventEmitter') emitter = get;
    },
  });
  // A frame's `document` and `location` can't be deleted, only hidden.
  const hidden = { location: { search: location.search } };
  const global = new Proxy(realm, {
    get: (_, name: string) =>
      /^(document|location|top|parent|frames)$/.test(name)
        ? Reflect.get(hidden, name)
        : realm[name],
  });
  (realm.__runApp as (...given: unknown[]) => void)(global, global, global, hidden.location);
  drawApp();
}

/** React Native counts the roots that it draws in steps of ten. */
let rootTag = 1;

function drawApp(): void {
  const { runApplication } = realm.RN$AppRegistry as {
    runApplication: (name: string, options: object) => void;
  };
  runApplication('quarel', { rootTag, initialProps: {}, fabric: true });
}

/**
 * Android has closed the app and opens it again, but its code has kept running: only the views are made
 * anew (`onHostDestroy` in ReactDelegate.kt).
 */
export function reopenApp(): void {
  inApp(() => {
    (realm.RN$stopSurface as (root: number) => void)(rootTag);
    rootTag += 10;
  });
  inApp(drawApp);
}

type Emitter = { emit: (name: string, body?: unknown) => void };
let emitter: (() => Emitter) | undefined;

/** Sends an event to those of the app's functions that run on the phone's own thread (worklets). */
export const emitAtOnce = (name: string, body: unknown) => emitter?.().emit(name, toApp(body));

/** Sends an event of the phone, for `DeviceEventEmitter`, `NativeEventEmitter` and the like. */
export const emit = (name: string, body?: unknown) => inApp(() => emitAtOnce(name, body));

const isData = (value: object) =>
  [Object.prototype, Array.prototype, Uint8Array.prototype, ArrayBuffer.prototype, null].includes(
    Object.getPrototypeOf(value),
  );

/** What native code answers, as objects of the app's realm: `instanceof` tells realms apart. */
export function toApp(value: unknown): unknown {
  if (value instanceof Promise) {
    return new realm.Promise((resolve, reject) => {
      value.then(
        (answer) => inApp(() => resolve(toApp(answer))),
        (cause) => inApp(() => reject(toApp(cause))),
      );
    });
  }
  if (value instanceof Error)
    return Object.assign(new realm.Error(value.message), { name: value.name }, value);
  if (typeof value !== 'object' || value === null || !isData(value)) return value;
  try {
    return copyToRealm(value);
  } catch {
    // It has functions, or objects that both share.
    return value;
  }
}
