// Gestures: the library's own recognisers for browsers, which watch the elements of views. What they
// tell is sent as its native part does.
import { Gestures } from 'react-native-gesture-handler/lib/module/web/Gestures';
import { GestureHandlerWebDelegate } from 'react-native-gesture-handler/lib/module/web/tools/GestureHandlerWebDelegate';
import InteractionManager from 'react-native-gesture-handler/lib/module/web/tools/InteractionManager';
import NodeManager from 'react-native-gesture-handler/lib/module/web/tools/NodeManager';
import { emit, emitAtOnce } from '../engine';
import type { NativeLibrary } from '../library';
import { startGesture } from '../react-native/touches';
import { findView } from '../react-native/views';

/** The states of a gesture (State.ts). */
const [FAILED, BEGAN, ACTIVE, END] = [1, 2, 4, 5];
/** Stands for the scrolling of a list, which panning.ts does. */
const NATIVE = 'NativeViewGestureHandler';

/** Who hears of a gesture: worklets, on the phone's own thread (ActionType.ts). */
const WORKLET = 1;

type Event = { nativeEvent: { state?: number } };
const handlersFor = (listener: number) => {
  const tell = listener === WORKLET ? emitAtOnce : emit;
  const send =
    (name: string) =>
    ({ nativeEvent }: Event) =>
      tell(name, JSON.parse(JSON.stringify(nativeEvent)));
  return {
    onGestureHandlerEvent: send('onGestureHandlerEvent'),
    onGestureHandlerStateChange: (event: Event) => {
      if (event.nativeEvent.state === ACTIVE) startGesture();
      send('onGestureHandlerStateChange')(event);
    },
  };
};

type Config = { waitFor?: number[] };
/** The gestures of lists. */
const ofLists = new Map<number, Config>();

/**
 * An iPhone's list waits for those gestures that have to fail first
 * (`shouldBeRequiredToFailByGestureRecognizer` in RNGestureHandler.mm).
 */
const isHeldBack = (tag: number) =>
  (ofLists.get(tag)?.waitFor ?? []).some((other) => NodeManager.getHandler(other).state === BEGAN);

function update(tag: number, config: Config): void {
  if (ofLists.has(tag)) {
    ofLists.set(tag, config);
    return;
  }
  const handler = NodeManager.getHandler(tag);
  handler.updateGestureConfig(config);
  InteractionManager.instance.configureInteractions(handler, config);
}

/** After the views that it speaks of, which are still being drawn. */
const later =
  <Args extends unknown[]>(act: (...args: Args) => void) =>
  (...args: Args) =>
    void setTimeout(() => act(...args));

/** The gestures that have a view. */
const attached = new Set<number>();

export const gestureHandler: NativeLibrary = {
  modules: {
    RNGestureHandlerModule: {
      createGestureHandler: later((name: string, tag: number, config: object) => {
        if (name === NATIVE) {
          ofLists.set(tag, config);
          return;
        }
        const Gesture = Gestures[name];
        if (!Gesture) throw new Error(`No gesture ${name}`);
        NodeManager.createGestureHandler(tag, new Gesture(new GestureHandlerWebDelegate()));
        update(tag, config);
      }),
      attachGestureHandler: later((tag: number, view: number, listener: number) => {
        const found = findView(view);
        if (!found) return;
        if (ofLists.has(tag)) {
          found.isHeldBack = () => isHeldBack(tag);
          return;
        }
        NodeManager.getHandler(tag).init(found.element, { current: handlersFor(listener) });
        attached.add(tag);
      }),
      updateGestureHandler: later(update),
      /** Called by gestures that the app itself begins (`manualActivation`). */
      setGestureState: (tag: number, state: number) => {
        const handler = NodeManager.getHandler(tag);
        if (state === BEGAN) handler.begin();
        if (state === ACTIVE) handler.activate(true);
        if (state === FAILED) handler.fail();
        if (state === END) handler.end();
      },
      dropGestureHandler: later((tag: number) => {
        ofLists.delete(tag);
        if (attached.delete(tag)) NodeManager.dropGestureHandler(tag);
      }),
    },
  },
};
