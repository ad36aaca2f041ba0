/*
 * Shows radio rows in a `SheetFrame` and passes on the index of the pressed one. The sheet holds
 * its own visibility: a press or a blur of its screen only starts the closing, and `onDismiss`
 * follows after the animation.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { RadioRow } from '../form/RadioRow';
import { SheetFrame } from './SheetFrame';
import { SheetScroll } from './SheetScroll';

type RadioSheetProps = {
  choices: readonly { id: number; text: string }[];
  isDraggable?: boolean;
  onChoose: (index: number) => void;
  /** The sheet has closed, for whatever reason; its opener then removes it. */
  onDismiss: () => void;
};

/** A sheet with radio buttons. The chosen one is marked while the sheet closes. */
export function RadioSheet({ choices, isDraggable = false, onChoose, onDismiss }: RadioSheetProps) {
  const [pressedId, setPressedId] = useState<number>();
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  return (
    <SheetFrame
      isVisible={isVisible}
      isDraggable={isDraggable}
      style={!isDraggable && styles.withoutBar}
      onScreenBlur={close}
      onClosed={onDismiss}
    >
      <SheetScroll style={styles.list} alwaysBounceVertical={false}>
        {choices.map(({ id, text }, index) => (
          <RadioRow
            key={id}
            text={text}
            isChosen={id === pressedId}
            onPress={() => {
              setPressedId(id);
              close();
              // Gets the position, not the `id`: with ids 7 and 9, pressing the second row gives
              // 1.
              onChoose(index);
            }}
          />
        ))}
      </SheetScroll>
    </SheetFrame>
  );
}

/**
 * `SheetFrame` applies this style last, so on a draggable sheet it would replace the space kept
 * for the handle bar.
 */
const styles = StyleSheet.create({ withoutBar: { paddingTop: 16 }, list: { flexGrow: 0 } });
