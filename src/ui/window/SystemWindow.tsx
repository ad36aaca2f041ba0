import { useEffect, useState } from 'react';
import { Modal, type ModalProps, Platform } from 'react-native';

/**
 * Milliseconds after which an iPhone has surely shown a window, if it does. After a cancelled swipe
 * back it waits for the screen to return.
 */
const PATIENCE = 1_000;
/** Milliseconds after which the iPhone has noticed that the window was withdrawn. */
const PAUSE = 100;

/**
 * The system's own window above the screen, which handles the back button. iPhones silently ignore
 * a window that opens while the system's photo picker or share sheet is there, or slides away: it
 * is withdrawn and offered again until they have shown it.
 */
export function SystemWindow({ onShow, ...props }: ModalProps) {
  const [isShown, setIsShown] = useState(Platform.OS !== 'ios');
  const [isOffered, setIsOffered] = useState(true);
  useEffect(() => {
    if (isShown) return;
    const timer = setTimeout(() => setIsOffered(!isOffered), isOffered ? PATIENCE : PAUSE);
    return () => clearTimeout(timer);
  }, [isShown, isOffered]);
  return (
    <Modal
      {...props}
      visible={isShown || isOffered}
      onShow={(event) => {
        setIsShown(true);
        onShow?.(event);
      }}
    />
  );
}
