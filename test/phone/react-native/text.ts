// Texts: broken into lines and measured with the app's font, since Yoga asks for their size before
// the browser draws them.
import type { ViewManager } from '../library';
import { system } from '../settings';
import { color, drawAccessibility, fontOf, px, setStyle, textCss, textScale } from './style';
import type { NativeView, Props } from './views';

type TextStyle = { size: number; weight: string; lineHeight: number; spacing: number };
/** A text, or a view within it. */
type Part = { text: string; style: TextStyle } | { width: number; height: number };

const canvas = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D;
const widths = new Map<string, number>();

function widthOf(character: string, { size, weight, spacing }: TextStyle): number {
  const key = weight + character;
  let width = widths.get(key);
  if (width === undefined) {
    canvas.font = `100px ${weight}, sans-serif`;
    width = canvas.measureText(character).width / 100;
    widths.set(key, width);
  }
  return width * size + spacing;
}

/** The usual height of a line, in relation to the font's size. */
const LINE = 1.193;

const numberOf = (value: unknown) => (typeof value === 'number' ? value : 0);

function textStyle(props: Props, base?: TextStyle): TextStyle {
  const scale = textScale(props);
  return {
    size: numberOf(props.fontSize) * scale || (base?.size ?? 14 * scale),
    weight: fontOf(props) ?? base?.weight ?? 'AppleSDGothicNeoR',
    lineHeight: numberOf(props.lineHeight) * scale || (base?.lineHeight ?? 0),
    spacing: numberOf(props.letterSpacing) || (base?.spacing ?? 0),
  };
}

