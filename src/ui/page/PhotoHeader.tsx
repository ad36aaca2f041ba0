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
  /** The photos below it have been scrolled away. */
  isSolid: boolean;
  left: Buttons;
  right: Buttons;
  /** Space between the buttons of one side. */
  gap?: number;
  /** Shows a line below it while it is solid. */
  isLined?: boolean;
};

/** The header of a page that starts with photos: transparent over them, and solid afterwards. */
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
  // Makes the white icons visible on white photos.
  shade: { position: 'absolute', inset: 0, bottom: -24 },
  solid: { backgroundColor: colors.$white },
});
