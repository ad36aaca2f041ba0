// The browser part of react-native-gesture-handler, which has no types outside of the library.
declare module 'react-native-gesture-handler/lib/module/web/Gestures' {
  export type Handler = {
    state: number;
    init: (element: Element, handlers: object) => void;
    updateGestureConfig: (config: object) => void;
    begin: () => void;
    activate: (isForced: boolean) => void;
    fail: () => void;
    end: () => void;
  };
  export const Gestures: Record<string, new (delegate: object) => Handler>;
}
declare module 'react-native-gesture-handler/lib/module/web/tools/GestureHandlerWebDelegate' {
  export class GestureHandlerWebDelegate {}
}
declare module 'react-native-gesture-handler/lib/module/web/tools/InteractionManager' {
  type Handler = import('react-native-gesture-handler/lib/module/web/Gestures').Handler;
  const InteractionManager: {
    instance: { configureInteractions: (handler: Handler, config: object) => void };
  };
  export default InteractionManager;
}
declare module 'react-native-gesture-handler/lib/module/web/tools/NodeManager' {
  type Handler = import('react-native-gesture-handler/lib/module/web/Gestures').Handler;
  const NodeManager: {
    getHandler: (tag: number) => Handler;
    createGestureHandler: (tag: number, handler: Handler) => void;
    dropGestureHandler: (tag: number) => void;
  };
  export default NodeManager;
}
