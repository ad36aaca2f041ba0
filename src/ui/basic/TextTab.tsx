import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from './CustomText';
import { Pressable } from './Pressable';
import { typeScale } from './typeScale';

type TextTabProps = {
  text: string;
  isOn: boolean;
  /** A smaller size, where space is limited. */
  isSmall?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
};

/** A text tab; the selected one is underlined. */
export function TextTab({ text, isOn, isSmall = false, onPress, style, onLayout }: TextTabProps) {
  return (
    <Pressable
      accessibilityRole="tab"
      aria-selected={isOn}
      style={[styles.tab, style]}
      onPress={onPress}
      onLayout={onLayout}
    >
      <CustomText
        fontWeight={isOn ? 'bold' : 'medium'}
        style={[
          isSmall ? typeScale.card : typeScale.title,
          !isOn && { color: colors.$txt_secondary },
        ]}
        props={{ numberOfLines: 1 }}
      >
        {text}
      </CustomText>
      {isOn && <View style={styles.line} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tab: { minHeight: 44, minWidth: 44, alignItems: 'center', justifyContent: 'center' },
  line: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 3,
    backgroundColor: colors.$active,
  },
});
