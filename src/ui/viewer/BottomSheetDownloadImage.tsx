import { strings } from '@/foundation/strings';
import { OptionSheet } from '../sheet/OptionSheet';

type BottomSheetDownloadImageProps = {
  /** Once the sheet has closed. 0: save all pictures, 1: only the shown one. */
  onCallback: (choice: 0 | 1) => void;
  /** The sheet has closed, whatever closed it. */
  onDismiss: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Asks how many of the pictures to save. */
export function BottomSheetDownloadImage({
  onCallback,
  ...sheetProps
}: BottomSheetDownloadImageProps) {
  return (
    <OptionSheet
      {...sheetProps}
      options={[
        // A phone can't ask for the permission to save while a window is closing.
        { text: strings.download_photo_all, isAfterClosing: true, onPress: () => onCallback(0) },
        { text: strings.download_photo, isAfterClosing: true, onPress: () => onCallback(1) },
      ]}
    />
  );
}
