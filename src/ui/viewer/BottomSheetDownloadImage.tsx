import { strings } from '@/foundation/strings';
import { OptionSheet } from '../sheet/OptionSheet';

type BottomSheetDownloadImageProps = {
  /** Called after the sheet has closed. 0 saves all pictures, 1 only the current one. */
  onCallback: (choice: 0 | 1) => void;
  /** The sheet has closed, for whatever reason. */
  onDismiss: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Asks whether to save all pictures or only the current one. */
export function BottomSheetDownloadImage({
  onCallback,
  ...sheetProps
}: BottomSheetDownloadImageProps) {
  return (
    <OptionSheet
      {...sheetProps}
      options={[
        // Phones can't show the permission dialog while a window is closing.
        { text: strings.download_photo_all, isAfterClosing: true, onPress: () => onCallback(0) },
        { text: strings.download_photo, isAfterClosing: true, onPress: () => onCallback(1) },
      ]}
    />
  );
}
