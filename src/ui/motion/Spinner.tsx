/*
 * Repeats the bundled loader animation without end, stretched over its parent.
 */
import { StyleSheet } from 'react-native';
import animation from '@/assets/loader.lottie.json';
import { VectorAnimation } from './VectorAnimation';

export const Spinner = () => (
  <VectorAnimation animation={animation} isLooping style={StyleSheet.absoluteFill} />
);
