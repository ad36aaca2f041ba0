import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { symbol, word } from '@/assets/logo';
import { colors } from '@/foundation/colors';

const shapes = { symbol, word };

/** The app's logo, with or without its name. */
export function Logo({
  kind = 'word',
  height = 36,
  color = colors.$black,
  style,
}: {
  kind?: keyof typeof shapes;
  height?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}) {
  const shape = shapes[kind];
  return (
    <Svg
      width={(height * shape.width) / shape.height}
      height={height}
      viewBox={`0 0 ${shape.width} ${shape.height}`}
      style={style}
      accessibilityRole="image"
      accessibilityLabel="Quarel"
    >
      {shape.paths.map((path) => (
        <Path
          key={path}
          d={path}
          fill="none"
          stroke={color}
          strokeWidth={shape.stroke}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      ))}
    </Svg>
  );
}
