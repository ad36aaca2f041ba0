import type { StyleProp, ViewStyle } from 'react-native';
import { type DrawingName, type DrawingPart, parts } from '@/assets/drawings';
import { colors } from '@/foundation/colors';
import { Path, Svg } from './svg';

export type { DrawingName };

/** An illustration for an empty list, a failure or a missing picture. */
export function Drawing({
  name,
  size = 100,
  style,
}: {
  name: DrawingName;
  size?: number | `${number}%`;
  style?: StyleProp<ViewStyle>;
}) {
  return <DrawnParts parts={parts[name]} size={size} style={style} />;
}

type DrawnPartsProps = {
  parts: readonly DrawingPart[];
  size: number | string;
  style?: StyleProp<ViewStyle>;
};

/**
 * An illustration in the same style whose shapes are passed in, because only one screen needs it.
 */
export function DrawnParts({ parts, size, style }: DrawnPartsProps) {
  return (
    <Svg width={size} height={size} viewBox="0 0 100 100" style={style}>
      {parts.map(({ tint, shade, glow, ink }) => [
        tint && <Path key={`tint${tint}`} d={tint} fill={colors.$gray20} />,
        shade && <Path key={`shade${shade}`} d={shade} fill={colors.$gray40} />,
        glow && <Path key={`glow${glow}`} d={glow} fill={colors.$sunrise_orange_30} />,
        ink && (
          <Path
            key={`ink${ink}`}
            d={ink}
            fill="none"
            stroke={colors.$gray50}
            strokeWidth={2.4}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        ),
      ])}
    </Svg>
  );
}
