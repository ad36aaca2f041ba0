import type { NativeLibrary } from '../library';
import { color } from '../react-native/style';

type Gradient = {
  colors?: number[];
  locations?: number[] | null;
  startPoint?: number[] | null;
  endPoint?: number[] | null;
};

function gradient({ colors = [], locations, startPoint, endPoint }: Gradient): string {
  const [fromX = 0.5, fromY = 0] = startPoint ?? [];
  const [toX = 0.5, toY = 1] = endPoint ?? [];
  const angle = (Math.atan2(toY - fromY, toX - fromX) * 180) / Math.PI + 90;
  const stops = colors.map((each, index) =>
    locations ? `${color(each)} ${(locations[index] ?? 0) * 100}%` : color(each),
  );
  return `linear-gradient(${angle}deg,${stops})`;
}

export const linearGradient: NativeLibrary = {
  views: {
    ViewManagerAdapter_ExpoLinearGradient: {
      css: ({ props }) => ({ backgroundImage: gradient(props) }),
      expoProps: ['colors', 'locations', 'startPoint', 'endPoint'],
    },
  },
};
