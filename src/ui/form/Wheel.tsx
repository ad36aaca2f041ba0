import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import {
  Platform,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewProps,
} from 'react-native';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';

const isWeb = Platform.OS === 'web';

type WheelProps = {
  /** The same list as long as nothing in it changes. */
  rows: readonly (string | number)[];
  rowHeight: number;
  /** So many rows are seen above and below the one in the middle. */
  around: number;
  /** The row in the middle. */
  value: number;
  onChange: (row: number) => void;
  /** What is chosen, and how the chosen row is read out. */
  label: string;
  spoken: string;
  /** A press on a row brings it to the middle. */
  canPress?: boolean;
  textStyle?: StyleProp<TextStyle>;
};

/** Rows on a wheel that comes to rest on one of them. */
export function Wheel({
  rows,
  rowHeight,
  around,
  value,
  onChange,
  label,
  spoken,
  canPress = false,
  textStyle,
}: WheelProps) {
  const scroll = useRef<ScrollView>(null);
  const last = rows.length - 1;
  const [start] = useState({ x: 0, y: value * rowHeight });
  // Browsers don't know `contentOffset`.
  useLayoutEffect(() => {
    if (isWeb) scroll.current?.scrollTo({ ...start, animated: false });
  }, [start]);

  const drawn = useMemo(() => {
    const goTo = (row: number) => scroll.current?.scrollTo({ y: row * rowHeight, animated: true });
    const gap = (edge: string) =>
      Array.from({ length: around }, (_, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: empty rows are all the same
        <View key={`${edge} ${row}`} style={{ height: rowHeight }} />
      ));
    return [
      ...gap('above'),
      ...rows.map((text, row) => (
        <Pressable
          key={text}
          accessible={false}
          focusable={false}
          disabled={!canPress}
          answer="none"
          style={[styles.row, { height: rowHeight }]}
          onPress={() => goTo(row)}
        >
          <CustomText style={textStyle} props={{ allowFontScaling: false, numberOfLines: 1 }}>
            {text}
          </CustomText>
        </Pressable>
      )),
      ...gap('below'),
    ];
  }, [rows, rowHeight, around, canPress, textStyle]);

  // A browser moves what has the focus with the arrow keys.
  const forReaders = {
    accessible: true,
    accessibilityRole: 'adjustable',
    accessibilityLabel: label,
    'aria-valuemin': 0,
    'aria-valuemax': last,
    'aria-valuenow': value,
    'aria-valuetext': spoken,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }) => {
      const next = value + (nativeEvent.actionName === 'increment' ? 1 : -1);
      scroll.current?.scrollTo({ y: next * rowHeight, animated: false });
    },
  } satisfies ViewProps;
  return (
    <View {...(!isWeb && forReaders)} style={{ height: (2 * around + 1) * rowHeight }}>
      <ScrollView
        {...(isWeb && { ...forReaders, tabIndex: 0 })}
        ref={scroll}
        pagingEnabled
        nestedScrollEnabled
        snapToInterval={rowHeight}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        contentOffset={start}
        onScroll={({ nativeEvent }) => {
          const next = Math.round(nativeEvent.contentOffset.y / rowHeight);
          // iOS goes a little beyond either end and comes back.
          onChange(Math.min(Math.max(next, 0), last));
        }}
      >
        {drawn}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ row: { justifyContent: 'center' } });
