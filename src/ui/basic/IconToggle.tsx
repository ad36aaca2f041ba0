import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { Icon } from './Icon';
import { Pressable } from './Pressable';

type IconToggleProps = {
  icon: 'heart' | 'bookmark';
  isSet: boolean;
  /** The accessibility label while the mark isn't set. */
  label: string;
  onPress: () => void;
  size?: number;
  /** Colour while the mark isn't set. */
  color?: string;
  /** On pictures. */
  hasShadow?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Beside the icon, such as a count. */
  children?: ReactNode;
};

/** A heart or bookmark, which a tap sets and the next one removes. */
export const IconToggle = ({
  icon,
  isSet,
  label,
  onPress,
  size,
  color = colors.$gray80,
  hasShadow = false,
  style,
  children,
}: IconToggleProps) => (
  <Pressable
    accessibilityRole="button"
    acceptsSecondTap
    accessibilityLabel={isSet ? `${label} ${strings.release}` : label}
    style={style}
    onPress={onPress}
  >
    <Icon
      name={isSet ? `${icon}Filled` : icon}
      size={size}
      color={isSet ? colors.$sunrise_orange : color}
      hasShadow={hasShadow && !isSet}
    />
    {children}
  </Pressable>
);
