import { createContext, runInContext, type Script } from 'node:vm';
import type { BuildValues } from '../../src/platform/env';
import { countModules } from '../countModules';
import { expoClasses, expoModules, modulesOf, type Phone, plainModules } from './modules';
import { createViews, type View } from './views';

const PATIENCE = 60_000;

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** The globals of the phone's JavaScript engine besides the language itself. */
const engine = {
  ...{ console, TextEncoder, atob, btoa },
  ...{ setTimeout, clearTimeout, setInterval, clearInterval },
  requestAnimationFrame: (draw: (time: number) => void) =>
    setTimeout(() => draw(performance.now()), 16),
  cancelAnimationFrame: clearTimeout,
  nativePerformanceNow: () => performance.now(),
  __nativeComponentRegistry__hasComponent: () => true,
};

/** Parts of the language that Node has and the phones' engine, Hermes, lacks. */
const missing = {
  globalThis: ['Atomics', 'FinalizationRegistry', 'SharedArrayBuffer', 'WebAssembly'],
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

/**
 * Runs the app's bundle on a simulated phone. With `?gallery` as `search` it opens the component
 * gallery.
 */
export function startPhone(app: Script, values: BuildValues, phone: Phone, search = '') {
  const { send, visible, manager, dom } = createViews();
  const callable: Record<string, () => { emit: (...event: unknown[]) => void }> = {};
  const emit = (...event: unknown[]) => callable.RCTDeviceEventEmitter?.().emit(...event);
  const modules = modulesOf({ ...plainModules(phone, emit), NativeDOMCxx: dom });

  const realm = createContext({
    ...engine,
    nativeFabricUIManager: manager,
    nativeModuleProxy: modules,
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, get: (typeof callable)[string]) => {
      callable[name] = get;
    },
    expo: {
      ...expoClasses,
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
      modules: modulesOf(expoModules(phone)),
    },
    // Needed by the browser variants that metro.config.js chooses. JEST_WORKER_ID tells the
    // animations library to work without its native part.
    process: { env: { JEST_WORKER_ID: '1' } },
    jest: {},
    __QUAREL_ENV__: values,
    location: { search },
  });
  for (const [owner, names] of Object.entries(missing)) {
    for (const name of names) runInContext(`delete ${owner}.${name}`, realm);
  }
  countModules(realm);
  app.runInContext(realm);
  realm.RN$AppRegistry.runApplication('quarel', { rootTag: 1, initialProps: {}, fabric: true });

  const textOf = ({ props }: View) => props.text || props.placeholder || props.accessibilityLabel;
  const texts = () => visible().flatMap(({ props }) => (props.text ? String(props.text) : []));

  async function until<Found>(what: string, look: () => Found | undefined): Promise<Found> {
    const end = Date.now() + PATIENCE;
    while (Date.now() < end) {
      const found = look();
      if (found) return found;
      await pause(20);
    }
    throw new Error(`${phone.system}: no ${what} among ${texts().join(' | ')}`);
  }
  /** Waits for a view whose text, placeholder or label ends with `text`. */
  const find = (text: string) =>
    until(`"${text}"`, () => visible().find((view) => String(textOf(view)).endsWith(text)));

  /** Finds a view that can be pressed, unlike an input. */
  const findButton = (text: string) => {
    const has = (view: View): boolean => textOf(view) === text || view.children.some(has);
    const isButton = (view: View) => view.props.onClick && has(view);
    return until(`button "${text}"`, () => visible().findLast(isButton));
  };

  /**
   * Horizontal rows inside pages that can be swiped. On Android the pages take the gesture unless
   * the row has `nestedScrollEnabled`.
   */
  const stuckRows = (views: View[], isInside = false): View[] =>
    views.flatMap((view) => {
      const isRow =
        view.kind === 'AndroidHorizontalScrollView' && view.props.scrollEnabled !== false;
      const below = stuckRows(view.children, isInside || isRow);
      return isRow && isInside && !view.props.nestedScrollEnabled ? [view, ...below] : below;
    });

  return {
    texts,
    hasStuckRow: () => stuckRows(visible()).length > 0,
    /** Whether a row of an inverted list has several parts: they are drawn in reverse order. */
    hasReversedRow: () =>
      visible().some(
        ({ props, children }) => props.flexDirection === 'column-reverse' && children.length > 1,
      ),
    startedModules: (): number => realm.startedModules,
    find,
    /** Presses the button with this text, as a screen reader does. */
    press: async (text: string) => send(await findButton(text), 'topClick'),
    /**
     * Double-taps a button. Both taps go to the same view, as on a phone until a new screen covers
     * it.
     */
    tapTwice: async (text: string) => {
      const button = await findButton(text);
      // The app ignores taps right after a screen has opened.
      await pause(500);
      for (const event of ['topTouchStart', 'topTouchEnd', 'topTouchStart', 'topTouchEnd']) {
        const touch = {
          identifier: 0,
          target: button.tag,
          pageX: 9,
          pageY: 9,
          timestamp: performance.now(),
        };
        const touches = event === 'topTouchStart' ? [touch] : [];
        send(button, event, { ...touch, touches, changedTouches: [touch] });
        await pause(20);
      }
    },
    /** Types into the input whose placeholder or label ends with `name`. */
    type: async (name: string, text: string) => {
      const isInput = (view: View) =>
        /TextInput/.test(view.kind) && String(textOf(view)).endsWith(name);
      const input = await until(`input "${name}"`, () => visible().find(isInput));
      send(input, 'topChange', { text, eventCount: 1 });
    },
    /** Closes the top screen, once there is one above the first. */
    goBack: async () => {
      const stack = () => visible().find(({ kind }) => kind === 'RNSScreenStack')?.children ?? [];
      send(await until('way back', () => stack()[1]), 'topDismissed', { dismissCount: 1 });
    },
    openLink: (url: string) => emit('url', { url }),
    /** Receives a text message, which only Android passes on to the app. */
    receiveText: (text: string) => emit('com.faizalshap.otpVerify:otpReceived', text),
  };
}
