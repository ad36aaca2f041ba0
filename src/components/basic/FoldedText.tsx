/*
 * Shows a text cut to a number of lines, with a button that unfolds and folds it. Whether the
 * button is needed is found by measuring: the cut text and an invisible uncut copy are laid out,
 * and their heights are compared. The copy is dropped once both heights are known.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from './CustomText';
import { Icon } from './Icon';
import { Pressable } from './Pressable';
import { typeScale } from './typeScale';

type FoldedTextProps = { text: string; lines: number; style?: StyleProp<TextStyle> };

/** The first lines of a text, and a button for the rest if there is any. */
export function FoldedText({ text, lines, style }: FoldedTextProps) {
  // The key makes a new text start afresh, folded and with its heights measured again.
  return <Foldable key={text} text={text} lines={lines} style={style} />;
}

function Foldable({ text, lines, style }: FoldedTextProps) {
  const [isUnfolded, setIsUnfolded] = useState(false);
  // Keeps the first height that isn't zero. Unfolding lays the text out again, and taking that
  // height would make both equal and remove the button.
  const [folded, setFolded] = useState(0);
  const [whole, setWhole] = useState(0);
  // Three lines of 20 points give folded 60. If whole is 100, the button appears; if it is 60, it
  // doesn't. The one point of tolerance below absorbs rounding.
  const isMeasured = folded > 0 && whole > 0;
  return (
    <View style={styles.box}>
      <View onLayout={({ nativeEvent }) => setFolded((last) => last || nativeEvent.layout.height)}>
        <CustomText style={style} props={{ numberOfLines: isUnfolded ? undefined : lines }}>
          {text}
        </CustomText>
      </View>
      {!isMeasured && (
        <View
          aria-hidden
          pointerEvents="none"
          style={styles.measured}
          onLayout={({ nativeEvent }) => setWhole(nativeEvent.layout.height)}
        >
          <CustomText style={style}>{text}</CustomText>
        </View>
      )}
      {isMeasured && whole > folded + 1 && (
        <Pressable
          accessibilityRole="button"
          aria-expanded={isUnfolded}
          hitSlop={12}
          style={styles.button}
          onPress={() => setIsUnfolded(!isUnfolded)}
        >
          <CustomText style={styles.label}>
            {isUnfolded ? strings.folding : strings.see_more}
          </CustomText>
          <Icon name={isUnfolded ? 'chevronUp' : 'chevronDown'} size={16} color={colors.$gray60} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 8 },
  measured: { position: 'absolute', left: 0, right: 0, opacity: 0 },
  button: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 2 },
  label: { ...typeScale.detail, color: colors.$txt_secondary },
});
