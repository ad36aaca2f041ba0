import { useInsertionEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import type { ModalProps } from 'react-native';
import { useEvent } from '@/foundation/useEvent';

/** Those that are open, the topmost last. */
const open: HTMLDialogElement[] = [];

/** The browser hands the focus in and back. The toolkit's window draws itself four times until it is there. */
export function SystemWindow({ children, transparent, onRequestClose }: ModalProps) {
  const [element] = useState(() => document.createElement('dialog'));
  const requestClose = useEvent(() => onRequestClose?.({} as never));

  // Before its content is there: a field in it may ask for the focus at once.
  useInsertionEffect(() => {
    const isTopmost = () => open.at(-1) === element;
    const handleKey = ({ key }: KeyboardEvent) => {
      if (key === 'Escape' && isTopmost()) requestClose();
    };
    const keepFocus = ({ target }: FocusEvent) => {
      if (isTopmost() && !element.contains(target as Node)) element.focus();
    };
    document.addEventListener('keyup', handleKey);
    document.addEventListener('focusin', keepFocus);
    element.tabIndex = -1;
    element.ariaModal = 'true';
    document.body.append(element);
    open.push(element);
    // Opened as a modal one, it would have the browser go through the whole page below.
    element.show();
    return () => {
      document.removeEventListener('keyup', handleKey);
      document.removeEventListener('focusin', keepFocus);
      open.splice(open.indexOf(element), 1);
      element.close();
      element.remove();
    };
  }, [element]);

  element.style.background = transparent ? 'none' : 'white';
  return createPortal(children, element);
}
