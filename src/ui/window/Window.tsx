import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { useIsScreenOnTop } from '@/navigation/handle';
import { ToastLayer } from '../toast/ToastLayer';
import { GestureRoot } from './GestureRoot';
import { hasToWait, LayerContext, useNewLayer } from './layers';
import { SystemWindow } from './SystemWindow';

type WindowProps = {
  children: ReactNode;
  /**
   * Called for Android's back button, Escape in browsers and VoiceOver's escape gesture, on the
   * topmost window only.
   */
  onRequestClose: () => void;
  /** The content fills the screen. */
  isWhole?: boolean;
};

/**
 * A native window above the screen, open while it is mounted, with its own gesture root. It opens
 * only when its screen is on top: iPhones show no window of a covered screen. They show none beside
 * another one either, so there it also waits until that has closed; a window rendered within
 * another one appears at once.
 */
export const Window = observer(function Window({ children, onRequestClose, isWhole }: WindowProps) {
  const isOnTop = useIsScreenOnTop();
  const [isShown, setIsShown] = useState(false);
  const layer = useNewLayer({ isWhole, isOpen: isShown || isOnTop });
  if (!isShown && (!isOnTop || hasToWait(layer))) return null;
  return (
    <SystemWindow
      transparent
      presentationStyle="overFullScreen"
      statusBarTranslucent
      navigationBarTranslucent
      onShow={() => setIsShown(true)}
      onRequestClose={onRequestClose}
    >
      <GestureRoot style={{ flex: 1 }} onAccessibilityEscape={onRequestClose}>
        <LayerContext value={layer}>
          {children}
          <ToastLayer />
        </LayerContext>
      </GestureRoot>
    </SystemWindow>
  );
});
