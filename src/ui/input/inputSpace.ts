import type { TextStyle } from 'react-native';

const LINE_HEIGHT = 14;

const points = (value: unknown) => (typeof value === 'number' ? value : 0);

/** Android draws a single line too high in its input. This padding centres it. */
export function centringSpace(height: number, style: TextStyle = {}) {
  const space = points(style.paddingTop ?? style.paddingVertical ?? style.padding);
  return 2 * space - (height - (points(style.lineHeight) || LINE_HEIGHT)) / 2;
}
