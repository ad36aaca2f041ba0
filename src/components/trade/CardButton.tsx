/*
 * Draws underlined text as a button whose spoken label also names what it acts on, so that equal
 * buttons on several cards can be told apart.
 */
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

/**
 * `of` "Office" with `text` "Edit" is read as "Office Edit"; an empty `of` leaves just "Edit",
 * since the label is trimmed.
 */
type CardButtonProps = { text: string; of: string; isBold?: boolean; onPress: () => void };

/** A card's action, as underlined text. */
export const CardButton = ({ text, of, isBold = false, onPress }: CardButtonProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={`${of} ${text}`.trim()}
    hitSlop={13}
    onPress={onPress}
  >
    <CustomText
      fontWeight={isBold ? 'bold' : 'regular'}
      style={[typeScale.body, { textDecorationLine: 'underline' }]}
    >
      {text}
    </CustomText>
  </Pressable>
);
