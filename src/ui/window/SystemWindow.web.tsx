import { useInsertionEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import type { ModalProps } from 'react-native';
import { useEvent } from '@/foundation/useEvent';

/** The browser hands the focus in and back. The toolkit's window draws itself four times until it is there. */
export function SystemWindow({ children, transparent, onRequestClose }: ModalProps) {
  const [element] = useState(() => document.createElement('dialog'));
  const requestClose = useEvent(() => onRequestClose?.({} as never));

  // Before its content is there: a field in it may ask for the focus at once.
  useInsertionEffect(() => {
    // Each is added to the page when it opens.
    const isTopmost = () => element.matches(':last-of-type');
    const handleKey = ({ key }: KeyboardEvent) => {
      if (key === 'Escape' && isTopmost()) requestClose();
    };
    // A screen that opens while the window still closes asks for the focus too early: it gets it then.
    let refused: HTMLElement | undefined;
    const keepFocus = ({ target }: FocusEvent) => {
      if (target === element || !isTopmost()) return;
      refused = element.contains(target as Node) ? undefined : (target as HTMLElement);
      if (refused) element.focus();
    };
    document.addEventListener('keyup', handleKey);
    document.addEventListener('focusin', keepFocus);
    element.tabIndex = -1;
    element.ariaModal = 'true';
    document.body.append(element);
    // Opened as a modal one, it would have the browser go through the whole page below.
    element.show();
    return () => {
      document.removeEventListener('keyup', handleKey);
      document.removeEventListener('focusin', keepFocus);
      element.close();
      element.remove();
      refused?.focus();
    };
  }, [element]);

  element.style.background = transparent ? 'none' : 'white';
  return createPortal(children, element);
}