const cjk = /[\u1100-\u11ff\u2e80-\u9fff\uac00-\ud7af\uff00-\uffef]/;
const closing = /[)\]}>.,!?:;%'"…·、。」』~]/;
const opening = /[([{<'"「『]/;

/** Whether a line can end between two characters. iPhones keep Korean words whole. */
function canBreak(before: string, after: string): boolean {
  if (after === ' ' || closing.test(after) || opening.test(before)) return false;
  if (before === ' ' || before === '-') return true;
  return system === 'android' && (cjk.test(before) || cjk.test(after));
}

const heightOf = (part: Part) =>
  'text' in part ? part.style.lineHeight || part.style.size * LINE : part.height;

function measureParts(parts: Part[], limit: number, maxLines: number) {
  let height = 0;
  let widest = 0;
  let lines = 0;
  let isBroken = false;
  // The current line, and how much of it stays when it breaks at its last possible place.
  let line = { width: 0, height: 0, kept: 0, rest: 0, glyphs: 0 };
  let before = '';
  const tallest = Math.max(0, ...parts.map(heightOf));
  const end = (width: number) => {
    lines += 1;
    if (maxLines === 0 || lines <= maxLines) {
      height += line.height || tallest;
      widest = Math.max(widest, width);
    }
  };
  const add = (character: string, width: number, own: number) => {
    if (line.glyphs > 0 && canBreak(before, character)) {
      line.kept = line.width;
      line.rest = 0;
    }
    if (character !== ' ' && line.glyphs > 0 && line.width + width > limit + 0.01) {
      isBroken = true;
      const rest = line.kept > 0 ? line.rest : 0;
      end(line.kept || line.width);
      line = { width: rest, height: own, kept: 0, rest, glyphs: rest > 0 ? 1 : 0 };
    }
    line.width += width;
    line.rest += width;
    line.height = Math.max(line.height, own);
    line.glyphs += 1;
    before = character;
  };
  for (const part of parts) {
    const own = heightOf(part);
    if (!('text' in part)) {
      add('\ufffc', part.width, own);
      continue;
    }
    for (const character of part.text) {
      if (character === '\n') {
        end(line.width);
        line = { width: 0, height: 0, kept: 0, rest: 0, glyphs: 0 };
      } else add(character, widthOf(character, part.style), own);
    }
  }
  end(line.width);
  const isCut = maxLines > 0 && lines > maxLines;
  const isWhole = !isBroken && !isCut;
  return {
    width: isWhole || limit === Infinity ? Math.ceil(widest * 3) / 3 : limit,
    height,
    isCut,
  };
}

/**
 * How much `adjustsFontSizeToFit` shrinks a text; its lines keep their height
 * (NSTextStorage+FontScaling.m; TextLayoutManager.kt, `adjustSpannableFontToFit`).
 */
function fitOf(view: NativeView, limit: number): number {
  const { adjustsFontSizeToFit, numberOfLines } = view.props;
  if (!adjustsFontSizeToFit || !numberOfLines) return 1;
  const parts = partsOf(view);
  let fit = 1;
  while (fit > 0.3 && measureParts(shrink(parts, fit), limit, Number(numberOfLines)).isCut)
    fit -= 0.02;
  return fit;
}
const shrink = (parts: Part[], by: number) =>
  parts.map((part) =>
    'text' in part ? { ...part, style: { ...part.style, size: part.style.size * by } } : part,
  );

function partsOf({ name, manager, props, children, node }: NativeView, base?: TextStyle): Part[] {
  const style = textStyle(props, base);
  if (name === 'RCTRawText') return [{ text: String(props.text ?? ''), style: base ?? style }];
  if (base && !manager.isPart) {
    node?.calculateLayout(undefined, undefined);
    const { width = 0, height = 0 } = node?.getComputedLayout() ?? {};
    return [{ width, height }];
  }
  return children.flatMap((child) => partsOf(child, style));
}

/** The size of a text with these props, as in an input. */
export const measureText = (text: string, props: Props, limit = Infinity) =>
  measureParts([{ text, style: textStyle(props) }], limit, 0);

function measure(view: NativeView, limit: number) {
  const parts = partsOf(view);
  const isEmpty = parts.every((part) => 'text' in part && part.text === '');
  return measureParts(
    isEmpty ? [{ text: '', style: textStyle(view.props) }] : shrink(parts, fitOf(view, limit)),
    limit,
    Number(view.props.numberOfLines ?? 0),
  );
}

const linesOf = ({ numberOfLines }: Props) => Number(numberOfLines ?? 0);

/** The padding of texts and inputs, which the browser has to know: their lines are its own. */
export function paddingCss(props: Props): Record<string, string> {
  const side = (name: string, both: string) =>
    px(props[`padding${name}`] ?? props[`padding${both}`] ?? props.padding ?? 0);
  return {
    paddingTop: side('Top', 'Vertical'),
    paddingBottom: side('Bottom', 'Vertical'),
    paddingLeft: side('Left', 'Horizontal'),
    paddingRight: side('Right', 'Horizontal'),
  };
}

const text: ViewManager = {
  className: 'text',
  create: () => Object.assign(document.createElement('div'), { dir: 'auto' }),
  measure,
  css: ({ props }) => {
    const css = textCss(props);
    const size = css.fontSize || `${14 * textScale(props)}px`;
    const lines = linesOf(props);
    return {
      ...css,
      ...paddingCss(props),
      lineHeight: css.lineHeight || String(LINE),
      fontSize: props.adjustsFontSizeToFit ? `calc(${size} * var(--fit, 1))` : size,
      wordBreak: system === 'ios' ? 'keep-all' : '',
      ...(lines === 1 && { overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'pre' }),
      ...(lines > 1 && {
        display: '-webkit-box',
        webkitLineClamp: String(lines),
        webkitBoxOrient: 'vertical',
        overflow: 'hidden',
      }),
    };
  },
  placed: (view) => {
    const { element, frame, props } = view;
    const { style } = element;
    const { width, height } = frame ?? { width: 0, height: 0 };
    if (props.adjustsFontSizeToFit) style.setProperty('--fit', `${fitOf(view, width)}`);
    // Room for what browsers round differently, which would break or cut the line.
    const isOneLine = linesOf(props) === 1;
    style.width = `${width + 0.6 + (isOneLine ? width / 100 : 0)}px`;
    if (isOneLine) return;
    const line = Number.parseFloat(style.lineHeight);
    const lineHeight = style.lineHeight.endsWith('px')
      ? line
      : line * Number.parseFloat(style.fontSize);
    // Of a shortened text nobody knows how many lines a paragraph has.
    const paragraphs = linesOf(props) > 0 ? 1 : element.textContent.split('\n').length;
    style.whiteSpace = height < (paragraphs + 0.6) * lineHeight ? 'pre' : '';
  },
};

const span = () => document.createElement('span');
export const textViews: Record<string, ViewManager> = {
  RCTText: text,
  /** A text within a text. */
  RCTVirtualText: {
    isPart: true,
    create: span,
    draw: (view) => {
      const { element, props } = view;
      setStyle(element, { ...textCss(props), backgroundColor: color(props.backgroundColor) });
      drawAccessibility(view);
    },
  },
  RCTRawText: {
    isPart: true,
    create: span,
    draw: ({ element, props }) => {
      element.textContent = String(props.text ?? '');
    },
  },
};
