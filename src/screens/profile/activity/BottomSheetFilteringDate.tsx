/*
 * Shows a sheet with a wheel of period names above an apply button. The rows are built from
 * dateList in the same order, so a row's index is also the index of its period. Turning the wheel
 * changes only local state; the parent learns the choice through onCallback, once the button is
 * pressed.
 */
import { useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { ActionButton } from '@/ui/basic/ActionButton';
import { typeScale } from '@/ui/basic/typeScale';
import { Wheel } from '@/ui/form/Wheel';
import { GestureSheet, type SheetHandle } from '@/ui/sheet/GestureSheet';
import type { Range, Unit } from './calendar';
import { rangeTexts } from './rangeText';

type BottomSheetFilteringDateProps = {
  unit: Unit;
  /** Index of the initial period; the latest by default. */
  selectedRangeIndex?: number;
  /** The latest period comes last. */
  dateList: readonly Range[];
  /**
   * Gets an index into dateList, not the period itself.
   */
  onCallback: (index: number) => void;
  onDismiss: () => void;
};

/**
 * The wheel and the band behind it both take their measures from ROW and AROUND, which keeps them
 * aligned: the band starts at 3 * 32 = 96 and is one row high.
 */
const ROW = 32;
const AROUND = 3;

/** Lets the user choose the period of the records. */
export function BottomSheetFilteringDate({
  unit,
  selectedRangeIndex = -1,
  dateList,
  onCallback,
  onDismiss,
}: BottomSheetFilteringDateProps) {
  const sheet = useRef<SheetHandle>(null);
  const rows = useMemo(() => rangeTexts(unit, dateList), [unit, dateList]);
  // A negative index means the last period, so a list of 12 starts at 11. The props are read only
  // on mount; a later change of them doesn't move the choice.
  const [picked, setPicked] = useState(
    selectedRangeIndex < 0 ? dateList.length - 1 : selectedRangeIndex,
  );
  const apply = () => {
    sheet.current?.close();
    onCallback(picked);
  };
  return (
    <GestureSheet
      ref={sheet}
      isDraggable={false}
      onDismiss={onDismiss}
      foot={<ActionButton text={strings.apply_long} onPress={apply} />}
    >
      <View style={styles.picker}>
        <View style={styles.band} />
        <Wheel
          canPress
          rows={rows}
          rowHeight={ROW}
          around={AROUND}
          value={picked}
          onChange={setPicked}
          label={strings.activity_record_total}
          spoken={rows[picked] ?? ''}
          textStyle={styles.text}
        />
      </View>
    </GestureSheet>
  );
}

const styles = StyleSheet.create({
  picker: { marginTop: 20, marginBottom: 12 },
  band: {
    position: 'absolute',
    top: AROUND * ROW,
    left: 20,
    right: 20,
    height: ROW,
    borderRadius: 8,
    backgroundColor: colors.$gray10,
    pointerEvents: 'none',
  },
  text: { ...typeScale.row, textAlign: 'center' },
});
