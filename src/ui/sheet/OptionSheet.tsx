import { useRef } from 'react';
import { GestureSheet, type GestureSheetProps, type SheetHandle } from './GestureSheet';
import { OptionList, type SheetOption, type SheetOptions } from './OptionList';

export type OptionSheetProps = Pick<GestureSheetProps, 'onDismiss' | 'isAutoRouteChangeClose'> & {
  options: SheetOptions;
};

/** Offers things to do. It closes when one is chosen, which is done at once or after closing. */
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
        // As it is now: what was chosen from may have changed since.
        const option = options.find((one) => one && one.text === waiting.current);
        if (option) option.onPress?.();
      }}
    >
      <OptionList options={options} onChoose={choose} />
    </GestureSheet>
  );
}
