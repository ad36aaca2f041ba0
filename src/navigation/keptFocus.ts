import { Platform } from 'react-native';

type Told = { target?: string };

/** By the key of its covered screen. */
const left = new Map<string | undefined, HTMLElement>();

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
          left.get(target)?.focus({ preventScroll: true });
          left.delete(target);
        },
      }
    : undefined;
