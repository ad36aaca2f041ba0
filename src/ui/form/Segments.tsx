import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

type Segment = { text: string; isOn: boolean; isDisabled?: boolean; onPress: () => void };

/** A segmented control with two or three options. */
export function Segments({ label, segments }: { label: string; segments: readonly Segment[] }) {
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={label} style={styles.segments}>
      {segments.map(({ text, isOn, isDisabled, onPress }) => (
        <Pressable
          key={text}
          accessibilityRole="radio"
          aria-checked={isOn}
          disabled={isDisabled}
          style={[
            styles.segment,
            isOn && styles.chosen,
            isDisabled && { backgroundColor: colors.$gray10 },
          ]}
          onPress={onPress}
        >
          <CustomText
            fontWeight={isOn ? 'bold' : 'medium'}
            style={[
              styles.text,
              isOn && { color: colors.$txt_primary_2 },
              isDisabled && { color: colors.$txt_disabled },
            ]}
          >
            {text}
          </CustomText>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  segments: { flexDirection: 'row' },
  segment: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: colors.$gray30,
  },
  chosen: { borderColor: colors.$active, backgroundColor: colors.$active },
  text: { ...typeScale.card, textAlign: 'center' },
});
