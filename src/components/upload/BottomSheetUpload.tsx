import { strings } from '@/foundation/strings';
import { OptionSheet } from '@/ui/sheet/OptionSheet';
import { uploadOptions } from './uploadOptions';

type BottomSheetUploadProps = {
  /** Where the sheet opens, which decides what it offers. */
  screen: string;
  /** Gets the option's position in `uploadOptions`. */
  onCallback: (option: number) => void;
  /** The sheet has closed, whatever closed it. */
  onDismiss: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Asks what to create. */
export function BottomSheetUpload({ screen, onCallback, ...sheetProps }: BottomSheetUploadProps) {
  return (
    <OptionSheet
      {...sheetProps}
      options={uploadOptions.map(
        ({ icon, title, description, onlyOn }, option) =>
          (!onlyOn || onlyOn === screen) && {
            icon,
            text: strings[title],
            description: strings[description],
            onPress: () => onCallback(option),
          },
      )}
    />
  );
}
