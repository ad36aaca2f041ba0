/*
 * Finds out whether a text needs more than `lines` lines by laying it out twice, once cut to that
 * number and once whole but invisible. `Foldable` holds both heights; as soon as they are known,
 * the invisible copy is unmounted, and a button or an arrow appears if the whole text is higher.
 * Tapping it only lifts or restores the line limit, without measuring again.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useLoadedFonts } from '@/platform/window/loadedFonts';
import { CustomText } from './CustomText';
import { Icon } from './Icon';
import { growsFreely } from './largeTexts';
import { Pressable } from './Pressable';
import { typeScale } from './typeScale';

type FoldedTextProps = {
  text: string;
  lines: number;
  style?: StyleProp<TextStyle>;
  /** Shows an arrow of this colour instead of a text button; the whole text can be tapped. */
  arrowColor?: string;
};

/**
 * The first lines of a text that somebody has written, with a button that expands it if there are
 * more.
 */
export function FoldedText(props: FoldedTextProps) {
  const fonts = useLoadedFonts();
  // A new key mounts `Foldable` anew, which is the only way its heights are cleared: those
  // measured with other fonts or another text would be wrong. An unfolded text is folded again by
  // this.
  return <Foldable key={`${fonts} ${props.text}`} {...props} />;
}

function Foldable({ text, lines, style, arrowColor }: FoldedTextProps) {
  const [isUnfolded, setIsUnfolded] = useState(false);
  // Keeps its first height other than 0, since the same view grows when the text is unfolded. 0
  // means not measured yet, for both heights.
  const [folded, setFolded] = useState(0);
  const [whole, setWhole] = useState(0);
  const isMeasured = folded > 0 && whole > 0;
  // One point of difference is tolerated: heights of 40 and 40.5 count as equal, 40 and 60 as a
  // longer text.
  const isLong = isMeasured && whole > folded + 1;
  const toggle = () => setIsUnfolded(!isUnfolded);
  const arrow = isUnfolded ? 'chevronUp' : 'chevronDown';
  const content = (
    <>
      <View onLayout={({ nativeEvent }) => setFolded((last) => last || nativeEvent.layout.height)}>
        <CustomText
          style={style}
          props={{ ...growsFreely, numberOfLines: isUnfolded ? undefined : lines }}
        >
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
          <CustomText style={style} props={growsFreely}>
            {text}
          </CustomText>
        </View>
      )}
    </>
  );
  if (arrowColor) {
    return (
      <WithArrow isShown={isLong} icon={arrow} color={arrowColor} onPress={toggle}>
        {content}
      </WithArrow>
    );
  }
  return (
    <View style={styles.box}>
      {content}
      {isLong && (
        <Pressable
          accessibilityRole="button"
          aria-expanded={isUnfolded}
          hitSlop={12}
          style={styles.button}
          onPress={toggle}
        >
          <CustomText style={styles.label}>
            {isUnfolded ? strings.folding : strings.see_more}
          </CustomText>
          <Icon name={arrow} size={20} color={colors.$gray60} />
        </Pressable>
      )}
    </View>
  );
}

type WithArrowProps = {
  isShown: boolean;
  icon: 'chevronUp' | 'chevronDown';
  color: string;
  onPress: () => void;
  children: ReactNode;
};

/**
 * A short text gets the same pressable, disabled and without a role, so that its content stays
 * mounted when the arrow appears.
 */
const WithArrow = ({ isShown, icon, color, onPress, children }: WithArrowProps) => (
  <Pressable
    accessibilityRole={isShown ? 'button' : undefined}
    aria-expanded={isShown ? icon === 'chevronUp' : undefined}
    disabled={!isShown}
    style={styles.row}
    onPress={onPress}
  >
    <View style={styles.text}>{children}</View>
    {isShown && <Icon name={icon} size={20} color={color} />}
  </Pressable>
);

const styles = StyleSheet.create({
  box: { gap: 8 },
  measured: { position: 'absolute', left: 0, right: 0, opacity: 0 },
  button: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 2 },
  label: { ...typeScale.detail, color: colors.$txt_secondary },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  text: { flex: 1 },
});
