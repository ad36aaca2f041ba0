// The browser part of react-native-gesture-handler, which has no types of its own outside of it.
declare module 'react-native-gesture-handler/lib/module/web/Gestures' {
  type Handler = import('./gestures').Handler;
  export const Gestures: Record<string, new (delegate: object) => Handler>;
}
declare module 'react-native-gesture-handler/lib/module/web/tools/GestureHandlerWebDelegate' {
  export class GestureHandlerWebDelegate {}
}
declare module 'react-native-gesture-handler/lib/module/web/tools/InteractionManager' {
  type Handler = import('./gestures').Handler;
  const InteractionManager: {
    instance: { configureInteractions: (handler: Handler, config: object) => void };
  };
  export default InteractionManager;
}
declare module 'react-native-gesture-handler/lib/module/web/tools/NodeManager' {
  type Handler = import('./gestures').Handler;
  const NodeManager: {
    getHandler: (tag: number) => Handler;
    createGestureHandler: (tag: number, handler: Handler) => void;
    dropGestureHandler: (tag: number) => void;
  };
  export default NodeManager;
}
