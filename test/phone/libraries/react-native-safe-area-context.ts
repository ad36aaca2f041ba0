import type { NativeLibrary } from '../library';
import { type NativeView, send } from '../react-native/views';
import { insets, screenSize } from '../settings';

const metrics = () => ({ frame: { x: 0, y: 0, ...screenSize() }, insets: insets() });
const tellInsets = (view: NativeView) => send(view, 'topInsetsChange', metrics());

// The system's bars, which the app is drawn behind.
const bars = document.createElement('div');
bars.id = 'bars';
bars.ariaHidden = 'true';
document.body.append(bars);
function drawBars(): void {
  const { top, bottom } = insets();
  bars.style.setProperty('--top', `${top}px`);
  bars.style.setProperty('--bottom', `${bottom}px`);
}
drawBars();
window.addEventListener('resize', drawBars);

export const safeArea: NativeLibrary = {
  modules: {
    RNCSafeAreaContext: { getConstants: () => ({ initialWindowMetrics: metrics() }) },
  },
  views: { RNCSafeAreaProvider: { appeared: tellInsets, placed: tellInsets } },
};
