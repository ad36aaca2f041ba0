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
  /** The colour behind the icon, for marks on a filled shape. */
  behind?: string;
  /** A soft edge that keeps a light icon visible on a bright picture. */
  hasShadow?: boolean;
  style?: StyleProp<ViewStyle>;
};

const STROKE = 1.6;

/** In black, the tick of what isn't chosen would look like that of what is. */
const usualColor = (name: IconName) =>
  name === 'unselected' ? colors.$gray80_dark : colors.$black;

/** One of the app's icons. It says nothing to a screen reader: the control around it has the name. */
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
