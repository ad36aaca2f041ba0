// Gestures: the recognisers that react-native-gesture-handler has for browsers, watched on the
// drawn elements, with their events sent as its native part does.
import { Gestures } from 'react-native-gesture-handler/lib/module/web/Gestures';
import { GestureHandlerWebDelegate } from 'react-native-gesture-handler/lib/module/web/tools/GestureHandlerWebDelegate';
import InteractionManager from 'react-native-gesture-handler/lib/module/web/tools/InteractionManager';
import NodeManager from 'react-native-gesture-handler/lib/module/web/tools/NodeManager';
import type { PageScreen } from './views';

/** One of the library's recognisers. */
export type Handler = {
  init: (element: Element, handlers: object) => void;
  updateGestureConfig: (config: object) => void;
};

export function createGestures(screen: PageScreen, tell: (name: string, body: unknown) => void) {
  const send =
    (name: string) =>
    ({ nativeEvent }: { nativeEvent: object }) =>
      tell(name, JSON.parse(JSON.stringify(nativeEvent)));
  const handlers = {
    current: {
      onGestureHandlerEvent: send('onGestureHandlerEvent'),
      onGestureHandlerStateChange: send('onGestureHandlerStateChange'),
    },
  };
  const updateGestureHandler = (tag: number, config: object) => {
    const handler = NodeManager.getHandler(tag);
    handler.updateGestureConfig(config);
    InteractionManager.instance.configureInteractions(handler, config);
  };
  return {
    createGestureHandler: (name: string, tag: number, config: object) => {
      const Gesture = Gestures[name];
      if (!Gesture) throw new Error(`No gesture ${name}`);
      NodeManager.createGestureHandler(tag, new Gesture(new GestureHandlerWebDelegate()));
      updateGestureHandler(tag, config);
    },
    attachGestureHandler: (tag: number, view: number) => {
      const element = screen.get(view)?.element;
      if (element) NodeManager.getHandler(tag).init(element, handlers);
    },
    updateGestureHandler,
    dropGestureHandler: (tag: number) => NodeManager.dropGestureHandler(tag),
  };
}
