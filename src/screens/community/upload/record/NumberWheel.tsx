import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fillText } from '@/foundation/text';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { Wheel } from '@/ui/form/Wheel';

export const ROW_HEIGHT = 40;

type NumberWheelProps = {
  /** How screen readers say the selected number: "OOOO시간". */
  name: string;
  /** Shown beside the numbers: "OOOOh". */
  unit: string;
  max: number;
  value: number;
  onChange: (value: number) => void;
};

/** A wheel picker for numbers from 0 to `max`, with the unit beside the selected one. */
export function NumberWheel({ name, unit, max, value, onChange }: NumberWheelProps) {
  const numbers = useMemo(() => Array.from({ length: max + 1 }, (_, number) => number), [max]);
  return (
    <View style={styles.wheel}>
      <Wheel
        rows={numbers}
        rowHeight={ROW_HEIGHT}
        around={1}
        value={value}
        onChange={onChange}
        label={fillText(name)}
        spoken={fillText(name, value)}
        textStyle={styles.number}
      />
      <CustomText style={styles.unit} props={{ allowFontScaling: false }}>
        {fillText(unit)}
      </CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { flex: 1 },
  number: { ...typeScale.section, width: '50%', textAlign: 'right' },
  unit: {
    position: 'absolute',
    top: ROW_HEIGHT,
    left: '55%',
    fontSize: 16,
    lineHeight: ROW_HEIGHT,
    pointerEvents: 'none',
    userSelect: 'none',
  },
});
