import type { ComponentType } from 'react';
import type { PathProps, SvgProps } from './svg.types';

// Icons need two elements of the library, and its index would start with all sixty.
const element = (module: { default: unknown }) => module.default as never;

/** A drawing of lines and shapes, through which touches go. */
export const Svg: ComponentType<SvgProps> = element(require('react-native-svg/src/elements/Svg'));
export const Path: ComponentType<PathProps> = element(
  require('react-native-svg/src/elements/Path'),
);
