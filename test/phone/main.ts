// Starts the phone and the app on it.
import { createEngine, runApp, toApp } from './engine';
import * as libraries from './libraries';
import type { NativeLibrary } from './library';
import * as reactNative from './react-native';
import { startViews, uiManager } from './react-native/views';
import { startYoga } from './react-native/yoga';

const known: NativeLibrary[] = [...Object.values(reactNative), ...Object.values(libraries)];
const all = <Part extends 'modules' | 'expoModules' | 'views'>(part: Part) =>
  Object.assign({}, ...known.map((library) => library[part])) as NonNullable<NativeLibrary[Part]>;

/**
 * Any native method or class that is missing here. Its answer works as a promise of null and as a
 * subscription.
 */
function nothing() {
  return Object.assign(Promise.resolve(null), { remove: () => undefined });
}

/**
 * A registry of native modules. A module or method that is missing in `known` does nothing; a module
 * that is `undefined` there does not exist.
 */
function registry(known: Record<string, object | undefined>): object {
  const made: Record<string, object | undefined> = {};
  const make = (own: object) =>
    new Proxy(own, {
      get: (_, name) => {
        const found = name in own ? Reflect.get(own, name) : nothing;
        // Classes stay as they are.
        if (typeof found !== 'function' || found.prototype) return found;
        return (...args: unknown[]) => toApp(Reflect.apply(found, own, args));
      },
    });
  return new Proxy(known, {
    get: (_, name: string) => {
      if (!(name in made)) {
        const own = name in known ? known[name] : {};
        made[name] = own && make(own);
      }
      return made[name];
    },
  });
}

class Shared {
  addListener = nothing;
  release = nothing;
}
/** The base classes of Expo's native modules. */
const expoClasses = {
  EventEmitter: Shared,
  NativeModule: Shared,
  SharedObject: Shared,
  SharedRef: Shared,
};

async function start(): Promise<void> {
  // Texts are measured with them.
  const fonts = ['R', 'M', 'B'].map((weight) =>
    document.fonts.load(`10px AppleSDGothicNeo${weight}`, '가'),
  );
  await Promise.all([createEngine(), startYoga(), ...fonts]);
  const views = all('views');
  startViews(views);
  runApp({
    __nativeComponentRegistry__hasComponent: () => true,
    nativeFabricUIManager: uiManager,
    nativeModuleProxy: registry(all('modules')),
    RN$Bridgeless: true,
    expo: {
      ...expoClasses,
      uuidv4: () => crypto.randomUUID(),
      modules: registry(all('expoModules')),
      getViewConfig: (module: string, view?: string) => {
        const name = ['ViewManagerAdapter', module, ...(view ? [view] : [])].join('_');
        const { expoProps = [], expoEvents = [] } = views[name] ?? {};
        return {
          validAttributes: Object.fromEntries(expoProps.map((prop) => [prop, true])),
          directEventTypes: Object.fromEntries(
            expoEvents.map((event) => [event, { registrationName: event.replace(/^top/, 'on') }]),
          ),
        };
      },
    },
    // Needed by the browser variants that metro.config.js chooses. JEST_WORKER_ID tells the
    // animations library to work without its native part.
    process: { env: { JEST_WORKER_ID: '1' } },
    jest: {},
    // The local service has no key for maps, without which Android's would crash.
    __QUAREL_ENV__: { ...globalThis.__QUAREL_ENV__, AOS_MAP_KEY: 'phone' },
  });
}
void start();
