type Lettering = {
  x: number;
  y: number;
  size: number;
  weight?: number;
  color?: string;
  /** From one line to the next. */
  line?: number;
  anchor?: 'start' | 'middle' | 'end';
};

const FONT = "Pretendard, 'Apple SD Gothic Neo', 'Noto Sans KR', 'Noto Sans CJK KR', sans-serif";

const safe = (text: string) => text.replace(/[&<]/g, (sign) => (sign === '&' ? '&amp;' : '&lt;'));

/** Lines of text, the first one's foot at `y`. */
export function write(
  lines: readonly string[],
  { x, y, size, weight = 500, color = '#2b2e33', line = size * 1.5, anchor = 'start' }: Lettering,
): string {
  const texts = lines.map(
    (text, index) => `<text x="${x}" y="${Math.round(y + index * line)}">${safe(text)}</text>`,
  );
  return `<g font-family="${FONT}" font-size="${size}" font-weight="${weight}" fill="${color}" text-anchor="${anchor}">${texts.join('')}</g>`;
}
