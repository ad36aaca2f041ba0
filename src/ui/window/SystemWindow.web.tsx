import { useEffect, useInsertionEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import type { ModalProps } from 'react-native';
import { useEvent } from '@/foundation/useEvent';

/**
 * A dialog element, which manages the focus. react-native-web's modal renders four times before it
 * is visible.
 */
export function SystemWindow({ children, transparent, onShow, onRequestClose }: ModalProps) {
  const [element] = useState(() => document.createElement('dialog'));
  const requestClose = useEvent(() => onRequestClose?.({} as never));

  // Runs before the content mounts, since a field in it may request the focus at once.
  useInsertionEffect(() => {
    // Each window is appended to the page when it opens.
    const isTopmost = () => element.matches(':last-of-type');
    const handleKey = ({ key }: KeyboardEvent) => {
      if (key === 'Escape' && isTopmost()) requestClose();
    };
    // An element that requests the focus while the window is still closing gets it afterwards.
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
    // `showModal()` would make everything below inert, and the browser recalculate all its styles.
    element.show();
    return () => {
      document.removeEventListener('keyup', handleKey);
      document.removeEventListener('focusin', keepFocus);
      element.close();
      element.remove();
      refused?.focus();
    };
  }, [element]);

  const show = useEvent(() => onShow?.({} as never));
  useEffect(() => show(), []);

  element.style.background = transparent ? 'none' : 'white';
  return createPortal(children, element);
}
