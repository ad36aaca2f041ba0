import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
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
 * A native window above the screen, open while it is mounted, with its own gesture root. iOS never
 * shows a window that is opened beside another one, so there it waits until that has closed; a
 * window rendered within another one appears at once.
 */
export const Window = observer(function Window({ children, onRequestClose, isWhole }: WindowProps) {
  const layer = useNewLayer(isWhole);
  return (
    <SystemWindow
      visible={!hasToWait(layer)}
      transparent
      presentationStyle="overFullScreen"
      statusBarTranslucent
      navigationBarTranslucent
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
