import { Platform } from 'react-native';
import { flushTyped } from './debouncedText';

/**
 * In browsers, a click takes the focus from the input, and the layout would change under the
 * pointer. Phones keep the focus.
 */
export const keepFocus =
  Platform.OS === 'web'
    ? {
        onMouseDown: (event: { preventDefault: () => void }) => {
          event.preventDefault();
          flushTyped();
        },
      }
    : undefined;
