import type { ModalProps as WindowProps } from 'react-native';
import { useScreenBlur } from '@/navigation/handle';
import { Backdrop } from '../Backdrop';
import { ToastMessage } from '../toast/ToastMessage';
import { Window } from '../Window';
import {
  type ModalContentProps,
  type ModalContents,
  type ModalProps,
  type ModalResult,
  type ModalType,
  modalContents,
} from './modalContents';

export type _ModalProps<Type extends ModalType> = {
  isVisible: boolean;
  modalType: Type;
  onCallback?: (result: ModalResult<Type>) => void;
  onRequestClose?: ModalContentProps<Type>['onRequestClose'];
  isDimmedClose?: boolean;
  isHideDimmed?: boolean;
  presentationStyle?: WindowProps['presentationStyle'];
  animationType?: WindowProps['animationType'];
  statusBarTranslucent?: boolean;
} & (undefined extends ModalProps<Type>
  ? { props?: ModalProps<Type> }
  : { props: ModalProps<Type> });

/** Shows one of the modal contents over the whole window while `isVisible`. */
function ModalHost<Type extends ModalType>({
  isVisible,
  modalType,
  props,
  onCallback,
  onRequestClose,
  isDimmedClose = false,
  isHideDimmed = false,
  presentationStyle,
  animationType = 'slide',
  statusBarTranslucent = false,
}: _ModalProps<Type>) {
  const close = () => onRequestClose?.();
  // A host above all screens has no focus to lose, and never hears this.
  useScreenBlur(close);
  const given: ModalContentProps<Type> = {
    props: props as ModalProps<Type>,
    onCallback: (result) => onCallback?.(result),
    onRequestClose: (closing) => onRequestClose?.(closing),
  };
  return (
    <Window
      visible={isVisible}
      animationType={animationType}
      presentationStyle={presentationStyle}
      isUnderStatusBar={statusBarTranslucent}
      onRequestClose={close}
    >
      <ToastMessage>
        {!isHideDimmed && <Backdrop onPress={isDimmedClose ? close : undefined} />}
        {modalContents.draw(modalType, given as ModalContents[Type])}
      </ToastMessage>
    </Window>
  );
}

export { ModalHost as _Modal };
