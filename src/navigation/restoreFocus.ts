import { Platform } from 'react-native';

type ScreenEvent = { target?: string };

/** The last focused element of each covered screen, by its route key. */
const lastFocused = new Map<string | undefined, HTMLElement>();

/**
 * Whether the last input was a touch or click. Browsers alone would show the focus ring to anybody
 * who has typed something before.
 */
let isPointerUsed = false;
if (Platform.OS === 'web') {
  for (const type of ['pointerdown', 'keydown']) {
    addEventListener(type, () => (isPointerUsed = type === 'pointerdown'), true);
  }
}

/**
 * `screenListeners` for a stack in browsers: restores the focus when the user returns to a screen,
 * so that keyboard users continue where they were.
 */
export const restoreFocus =
  Platform.OS === 'web'
    ? {
        blur: ({ target }: ScreenEvent) => {
          const element = document.activeElement;
          // A text field would open a phone's keyboard, and the body has no focus to restore.
          if (element instanceof HTMLElement && !element.matches('body, input, textarea')) {
            lastFocused.set(target, element);
          }
        },
        focus: ({ target }: ScreenEvent) => {
          lastFocused.get(target)?.focus({ preventScroll: true, focusVisible: !isPointerUsed });
          lastFocused.delete(target);
        },
      }
    : undefined;
