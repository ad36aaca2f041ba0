import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ToastLayer } from '../toast/ToastLayer';
import { GestureRoot } from './GestureRoot';
import { hasToWait, LayerContext, useNewLayer } from './layers';
import { SystemWindow } from './SystemWindow';

type WindowProps = {
  children: ReactNode;
  /**
   * The way back on Android, Escape in a browser, and VoiceOver's sign for it on an iPhone: only the
   * topmost window hears it.
   */
  onRequestClose: () => void;
  /** Its content fills the screen. */
  isWhole?: boolean;
};

/**
 * A window of its own above the screen, as long as it is drawn. Gestures work in it only because it
 * holds their root. iOS never shows a window that is opened beside another, so there it waits until
 * the other has gone; one that is drawn inside the other appears at once.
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
