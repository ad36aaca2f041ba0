import { useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { useTextScale } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { useAnimatedTo } from '@/ui/motion/useAnimatedTo';

type ChipMenuProps = {
  style?: StyleProp<ViewStyle>;
  index: number;
  btnList: readonly { title: string }[];
  onPressBtnChip: (index: number) => void;
};

const CHIP_WIDTH = 104;
const slowing = Easing.out(Easing.cubic);

/** Switches between a few lists, with a pill that slides to the selected one. */
export function ChipMenu({ style, index, btnList, onPressBtnChip }: ChipMenuProps) {
  const [width, setWidth] = useState(0);
  const place = useAnimatedTo(index, { duration: 250, easing: slowing });
  const step = width / btnList.length;
  // The pill needs chips of equal width, also when the phone's text size is large.
  const chipWidth = CHIP_WIDTH * useTextScale();
  return (
    <Animated.View
      accessibilityRole="tablist"
      style={[styles.row, style]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Animated.View
        style={[
          styles.pill,
          { width: step, transform: [{ translateX: Animated.multiply(place, step) }] },
        ]}
      />
      {btnList.map(({ title }, position) => (
        <Pressable
          key={title}
          accessibilityRole="tab"
          aria-selected={position === index}
          feedback="none"
          // Until the row is measured, the selected chip has its own background.
          style={[
            styles.chip,
            { width: chipWidth },
            width === 0 && position === index && styles.chosen,
          ]}
          onPress={() => onPressBtnChip(position)}
        >
          <CustomText
            fontWeight="bold"
            style={[
              typeScale.card,
              { color: position === index ? colors.$txt_primary_2 : colors.$txt_secondary },
            ]}
          >
            {title}
          </CustomText>
        </Pressable>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignSelf: 'center',
    flexDirection: 'row',
    height: 40,
    marginBottom: 20,
    borderRadius: 20,
    backgroundColor: colors.$gray10,
    overflow: 'hidden',
  },
  pill: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    borderRadius: 20,
    backgroundColor: colors.$mattblack,
  },
  chosen: { borderRadius: 20, backgroundColor: colors.$mattblack },
  // Without `flex`, since phones would stretch the row over the whole screen.
  chip: {
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
  },
});
