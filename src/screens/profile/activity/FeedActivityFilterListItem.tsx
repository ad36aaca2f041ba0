/*
 * Draws a chip that acts as one radio button, with a picture in front of the text if there is one.
 * It keeps no state: isOn sets the checked state, the colours and the font weight together, and
 * the press handler has to come in through props.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable, type PressableProps } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ImageOrDrawing } from '@/ui/picture/ImageOrDrawing';

type FeedActivityFilterListItemProps = {
  isOn: boolean;
  text: string;
  /**
   * An empty address counts as no picture, just like a missing one.
   */
  image?: string;
  /** Other props of the pressable. */
  props?: PressableProps;
  /**
   * Comes after the chip's own styles and so overrides them. A style inside props would replace
   * them all, since props are spread last.
   */
  style?: StyleProp<ViewStyle>;
};

/** A sport to filter the records by. */
export const FeedActivityFilterListItem = ({
  isOn,
  text,
  image,
  props,
  style,
}: FeedActivityFilterListItemProps) => (
  <Pressable
    accessibilityRole="radio"
    accessibilityLabel={text}
    aria-checked={isOn}
    hitSlop={{ top: 4, bottom: 4 }}
    style={[styles.chip, isOn && styles.chosen, style]}
    {...props}
  >
    {image ? (
      <ImageOrDrawing source={{ uri: image }} drawing="summit" style={styles.picture} />
    ) : null}
    <CustomText
      fontWeight={isOn ? 'bold' : 'medium'}
      style={[typeScale.card, isOn && { color: colors.$txt_primary_2 }]}
    >
      {text}
    </CustomText>
  </Pressable>
);

/**
 * The minimum height of 36 and the hit slop of 4 above and below make a touch area 44 high.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 36,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  chosen: { borderColor: colors.$active, backgroundColor: colors.$active },
  picture: { width: 20, height: 20 },
});
