import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { bankMarks } from '@/assets/bankMarks';
import { CustomText } from '@/ui/basic/CustomText';

/** A bank's logo; nothing for unknown banks. */
export function IconBank({ bankCode, style }: { bankCode?: string; style?: StyleProp<ViewStyle> }) {
  const mark = Object.hasOwn(bankMarks, bankCode ?? '') ? bankMarks[bankCode ?? ''] : undefined;
  if (!mark) return null;
  const { ground, ink, letters } = mark;
  return (
    <View aria-hidden style={[styles.mark, { backgroundColor: ground }, style]}>
      <CustomText
        fontWeight="bold"
        style={[styles.letters, letters.length > 1 && styles.small, { color: ink }]}
        props={{ allowFontScaling: false, numberOfLines: 1 }}
      >
        {letters}
      </CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  mark: {
    width: 28,
    height: 28,
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
  },
  letters: { fontSize: 14, lineHeight: 18 },
  small: { fontSize: 10, lineHeight: 14 },
});
