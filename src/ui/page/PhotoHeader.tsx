import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { IconButton, type IconButtonProps } from '../basic/IconButton';
import { readFirst } from '../basic/readFirst';
import { HeaderBand, HeaderLine } from './HeaderBand';

type Buttons = readonly Pick<
  IconButtonProps,
  'name' | 'label' | 'onPress' | 'isInstant' | 'isDisabled'
>[];

type PhotoHeaderProps = {
  /** The photos have gone from below it. */
  isSolid: boolean;
  left: Buttons;
  right: Buttons;
  /** Between the buttons of one side. */
  gap?: number;
  /** Parts it from the content, where there is a ground. */
  isLined?: boolean;
};

/** The buttons of a page that begins with photos. They lie over those, and get a ground later. */
export function PhotoHeader({ isSolid, left, right, gap = 12, isLined = true }: PhotoHeaderProps) {
  const draw = (buttons: Buttons) => (
    <View style={{ flexDirection: 'row', gap }}>
      {buttons.map((button) => (
        <IconButton
          key={button.name}
          {...button}
          size={32}
          color={isSolid ? colors.$black : colors.$white}
          hasShadow={!isSolid}
        />
      ))}
    </View>
  );
  return (
    <HeaderBand style={[readFirst, isSolid && styles.solid]}>
      {isSolid && isLined && <HeaderLine />}
      {!isSolid && (
        <LinearGradient
          colors={[colors.$black_a25, colors.$black_a0]}
          style={styles.shade}
          pointerEvents="none"
        />
      )}
      {draw(left)}
      {draw(right)}
    </HeaderBand>
  );
}

const styles = StyleSheet.create({
  // White icons are seen on white photos, too.
  shade: { position: 'absolute', inset: 0, bottom: -24 },
  solid: { backgroundColor: colors.$white },
});
