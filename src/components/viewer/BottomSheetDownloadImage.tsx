/*
 * Offers one button for each kind of download in a gesture sheet. A press asks the sheet to close
 * through its ref, then hands the position of the option to the caller, who does the saving. The
 * remaining props go to the sheet unchanged.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/foundation/strings';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { GestureSheet, type SheetHandle } from '../sheet/GestureSheet';

/**
 * The order is part of the contract: the position is what `onCallback` receives, so swapping the
 * two would save one picture where all were asked for.
 */
const options = ['download_photo_all', 'download_photo'] as const;

export type BottomSheetDownloadImageProps = {
  /** 0: save all pictures, 1: only the shown one. */
  onCallback?: (choice: number) => void;
  /** The sheet has closed, whatever closed it. */
  onDismiss?: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Asks how many of the pictures to save. */
export function BottomSheetDownloadImage({
  onCallback,
  ...sheetProps
}: BottomSheetDownloadImageProps) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <GestureSheet ref={sheet} {...sheetProps}>
      {options.map((option, choice) => (
        <Pressable
          key={option}
          accessibilityRole="button"
          style={styles.option}
          onPress={() => {
            sheet.current?.close();
            onCallback?.(choice);
          }}
        >
          <CustomText style={styles.text}>{strings[option]}</CustomText>
        </Pressable>
      ))}
    </GestureSheet>
  );
}

const styles = StyleSheet.create({
  option: { minHeight: 52, justifyContent: 'center', paddingHorizontal: 20 },
  text: { fontSize: 16, lineHeight: 24 },
});
