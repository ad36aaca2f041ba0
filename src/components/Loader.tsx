/*
 * Loops the bundled loading animation at 40 by 40, unless `style`, which is applied last, sets
 * another size.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import animation from '@/assets/loader.lottie.json';
import { VectorAnimation } from './VectorAnimation';

/** Something is being loaded. */
export function Loader({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <VectorAnimation animation={animation} isLooping style={[{ width: 40, height: 40 }, style]} />
  );
}
