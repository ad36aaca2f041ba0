import { strings } from '@/foundation/strings';
import { OptionSheet } from '@/ui/sheet/OptionSheet';
import { uploadOptions } from './uploadOptions';

type BottomSheetUploadProps = {
  /** The screen that opens the sheet, which decides on its options. */
  screen: string;
  /** Called with the option's index in `uploadOptions`. */
  onCallback: (option: number) => void;
  /** The sheet has closed, for whatever reason. */
  onDismiss: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Lets the user choose what to create. */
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
