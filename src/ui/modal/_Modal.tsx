/*
 * Connects the catalogue of modal contents with the full-screen window. The type picks the content
 * to draw, and its props and callbacks are bundled into one object for it. Back requests, backdrop
 * presses and the screen's blur all end in the same close request, which the owner answers by
 * changing `isVisible`.
 */
import { useScreenBlur } from '@/navigation/handle';
import { FullScreenModal, type FullScreenModalProps } from './FullScreenModal';
import {
  type ModalContentProps,
  type ModalContents,
  type ModalProps,
  type ModalResult,
  type ModalType,
  modalContents,
} from './modalContents';

/**
 * The final intersection makes `props` optional only for contents whose own props may be
 * undefined; for others, leaving it out is a type error.
 */
type _ModalProps<Type extends ModalType> = {
  isVisible: boolean;
  modalType: Type;
  onCallback?: (result: ModalResult<Type>) => void;
  onRequestClose?: ModalContentProps<Type>['onRequestClose'];
  isDimmedClose?: boolean;
  isHideDimmed?: boolean;
  presentationStyle?: FullScreenModalProps['presentationStyle'];
  animationType?: FullScreenModalProps['animation'];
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
  animationType,
  statusBarTranslucent = false,
}: _ModalProps<Type>) {
  const close = () => onRequestClose?.();
  // A host above all screens has no focus to lose, and never hears this.
  useScreenBlur(() => isVisible && close());
  // The wrappers let contents call both callbacks even if the owner passed none.
  const given: ModalContentProps<Type> = {
    props: props as ModalProps<Type>,
    onCallback: (result) => onCallback?.(result),
    onRequestClose: (closing) => onRequestClose?.(closing),
  };
  // Without the backdrop there is nothing to press, so `isDimmedClose` has an effect only while
  // `isHideDimmed` is false.
  return (
    <FullScreenModal
      isVisible={isVisible}
      animation={animationType}
      hasBackdrop={!isHideDimmed}
      onPressBackdrop={isDimmedClose ? close : undefined}
      onRequestClose={close}
      presentationStyle={presentationStyle}
      isUnderStatusBar={statusBarTranslucent}
    >
      {modalContents.draw(modalType, given as ModalContents[Type])}
    </FullScreenModal>
  );
}

export { ModalHost as _Modal };
