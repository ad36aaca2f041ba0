import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewProps,
} from 'react-native';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { ScrollView } from '../basic/ScrollView';

const isWeb = Platform.OS === 'web';

/** So many rows are drawn on each side of the middle one, more than a swipe passes. */
const REACH = 30;
/** The drawn rows change only after so many. */
const STEP = 10;

type WheelProps = {
  /** Pass the same array as long as its content doesn't change. */
  rows: readonly (string | number)[];
  rowHeight: number;
  /** Number of visible rows above and below the middle one. */
  around: number;
  /** The row in the middle. */
  value: number;
  onChange: (row: number) => void;
  /** Accessibility label, and how the selected row is read out. */
  label: string;
  spoken: string;
  /** Tapping a row scrolls it to the middle. */
  canPress?: boolean;
  textStyle?: StyleProp<TextStyle>;
};

/** A wheel picker, which snaps to one of its rows. */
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
  // react-native-web doesn't support `contentOffset`.
  useLayoutEffect(() => {
    if (isWeb) scroll.current?.scrollTo({ ...start, animated: false });
  }, [start]);

  const offsets = useMemo(() => rows.map((_, row) => row * rowHeight), [rows, rowHeight]);
  // All days of a year would take a slow phone half a second.
  const near = value - (value % STEP);
  const drawn = useMemo(() => {
    const first = Math.max(0, near - REACH);
    const end = Math.min(rows.length, near + STEP + REACH);
    const goTo = (row: number) => scroll.current?.scrollTo({ y: row * rowHeight, animated: true });
    const gap = (edge: string) =>
      Array.from({ length: around }, (_, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: empty rows are all the same
        <View key={`${edge} ${row}`} style={{ height: rowHeight }} />
      ));
    return [
      ...gap('above'),
      <View key="before" style={{ height: first * rowHeight }} />,
      ...rows.slice(first, end).map((text, index) => (
        <Pressable
          key={text}
          accessible={false}
          focusable={false}
          disabled={!canPress}
          feedback="none"
          acceptsSecondTap="afterOther"
          style={[styles.row, { height: rowHeight }]}
          onPress={() => goTo(first + index)}
        >
          <CustomText style={textStyle} props={{ allowFontScaling: false, numberOfLines: 1 }}>
            {text}
          </CustomText>
        </Pressable>
      )),
      <View key="after" style={{ height: (rows.length - end) * rowHeight }} />,
      ...gap('below'),
    ];
  }, [rows, near, rowHeight, around, canPress, textStyle]);

  // In browsers, arrow keys scroll the focused element.
  const accessibilityProps = {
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
    <View {...(!isWeb && accessibilityProps)} style={{ height: (2 * around + 1) * rowHeight }}>
      <ScrollView
        {...(isWeb && { ...accessibilityProps, tabIndex: 0 })}
        ref={scroll}
        pagingEnabled
        nestedScrollEnabled
        // On Android an interval is rounded, which adds up over many rows.
        snapToOffsets={offsets}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        contentOffset={start}
        onScroll={({ nativeEvent }) => {
          const next = Math.round(nativeEvent.contentOffset.y / rowHeight);
          // iOS bounces beyond both ends.
          onChange(Math.min(Math.max(next, 0), last));
        }}
      >
        {drawn}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ row: { justifyContent: 'center' } });
