import type { ReactNode } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

type WindowProps = Pick<
  ModalProps,
  'animationType' | 'onDismiss' | 'onShow' | 'presentationStyle' | 'visible'
> & {
  children: ReactNode;
  /** The way back on Android, and Escape in a browser: only the topmost window hears it. */
  onRequestClose: () => void;
  isUnderStatusBar?: boolean;
};

const opaque = ['pageSheet', 'formSheet'];

/** A window of its own above the screen. Gestures work in it only because it holds their root. */
export function Window({
  children,
  isUnderStatusBar = true,
  presentationStyle = 'overFullScreen',
  ...props
}: WindowProps) {
  const isTransparent = !opaque.includes(presentationStyle);
  return (
    <Modal
      {...props}
      transparent={isTransparent}
      presentationStyle={presentationStyle}
      statusBarTranslucent={isUnderStatusBar}
      navigationBarTranslucent={isUnderStatusBar}
    >
      <GestureHandlerRootView style={{ flex: 1 }}>{children}</GestureHandlerRootView>
    </Modal>
  );
}
