import type { ComponentType } from 'react';
import { View } from 'react-native';
import type { PathProps, SvgProps } from './svg.types';

/**
 * `overflow: visible` is safe, since no drawing exceeds its box, and saves browsers the clipping,
 * which costs as much as the drawing.
 */
const svgStyle = {
  display: 'block',
  flexShrink: 0,
  overflow: 'visible',
  pointerEvents: 'none',
} as const;

/** Browsers render SVG elements natively. */
export function Svg({ style, children, ...props }: SvgProps) {
  const drawing = (
    <svg {...props} aria-hidden style={svgStyle}>
      {children}
    </svg>
  );
  return style ? <View style={[{ pointerEvents: 'none' }, style]}>{drawing}</View> : drawing;
}

export const Path = 'path' as unknown as ComponentType<PathProps>;
