// Texts. Yoga asks for their size before they are drawn, so the browser lays out a copy.
import type { NativeLibrary, ViewManager } from '../library';
import { density, system } from '../settings';
import { color, drawAccessibility, px, setStyle, textCss, textScale } from './style';
import type { NativeView, Props } from './views';

type Size = { width: number; height: number };

const ruler = document.createElement('div');
ruler.id = 'ruler';
document.body.append(ruler);
const sizes = new Map<string, Size>();

/** The size of these contents, each by its own styles, in lines of at most `limit`. */
function sizeOf(contents: Node[], css: Record<string, string>, limit: number): Size {
  const copy = document.createElement('div');
  copy.className = 'text';
  Object.assign(copy.style, css, {
    padding: '0',
    maxWidth: limit === Infinity ? '' : `${limit}px`,
  });
  // The last one gives an empty line its height.
  copy.append(...contents, '\u200b');
  const key = copy.outerHTML;
  const known = sizes.get(key);
  if (known) return known;
  ruler.replaceChildren(copy);
  const { width, height } = copy.getBoundingClientRect();
  ruler.replaceChildren();
  const size = { width: Math.ceil(width * density) / density, height };
  sizes.set(key, size);
  return size;
}

function copyOf({ name, manager, element, children, node }: NativeView): Node {
  const copy = manager.isPart
    ? element.cloneNode(name === 'RCTRawText')
    : document.createElement('i');
  if (manager.isPart) {
    if (name !== 'RCTRawText') (copy as Element).append(...children.map(copyOf));
    return copy;
  }
  // A view within the text.
  node?.calculateLayout(undefined, undefined);
  const { width = 0, height = 0 } = node?.getComputedLayout() ?? {};
  Object.assign((copy as HTMLElement).style, {
    display: 'inline-block',
    width: `${width}px`,
    height: `${height}px`,
  });
  return copy;
}

/** The size of a text with these props, as in an input. */
export const measureText = (text: string, props: Props, limit = Infinity) =>
  sizeOf([new Text(text)], { lineHeight: LINE, ...withoutEmpty(textCss(props)) }, limit);

const withoutEmpty = (css: Record<string, string>) =>
  Object.fromEntries(Object.entries(css).filter(([, value]) => value));

/** The usual height of a line, in relation to the font's size. */
const LINE = '1.193';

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

function cssOf({ props }: NativeView): Record<string, string> {
  const css = textCss(props);
  const size = css.fontSize || `${14 * textScale(props)}px`;
  const lines = Number(props.numberOfLines ?? 0);
  return {
    ...css,
    ...paddingCss(props),
    lineHeight: css.lineHeight || LINE,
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
}

const measure = (view: NativeView, limit: number) =>
  sizeOf(view.children.map(copyOf), cssOf(view), limit);

const textView: ViewManager = {
  className: 'text',
  create: () => Object.assign(document.createElement('div'), { dir: 'auto' }),
  measure,
  css: cssOf,
  placed: (view) => {
    if (!view.props.adjustsFontSizeToFit) return;
    // Shrinks a single line; it keeps its height (NSTextStorage+FontScaling.m;
    // `adjustSpannableFontToFit` in TextLayoutManager.kt).
    const fit = (view.frame?.width ?? 0) / measure(view, Infinity).width;
    view.element.style.setProperty('--fit', `${Math.min(1, fit)}`);
  },
};

const span = () => document.createElement('span');
const views: Record<string, ViewManager> = {
  RCTText: textView,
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

export const text: NativeLibrary = { views };
