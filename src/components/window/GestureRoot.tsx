/** Gestures work below it. Every window of the system needs one of its own. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
