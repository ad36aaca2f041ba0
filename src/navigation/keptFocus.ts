import { Platform } from 'react-native';

type Told = { target?: string };

/** By the key of its covered screen. */
const left = new Map<string | undefined, HTMLElement>();

/** Of whoever has typed something, a browser takes it that keys lead through the page. */
let isByFinger = false;
if (Platform.OS === 'web') {
  for (const type of ['pointerdown', 'keydown']) {
    addEventListener(type, () => (isByFinger = type === 'pointerdown'), true);
  }
}

/**
 * For a stack's `screenListeners`: whoever comes back to a screen of a browser by the keyboard goes on
 * at what has led away.
 */
export const keptFocus =
  Platform.OS === 'web'
    ? {
        blur: ({ target }: Told) => {
          const element = document.activeElement;
          // A field would open the keyboard of a phone. A closed screen leaves the focus to the page.
          if (element instanceof HTMLElement && !element.matches('body, input, textarea')) {
            left.set(target, element);
          }
        },
        focus: ({ target }: Told) => {
          left.get(target)?.focus({ preventScroll: true, focusVisible: !isByFinger });
          left.delete(target);
        },
      }
    : undefined;
