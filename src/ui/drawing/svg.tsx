import type { ComponentType } from 'react';
import type { PathProps, SvgProps } from './svg.types';

// Imports single elements: the library's index would load all sixty at the start.
const element = (module: { default: unknown }) => module.default as never;

/** An SVG that lets touches through. */
export const Svg: ComponentType<SvgProps> = element(require('react-native-svg/src/elements/Svg'));
export const Path: ComponentType<PathProps> = element(
  require('react-native-svg/src/elements/Path'),
);
