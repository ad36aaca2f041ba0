// The system's bars, which the app is drawn behind. It only chooses whether the clock and Android's
// buttons are light.
import type { NativeLibrary } from '../library';
import { insets, system } from '../settings';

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

export function colourClock(isLight: boolean): void {
  bars.style.color = isLight ? 'white' : 'black';
}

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
        // An iPhone's screens decide it (RCTStatusBarManager.mm, `setStyle`).
        if (system === 'ios') throw new Error('StatusBar does nothing on iPhones');
        colourClock(style === 'light-content');
      },
    },
  },
};
