/*
 * Lays out a heading, an optional count and an optional text button in one row above a thick line.
 * A count of 0 is still shown, but in grey, while undefined leaves it out, so a caller can pass
 * undefined while the number isn't known. The number is nested in the text that follows it, so
 * both flow as one line of text.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { CustomText } from '../basic/CustomText';
import { Heading } from '../basic/Heading';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

export type LargeTitleProps = {
  title: string;
  /** The number of rows below. */
  count?: number;
  /** A text button. */
  action?: { text: string; onPress: () => void };
};

/** A page's large title with a thick separator below. */
export const LargeTitle = ({ title, count, action }: LargeTitleProps) => (
  <View style={styles.row}>
    <Heading style={styles.title}>{title}</Heading>
    {count !== undefined && (
      <CustomText style={typeScale.row}>
        <CustomText
          fontWeight="bold"
          style={{ color: count > 0 ? colors.$sunrise_orange : colors.$gray60 }}
        >
          {getComma(count)}
        </CustomText>
        {fillText(strings.count)}
      </CustomText>
    )}
    {action && (
      <Pressable accessibilityRole="button" hitSlop={13} onPress={action.onPress}>
        <CustomText style={styles.action}>{action.text}</CustomText>
      </Pressable>
    )}
  </View>
);

/**
 * `flex: 1` lets the title take the width that is left, which pushes the count and the button to
 * the right edge and makes a long title wrap.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 20,
    paddingTop: 8,
    paddingBottom: 12,
    borderBottomWidth: 3,
    borderBottomColor: colors.$black,
  },
  title: { ...typeScale.section, flex: 1 },
  action: { ...typeScale.body, textDecorationLine: 'underline' },
});
