/*
 * Shows a list of named items in a sheet that is open from its first render. A choice, or another
 * screen taking over, sets `isVisible` to false; the frame then closes and reports back through
 * `onDismiss`. Only at that point should the opener unmount the component, or the closing is cut
 * short.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { SheetFrame } from './SheetFrame';
import { SheetScroll } from './SheetScroll';

/**
 * Items need unique names, which are the React keys of the rows.
 */
type ChoiceSheetProps<Item> = {
  items: readonly Item[];
  icon?: (item: Item) => ReactNode;
  /** Marks the current choice; the other names are paler then. */
  isChosen?: (item: Item) => boolean;
  isDraggable?: boolean;
  onChoose: (item: Item) => void;
  /** The sheet has closed, for whatever reason; its opener then removes it. */
  onDismiss: () => void;
};

/** A sheet with a list of names to choose from. It closes after a choice. */
export function ChoiceSheet<Item extends { name: string }>({
  items,
  icon,
  isChosen,
  isDraggable = false,
  onChoose,
  onDismiss,
}: ChoiceSheetProps<Item>) {
  // `keepsOwnBottom` leaves the area of the phone's bar to this sheet. The inset pads the end of
  // the scrolled content, so that the last row can be moved clear of the bar.
  const { bottom } = useSafeAreaInsets();
  // Never set back to true: to open the sheet again, the opener has to mount a new one.
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  return (
    <SheetFrame
      isVisible={isVisible}
      isDraggable={isDraggable}
      keepsOwnBottom
      onScreenBlur={close}
      onClosed={onDismiss}
    >
      <SheetScroll
        style={styles.list}
        contentContainerStyle={{ paddingTop: 16, paddingBottom: bottom }}
        alwaysBounceVertical={false}
      >
        {items.map((item) => (
          <Pressable
            key={item.name}
            accessibilityRole={isChosen ? 'radio' : 'button'}
            aria-checked={isChosen?.(item)}
            feedback="highlight"
            style={styles.row}
            onPress={() => {
              // Only requests the closing. `onChoose` runs in the same press, while the sheet is
              // still mounted, and thus before `onDismiss`.
              close();
              onChoose(item);
            }}
          >
            {icon?.(item)}
            <CustomText
              fontWeight="bold"
              style={[
                typeScale.section,
                isChosen && !isChosen(item) && { color: colors.$txt_disabled },
              ]}
            >
              {item.name}
            </CustomText>
          </Pressable>
        ))}
      </SheetScroll>
    </SheetFrame>
  );
}

/**
 * The height includes the padding: with an inset of 34, seven rows take 16 + 364 + 34 = 414 and
 * fit, while eight take 466 and scroll.
 */
const styles = StyleSheet.create({
  list: { maxHeight: 428 },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
});
