import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { Platform, ScrollView, StyleSheet, View, type ViewProps } from 'react-native';
import { CustomText } from '@/components/basic/CustomText';
import { fillText } from '@/foundation/text';

export const ROW_HEIGHT = 40;
const isWeb = Platform.OS === 'web';

type NumberWheelProps = {
  /** Of the one number that is read out: "OOOO시간". */
  name: string;
  /** Stands beside the numbers: "OOOOh". */
  unit: string;
  max: number;
  value: number;
  onChange: (value: number) => void;
};

/** Numbers from 0 on a wheel that comes to rest on one of them, in the middle of three rows. */
export function NumberWheel({ name, unit, max, value, onChange }: NumberWheelProps) {
  const scroll = useRef<ScrollView>(null);
  const goTo = (next: number) =>
    scroll.current?.scrollTo({ y: next * ROW_HEIGHT, animated: false });
  const [start] = useState({ x: 0, y: value * ROW_HEIGHT });
  // Browsers don't know `contentOffset`.
  useLayoutEffect(() => {
    if (isWeb) scroll.current?.scrollTo({ ...start, animated: false });
  }, [start]);

  const rows = useMemo(
    () =>
      Array.from({ length: max + 3 }, (_, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows never change
        <View key={row} style={styles.row}>
          {row > 0 && row <= max + 1 && (
            <CustomText style={styles.number} props={{ allowFontScaling: false }}>
              {row - 1}
            </CustomText>
          )}
        </View>
      )),
    [max],
  );
  // A browser moves what has the focus with the arrow keys.
  const spoken = {
    accessible: true,
    accessibilityRole: 'adjustable',
    accessibilityLabel: fillText(name),
    'aria-valuemin': 0,
    'aria-valuemax': max,
    'aria-valuenow': value,
    'aria-valuetext': fillText(name, value),
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }) =>
      goTo(value + (nativeEvent.actionName === 'increment' ? 1 : -1)),
  } satisfies ViewProps;
  return (
    <View {...(!isWeb && spoken)} style={styles.wheel}>
      <ScrollView
        {...(isWeb && { ...spoken, tabIndex: 0 })}
        ref={scroll}
        pagingEnabled
        snapToInterval={ROW_HEIGHT}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        contentOffset={start}
        onScroll={({ nativeEvent }) => {
          const next = Math.round(nativeEvent.contentOffset.y / ROW_HEIGHT);
          // iOS goes a little beyond either end and comes back.
          onChange(Math.min(Math.max(next, 0), max));
        }}
      >
        {rows}
      </ScrollView>
      <CustomText style={styles.unit} props={{ allowFontScaling: false }}>
        {fillText(unit)}
      </CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { flex: 1, height: 3 * ROW_HEIGHT },
  row: { width: '50%', height: ROW_HEIGHT, justifyContent: 'center' },
  number: { fontSize: 20, lineHeight: 24, textAlign: 'right' },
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
