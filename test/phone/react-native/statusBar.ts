// The system's bars, which the app is drawn behind. It only chooses whether the clock and Android's
// buttons are light.
import type { NativeLibrary } from '../library';
import { insets } from '../settings';

const bars = document.createElement('div');
bars.id = 'bars';
bars.role = 'timer';
document.body.append(bars);

function drawBars(): void {
  const { top, bottom } = insets();
  bars.style.setProperty('--top', `${top}px`);
  bars.style.setProperty('--bottom', `${bottom}px`);
}
drawBars();
window.addEventListener('resize', drawBars);
// The app's next window doesn't know what the last one was told.
window.addEventListener('reopen', () => {
  delete bars.dataset.buttons;
});

export const statusBar: NativeLibrary = {
  expoModules: {
    ExpoNavigationBar: {
      setStyle: async (style: string) => {
        bars.dataset.buttons = style;
      },
    },
  },
  modules: {
    StatusBarManager: {
      getConstants: () => ({ HEIGHT: insets().top }),
      setStyle: (style: string) => {
        bars.style.color = style === 'light-content' ? 'white' : 'black';
      },
    },
  },
};
