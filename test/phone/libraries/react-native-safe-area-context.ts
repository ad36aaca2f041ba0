import type { NativeLibrary } from '../library';
import { type NativeView, send } from '../react-native/views';
import { screenSize } from '../settings';

const tellInsets = (view: NativeView) =>
  send(view, 'topInsetsChange', {
    frame: { x: 0, y: 0, ...screenSize() },
    insets: { top: 0, right: 0, bottom: 0, left: 0 },
  });

export const safeArea: NativeLibrary = {
  views: { RNCSafeAreaProvider: { appeared: tellInsets, placed: tellInsets } },
};
