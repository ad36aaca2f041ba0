import { Platform } from 'react-native';

type Told = { target?: string };

/** The last focused element of each covered screen, by its route key. */
const left = new Map<string | undefined, HTMLElement>();

/**
 * Whether the last input was a touch or click. Browsers show the focus ring after any key press,
 * also after typing.
 */
let isByFinger = false;
if (Platform.OS === 'web') {
  for (const type of ['pointerdown', 'keydown']) {
    addEventListener(type, () => (isByFinger = type === 'pointerdown'), true);
  }
}

/**
 * `screenListeners` for a stack in browsers: restores the focus when the user returns to a screen,
 * so that keyboard users continue where they were.
 */
export const keptFocus =
  Platform.OS === 'web'
    ? {
        blur: ({ target }: Told) => {
          const element = document.activeElement;
          // Focusing a text field would open a phone's keyboard.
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
