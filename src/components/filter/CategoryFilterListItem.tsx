import type { StyleProp, ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable, type PressableProps } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

type CategoryFilterListItemProps = {
  isOn: boolean;
  isOnTextBold?: boolean;
  isUseIcon?: boolean;
  /** Fills the selected chip instead of only framing it. */
  isFillBG?: boolean;
  isMultiSelect?: boolean;
  text: string;
  /** Other props of the pressable; a `style` replaces the chip's own. */
  props?: PressableProps;
  style?: StyleProp<ViewStyle>;
};

/** A selectable chip for an activity or category. */
export function CategoryFilterListItem({
  isOn,
  isOnTextBold = true,
  isUseIcon = true,
  isFillBG = false,
  isMultiSelect = false,
  text,
  props,
  style,
}: CategoryFilterListItemProps) {
  const isFilled = isOn && isFillBG;
  const onColor = isFilled ? colors.$txt_primary_2 : colors.$txt_primary_1;
  return (
    <Pressable
      accessibilityRole={isMultiSelect ? 'checkbox' : 'radio'}
      accessibilityLabel={text}
      aria-checked={isOn}
      hitSlop={4}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          gap: 4,
          maxWidth: '100%',
          paddingHorizontal: 12,
          paddingVertical: 8,
          borderWidth: 1,
          borderRadius: 4,
          borderColor: isOn ? colors.$active : colors.$gray80_dark,
        },
        isFilled && { backgroundColor: colors.$active },
        style,
      ]}
      {...props}
    >
      <CustomText
        fontWeight={isOn && isOnTextBold ? 'bold' : 'medium'}
        style={{ ...typeScale.body, color: isOn ? onColor : colors.$gray60 }}
      >
        {text}
      </CustomText>
      {isUseIcon && isOn && (
        <Icon
          name="selected"
          size={20}
          color={onColor}
          behind={isFilled ? colors.$active : colors.$white}
        />
      )}
      {isUseIcon && !isOn && isMultiSelect && <Icon name="unselected" size={20} />}
    </Pressable>
  );
}
