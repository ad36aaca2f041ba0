import { Platform } from 'react-native';
import { flushTyped } from './debouncedText';

/**
 * In a browser a click would take the focus from the field that is being filled in, and the form
 * change under the finger. Phones leave it there.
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
