import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Heading } from '../basic/Heading';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

type MenuRowProps = {
  text: string;
  /** Shown at the end of the row. */
  value?: ReactNode;
  isBold?: boolean;
  /** Without it, the row can't be tapped. */
  onPress?: () => void;
};

/** A row of a page's menu. */
export function MenuRow({ text, value, isBold = false, onPress }: MenuRowProps) {
  const isText = typeof value === 'string';
  const content = (
    <>
      <CustomText
        fontWeight={isBold ? 'bold' : undefined}
        style={[typeScale.row, { flexShrink: isText ? 0 : 1 }]}
      >
        {text}
      </CustomText>
      {isText ? <CustomText style={styles.value}>{value}</CustomText> : value}
    </>
  );
  // Not a disabled button: the row may contain a switch.
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Pressable accessibilityRole="button" feedback="highlight" style={styles.row} onPress={onPress}>
      {content}
    </Pressable>
  );
}

/** Menu rows with thin separators, below a heading. */
export const MenuSection = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.section}>
    {title !== undefined && (
      <View style={styles.heading}>
        <Heading style={typeScale.section}>{title}</Heading>
      </View>
    )}
    {Children.map(children, (row) => row && <View style={styles.lined}>{row}</View>)}
  </View>
);

const styles = StyleSheet.create({
  section: { paddingBottom: 32 },
  heading: {
    marginHorizontal: 20,
    paddingTop: 8,
    paddingBottom: 12,
    borderBottomWidth: 3,
    borderBottomColor: colors.$black,
  },
  lined: { marginHorizontal: 20, borderBottomWidth: 1, borderBottomColor: colors.$gray90_dark },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingVertical: 12,
  },
  // Wraps long values, such as Apple's relay addresses for users with a private email address.
  value: {
    ...typeScale.body,
    flexShrink: 1,
    textAlign: 'right',
    color: colors.$sunrise_orange_60,
  },
});
