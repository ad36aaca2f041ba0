import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type IconName, icons } from '@/assets/icons';
import { colors } from '@/foundation/colors';
import { Path, Svg } from '../drawing/svg';

export type { IconName };

export type IconProps = {
  name: IconName;
  /** Width and height. */
  size?: number;
  color?: string;
  /** The colour behind the icon, visible through its cut-out parts. */
  behind?: string;
  /** A soft outline that keeps a light icon visible on bright pictures. */
  hasShadow?: boolean;
  style?: StyleProp<ViewStyle>;
};

const STROKE = 1.6;

/** Unselected ticks are grey: black would look like selected ones. */
const usualColor = (name: IconName) =>
  name === 'unselected' ? colors.$gray80_dark : colors.$black;

/**
 * One of the app's icons. It is hidden from screen readers: the control around it has the label.
 */
export const Icon = memo(function Icon({
  name,
  size = 24,
  color = usualColor(name),
  behind = colors.$white,
  hasShadow = false,
  style,
}: IconProps) {
  const { line, solid, over } = icons[name];
  const shape = { strokeWidth: STROKE, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" style={style}>
      {hasShadow &&
        [2.4, 1.2].map((spread) => (
          <Path
            key={spread}
            {...shape}
            d={`${line ?? ''}${solid ?? ''}`}
            fill={solid ? colors.$black : 'none'}
            fillOpacity={0.08}
            stroke={colors.$black}
            strokeOpacity={0.1}
            strokeWidth={STROKE + spread}
          />
        ))}
      {solid && <Path {...shape} d={solid} fill={color} stroke={color} />}
      {line && <Path {...shape} d={line} fill="none" stroke={color} />}
      {over && <Path {...shape} d={over} fill="none" stroke={behind} />}
    </Svg>
  );
});
