/** Gestures need no root in browsers, and the first screen does without their library. */
export { View as GestureRoot } from 'react-native';
