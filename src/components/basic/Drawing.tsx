/*
 * Looks up the parts of a named drawing and paints them in the app's colours, so the assets hold
 * only path data. Each part can have up to four layers, and later ones cover earlier ones: tint,
 * shade, glow, then the ink lines.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { type DrawingName, parts } from '@/assets/drawings';
import { colors } from '@/foundation/colors';
import { Path, Svg } from './svg';

export type { DrawingName };

/** A drawing for an empty list, a failure or a missing picture. */
export function Drawing({
  name,
  size = 100,
  style,
}: {
  name: DrawingName;
  /**
   * The paths use a 100 by 100 grid that scales with this, lines included: at size 50 the 2.4 wide
   * ink is 1.2 wide.
   */
  size?: number | `${number}%`;
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <Svg width={size} height={size} viewBox="0 0 100 100" style={style}>
      {parts[name].map(({ tint, shade, glow, ink }) => [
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
