import { useRef } from 'react';
import { GestureSheet, type GestureSheetProps, type SheetHandle } from './GestureSheet';
import { OptionList, type SheetOption, type SheetOptions } from './OptionList';

export type OptionSheetProps = Pick<GestureSheetProps, 'onDismiss' | 'isAutoRouteChangeClose'> & {
  options: SheetOptions;
};

/** A bottom sheet with actions. It closes when one is chosen. */
export function OptionSheet({ options, onDismiss, ...sheetProps }: OptionSheetProps) {
  const sheet = useRef<SheetHandle>(null);
  const waiting = useRef<string>(undefined);
  const choose = (option?: SheetOption) => {
    sheet.current?.close();
    if (option?.isAfterClosing) waiting.current = option.text;
    else option?.onPress?.();
  };
  return (
    <GestureSheet
      ref={sheet}
      {...sheetProps}
      onDismiss={() => {
        onDismiss?.();
        // Use the current options: they may have changed while the sheet was closing.
        const option = options.find((one) => one && one.text === waiting.current);
        if (option) option.onPress?.();
      }}
    >
      <OptionList options={options} onChoose={choose} />
    </GestureSheet>
  );
}
