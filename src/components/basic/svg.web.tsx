/*
 * Renders SVG elements directly in the browser, behind the same props as on phones.
 */
import { View } from 'react-native';
import type { PathProps, SvgProps } from './svg.types';

/** Browsers draw by themselves what phones need a library for. */
export function Svg({ style, children, ...props }: SvgProps) {
  const drawing = (
    <svg
      {...props}
      aria-hidden
      style={{ display: 'block', flexShrink: 0, overflow: 'hidden', pointerEvents: 'none' }}
    >
      {children}
    </svg>
  );
  // A React Native style needs a View to carry it. Touches pass through both to what lies beneath.
  return style ? <View style={[{ pointerEvents: 'none' }, style]}>{drawing}</View> : drawing;
}

export const Path = (props: PathProps) => <path {...props} />;
