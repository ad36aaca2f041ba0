// Starts the phone and the app on it.
import { createEngine, inNative, runApp, toApp } from './engine';
import { asyncStorage } from './libraries/async-storage';
import { expoFetch } from './libraries/expo-fetch';
import { fileSystem } from './libraries/expo-file-system';
import { image } from './libraries/expo-image';
import { imageManipulator } from './libraries/expo-image-manipulator';
import { imagePicker } from './libraries/expo-image-picker';
import { linearGradient } from './libraries/expo-linear-gradient';
import { location as position } from './libraries/expo-location';
import { notifications } from './libraries/expo-notifications';
import { secureStore } from './libraries/expo-secure-store';
import { smallLibraries } from './libraries/expo-small';
import { video } from './libraries/expo-video';
import { lottie } from './libraries/lottie-react-native';
import { compressor } from './libraries/react-native-compressor';
import { gestureHandler } from './libraries/react-native-gesture-handler';
import { maps } from './libraries/react-native-maps';
import { otpVerify } from './libraries/react-native-otp-verify';
import { safeArea } from './libraries/react-native-safe-area-context';
import { screens } from './libraries/react-native-screens';
import { shareSheet } from './libraries/react-native-share';
import { svg } from './libraries/react-native-svg';
import { viewShot } from './libraries/react-native-view-shot';
import { webView } from './libraries/react-native-webview';
import type { NativeLibrary } from './library';
import { accessibility } from './react-native/accessibility';
import { animated } from './react-native/animated';
import { device } from './react-native/device';
import { dialogs } from './react-native/dialogs';
import { linking } from './react-native/linking';
import { modal } from './react-native/modal';
import { networking } from './react-native/networking';
import { permissions } from './react-native/permissions';
import { scrolling } from './react-native/scrolling';
import { statusBar } from './react-native/statusBar';
import { textViews } from './react-native/text';
import { textInput } from './react-native/textInput';
import './react-native/touches';
import { startViews, uiManager } from './react-native/views';
import { startYoga } from './react-native/yoga';

/** All native libraries, those of React Native first. */
const libraries: NativeLibrary[] = [
  ...[accessibility, animated, device, dialogs, linking, modal, networking, permissions],
  ...[scrolling, statusBar, { views: textViews }, textInput],
  ...[asyncStorage, compressor, expoFetch, fileSystem, gestureHandler, image, imageManipulator],
  ...[
    imagePicker,
    linearGradient,
    lottie,
    maps,
    notifications,
    otpVerify,
    position,
    safeArea,
    screens,
  ],
  ...[secureStore, shareSheet, smallLibraries, svg, video, viewShot, webView],
];
const all = <Part extends 'modules' | 'expoModules' | 'views'>(part: Part) =>
  Object.assign({}, ...libraries.map((library) => library[part])) as NonNullable<
    NativeLibrary[Part]
  >;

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
        return (...args: unknown[]) => inNative(() => toApp(Reflect.apply(found, own, args)));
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
