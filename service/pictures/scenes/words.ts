import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Font, parse } from 'opentype.js';

type Lettering = {
  x: number;
  y: number;
  size: number;
  weight?: keyof typeof files;
  color?: string;
  /** Line height. */
  line?: number;
  anchor?: 'start' | 'middle' | 'end';
};

const files = { 500: 'Medium', 600: 'SemiBold', 700: 'Bold', 800: 'ExtraBold' };
const folder = join(__dirname, '../../../node_modules/pretendard/dist/public/static/alternative');

const fonts = new Map<string, Font>();
function fontOf(weight: keyof typeof files): Font {
  const file = `Pretendard-${files[weight]}.ttf`;
  const font = fonts.get(file) ?? parse(new Uint8Array(readFileSync(join(folder, file))).buffer);
  fonts.set(file, font);
  return font;
}

const before = { start: 0, middle: 0.5, end: 1 };

/**
 * Writes lines of text; `y` is the baseline of the first. Letters are drawn as outlines, because an
 * SVG contains no font and not every machine has a Korean one.
 */
export function write(
  lines: readonly string[],
  { x, y, size, weight = 500, color = '#2b2e33', line = size * 1.5, anchor = 'start' }: Lettering,
): string {
  const font = fontOf(weight);
  const paths = lines.map((text, index) => {
    const start = x - font.getAdvanceWidth(text, size) * before[anchor];
    return font.getPath(text, start, Math.round(y + index * line), size).toPathData(1);
  });
  return `<path fill="${color}" d="${paths.join('')}"/>`;
}
