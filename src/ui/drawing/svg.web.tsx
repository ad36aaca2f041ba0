import type { ComponentType } from 'react';
import { View } from 'react-native';
import type { PathProps, SvgProps } from './svg.types';

/** No drawing leaves its box, and a box that clips costs a list as much as the drawing. */
const standing = {
  display: 'block',
  flexShrink: 0,
  overflow: 'visible',
  pointerEvents: 'none',
} as const;

/** Browsers draw by themselves what phones need a library for. */
export function Svg({ style, children, ...props }: SvgProps) {
  const drawing = (
    <svg {...props} aria-hidden style={standing}>
      {children}
    </svg>
  );
  return style ? <View style={[{ pointerEvents: 'none' }, style]}>{drawing}</View> : drawing;
}

export const Path = 'path' as unknown as ComponentType<PathProps>;
