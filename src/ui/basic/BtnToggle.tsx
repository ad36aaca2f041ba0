import { useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { Pressable, type PressableProps } from './Pressable';

type BtnToggleProps = {
  isOn: boolean;
  /** Keeps the track grey in both states. */
  isDisableColor?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Props of the pressable, such as `onPress` and the accessibility label. */
  props?: PressableProps;
};

const ON = 0;
const OFF = 1;

/** A controlled switch: the caller changes `isOn`, and the knob slides. */
export function BtnToggle({ isOn, isDisableColor = false, style, props }: BtnToggleProps) {
  const [position] = useState(() => new Animated.Value(OFF));
  useEffect(() => {
    const slide = Animated.timing(position, {
      toValue: isOn ? ON : OFF,
      duration: 200,
      easing: Easing.ease,
      // The native driver can't animate the track's colour.
      useNativeDriver: false,
    });
    slide.start();
    return () => slide.stop();
  }, [isOn, position]);

  const backgroundColor = isDisableColor
    ? colors.$gray90_dark
    : position.interpolate({
        inputRange: [ON, OFF],
        outputRange: [colors.$sunrise_orange_60, colors.$gray90_dark],
      });
  const translateX = position.interpolate({ inputRange: [ON, OFF], outputRange: [20, 0] });

  return (
    <Pressable
      feedback="none"
      accessibilityRole="switch"
      aria-checked={isOn}
      hitSlop={7}
      {...props}
    >
      <Animated.View style={[styles.track, { backgroundColor }, style]}>
        <Animated.View style={[styles.knob, { transform: [{ translateX }] }]} />
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  track: { width: 50, height: 30, padding: 2, borderRadius: 15 },
  knob: { width: 26, height: 26, borderRadius: 13, backgroundColor: colors.$white },
});
