import type { NativeLibrary } from '../library';
import { type NativeView, send } from '../react-native/views';
import { insets, screenSize } from '../settings';

const metrics = () => ({ frame: { x: 0, y: 0, ...screenSize() }, insets: insets() });
const tellInsets = (view: NativeView) => send(view, 'topInsetsChange', metrics());

export const safeArea: NativeLibrary = {
  modules: {
    RNCSafeAreaContext: { getConstants: () => ({ initialWindowMetrics: metrics() }) },
  },
  views: { RNCSafeAreaProvider: { appeared: tellInsets, placed: tellInsets } },
};
