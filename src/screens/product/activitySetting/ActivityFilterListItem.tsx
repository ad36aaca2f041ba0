import { useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable, type PressableProps } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Drawing } from '@/ui/drawing/Drawing';
import { Image } from '@/ui/picture/Image';

const PICTURE = 48;

type ActivityFilterListItemProps = {
  isOn: boolean;
  text?: string;
  /** Address of the picture. */
  image?: string;
  /** Other props of the pressable. */
  props?: PressableProps;
  style?: StyleProp<ViewStyle>;
};

/** A selectable activity: its picture above its name. */
export function ActivityFilterListItem({
  isOn,
  text = '',
  image = '',
  props,
  style,
}: ActivityFilterListItemProps) {
  const [failed, setFailed] = useState<string>();
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={text}
      aria-checked={isOn}
      style={[styles.cell, style]}
      {...props}
    >
      {image === '' || image === failed ? (
        <Drawing name="mountains" size={PICTURE} />
      ) : (
        <Image source={{ uri: image }} style={styles.picture} onError={() => setFailed(image)} />
      )}
      <CustomText
        fontWeight={isOn ? 'bold' : 'medium'}
        style={[styles.text, !isOn && { color: colors.$txt_tertiary }]}
      >
        {text}
      </CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'center', gap: 6 },
  picture: { width: PICTURE, height: PICTURE },
  text: { ...typeScale.detail, textAlign: 'center' },
});
