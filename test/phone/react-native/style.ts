// A native view's props as styles and roles of its element.
import { fontScale, system } from '../settings';
import type { NativeView, Props, ViewElement } from './views';

export function color(value: unknown): string {
  if (typeof value !== 'number') return typeof value === 'string' ? value : '';
  const alpha = (value >>> 24) & 255;
  return `rgba(${(value >> 16) & 255},${(value >> 8) & 255},${value & 255},${alpha / 255})`;
}
export const px = (value: unknown) =>
  typeof value === 'number' ? `${value}px` : typeof value === 'string' ? value : '';

export function transform(moves: unknown): string {
  if (!Array.isArray(moves)) return '';
  if (typeof moves[0] === 'number') return `matrix3d(${moves})`;
  return moves
    .flatMap((move) => Object.entries(move as Props))
    .map(([name, value]) => {
      if (name === 'matrix') return `matrix3d(${value})`;
      const unit = typeof value === 'number' && /^(translate|perspective)/.test(name) ? 'px' : '';
      const angle = typeof value === 'number' && /^(rotate|skew)/.test(name) ? 'rad' : '';
      return `${name}(${value}${unit}${angle})`;
    })
    .join(' ');
}

const sides = ['Top', 'Right', 'Bottom', 'Left'] as const;
const sideNames: Record<(typeof sides)[number], string[]> = {
  Top: ['Top', 'BlockStart', 'Vertical', 'Block', ''],
  Bottom: ['Bottom', 'BlockEnd', 'Vertical', 'Block', ''],
  Left: ['Left', 'Start', 'Horizontal', ''],
  Right: ['Right', 'End', 'Horizontal', ''],
};
const corners: [string, string[]][] = [
  ['TopLeft', ['TopLeft', 'TopStart', 'StartStart', '']],
  ['TopRight', ['TopRight', 'TopEnd', 'StartEnd', '']],
  ['BottomLeft', ['BottomLeft', 'BottomStart', 'EndStart', '']],
  ['BottomRight', ['BottomRight', 'BottomEnd', 'EndEnd', '']],
];

function boxStyle(props: Props): Record<string, string> {
  const first = (names: string[]) =>
    names.map((name) => props[name]).find((value) => value !== undefined && value !== null);
  const css: Record<string, string> = {
    backgroundColor: color(props.backgroundColor),
    opacity: props.opacity === undefined || props.opacity === null ? '' : String(props.opacity),
    transform: transform(props.transform),
    zIndex: props.zIndex === undefined || props.zIndex === null ? '' : String(props.zIndex),
    display: props.display === 'none' ? 'none' : '',
    overflow: props.overflow === 'hidden' ? 'clip' : '',
  };
  if (Array.isArray(props.transformOrigin))
    css.transformOrigin = props.transformOrigin.map(px).join(' ');
  for (const side of sides) {
    const names = sideNames[side];
    css[`border${side}Width`] = px(first(names.map((name) => `border${name}Width`)));
    css[`border${side}Color`] = color(first(names.map((name) => `border${name}Color`)));
  }
  css.borderStyle = String(props.borderStyle ?? '');
  for (const [corner, names] of corners) {
    css[`border${corner}Radius`] = px(first(names.map((name) => `border${name}Radius`)));
  }
  const { shadowOpacity, shadowRadius, shadowColor } = props;
  const shadowOffset = props.shadowOffset as { width?: number; height?: number } | undefined;
  css.boxShadow = shadowOpacity
    ? `${px(shadowOffset?.width ?? 0)} ${px(shadowOffset?.height ?? 0)} ${px(shadowRadius ?? 3)} rgb(from ${color(shadowColor ?? 0xff000000)} r g b / ${shadowOpacity})`
    : '';
  if (!css.boxShadow && props.elevation)
    css.boxShadow = `0 ${Number(props.elevation) / 2}px ${props.elevation}px rgba(0,0,0,.25)`;
  return css;
}

/** How much larger a text is because of the system's text size. */
export function textScale(props: Props): number {
  if (props.allowFontScaling === false) return 1;
  const most = Number(props.maxFontSizeMultiplier ?? 0);
  return most >= 1 ? Math.min(fontScale, most) : fontScale;
}

/** The browser's font for the app's: one of three weights. */
export function fontOf({ fontFamily, fontWeight }: Props): string | undefined {
  const name = `${fontFamily ?? ''}`;
  if (/(Bold|B)$/.test(name) || fontWeight === 'bold' || Number(fontWeight) >= 600)
    return 'AppleSDGothicNeoB';
  if (/(Medium|M)$/.test(name) || fontWeight === '500') return 'AppleSDGothicNeoM';
  return fontFamily ? 'AppleSDGothicNeoR' : undefined;
}

export function textCss(props: Props): Record<string, string> {
  const scale = textScale(props);
  const font = fontOf(props);
  // Android's lines ignore the limit of a text's size (`lineHeight` in TextAttributeProps.kt).
  const isLimited = system === 'ios' || props.allowFontScaling === false;
  const lineScale = isLimited ? scale : fontScale;
  const scaled = (value: unknown, by: number) => (value ? `${Number(value) * by}px` : '');
  return {
    fontFamily: font ? `${font}, sans-serif` : '',
    fontSize: scaled(props.fontSize, scale),
    lineHeight: scaled(props.lineHeight, lineScale),
    letterSpacing: props.letterSpacing ? px(props.letterSpacing) : '',
    color: color(props.color),
    textAlign: String(props.textAlign ?? ''),
    textDecorationLine: String(props.textDecorationLine ?? ''),
  };
}

const roles: Record<string, string> = {
  header: 'heading',
  image: 'img',
  imagebutton: 'button',
  adjustable: 'slider',
  togglebutton: 'button',
  search: 'searchbox',
  keyboardkey: 'button',
  summary: 'region',
  text: '',
  none: '',
};

export const roleOf = (props: Props) => String(props.role ?? props.accessibilityRole ?? '');

/** On iOS, screen readers know tabs only as selected buttons of a list of tabs. */
function isTab({ parent, props }: NativeView): boolean {
  const state = props.accessibilityState as Props | undefined;
  if (roleOf(props) !== 'button' || state?.selected === undefined) return false;
  let up = parent;
  while (up && roleOf(up.props) !== 'tablist') up = up.parent;
  return Boolean(up);
}

function roleFor(props: Props): string {
  const own = roleOf(props);
  // iPhones say nothing for this one (`fromString` in accessibilityPropsConversions.h).
  if (system === 'ios' && own === 'tab') return '';
  return roles[own] ?? own;
}

/** What a screen reader is told. */
function accessibility(view: NativeView): Record<string, string | null> {
  const { props } = view;
  const role = isTab(view) ? 'tab' : roleFor(props);
  const state = (props.accessibilityState ?? {}) as Record<string, unknown>;
  const value = (props.accessibilityValue ?? {}) as Record<string, unknown>;
  const told = (each: unknown) => (each === undefined || each === null ? null : String(each));
  const isHidden =
    props.accessibilityElementsHidden || props.importantForAccessibility === 'no-hide-descendants';
  const isLive =
    props.accessibilityLiveRegion === 'polite' || props.accessibilityLiveRegion === 'assertive';
  return {
    role: role || (isLive ? 'status' : null),
    'aria-label': told(props.accessibilityLabel),
    'aria-hidden': isHidden ? 'true' : null,
    'aria-selected': told(state.selected),
    'aria-disabled': state.disabled ? 'true' : null,
    'aria-checked': told(state.checked),
    'aria-expanded': told(state.expanded),
    'aria-busy': state.busy ? 'true' : null,
    'aria-valuenow': told(value.now),
    'aria-valuemin': told(value.min),
    'aria-valuemax': told(value.max),
    'aria-valuetext': told(value.text),
    'aria-modal': props.accessibilityViewIsModal ? 'true' : null,
    'aria-live':
      props.accessibilityLiveRegion && props.accessibilityLiveRegion !== 'none'
        ? told(props.accessibilityLiveRegion)
        : null,
    'data-testid': told(props.testID),
    id: told(props.nativeID ?? props.id),
    // Reached by a keyboard, as on phones.
    tabindex: props.onClick && props.focusable !== false ? '0' : null,
  };
}

const drawn = new WeakMap<ViewElement, Record<string, string>>();
/** Sets all own styles of an element; only those that have changed, since browsers take long. */
export function setStyle(element: ViewElement, css: Record<string, string>): void {
  const before = drawn.get(element) ?? {};
  for (const name of Object.keys({ ...before, ...css })) {
    const value = css[name] ?? '';
    if ((before[name] ?? '') !== value) Object.assign(element.style, { [name]: value });
  }
  drawn.set(element, css);
}

/** The space around a view where touches reach it, too (`hitSlop`). */
function drawSlop({ element, props: { hitSlop } }: NativeView): void {
  const old = element.querySelector(':scope > .slop');
  if (!hitSlop) {
    old?.remove();
    return;
  }
  const sides = ['top', 'right', 'bottom', 'left'].map((side) =>
    typeof hitSlop === 'number' ? hitSlop : ((hitSlop as Record<string, number>)[side] ?? 0),
  );
  const space = old ?? document.createElement('i');
  space.className = 'slop';
  space.setAttribute('style', `inset: ${sides.map((side) => `${-side}px`).join(' ')}`);
  if (!old) element.prepend(space);
}

export function drawAccessibility(view: NativeView): void {
  const { element } = view;
  for (const [name, value] of Object.entries(accessibility(view))) {
    if (value === null) element.removeAttribute(name);
    else if (element.getAttribute(name) !== value) element.setAttribute(name, value);
  }
}

/** Whether a view takes touches itself, and whether its children do. */
function touchesOf({ name, props }: NativeView): string {
  // Nobody can touch on an iPhone what is invisible (`betterHitTest` in RCTViewComponentView.mm).
  if (system === 'ios' && Number(props.opacity ?? 1) < 0.01) return 'none';
  // Android's texts ignore it (`findTouchTargetViewWithPointerEvents` in TouchTargetHelper.kt).
  if (system === 'android' && name === 'RCTText') return 'auto';
  return String(props.pointerEvents ?? 'auto');
}

const isolating =
  /^(nativeID|id|accessible|hitSlop|shadowColor|elevation|importantFor|on(?!Layout|Accessib))/;
/**
 * Whether the `zIndex` of the views within a view counts only there, and not also among the views
 * beside this one (`initialize` in ViewShadowNode.cpp). Browsers add those with an opacity or a
 * transform.
 */
const isolates = ({ name, props }: NativeView) =>
  name !== 'RCTView' ||
  props.collapsable === false ||
  ['none', 'box-only'].includes(String(props.pointerEvents)) ||
  props.overflow === 'hidden' ||
  Object.entries(props).some(([prop, value]) => value && isolating.test(prop));

/** Shows what all views have in common. */
export function drawBox(view: NativeView): void {
  const { element, props, manager } = view;
  drawAccessibility(view);
  if ('hitSlop' in props) drawSlop(view);
  const touches = touchesOf(view);
  if ((element.dataset.touches ?? 'auto') !== touches) element.dataset.touches = touches;
  setStyle(element, {
    ...boxStyle(props),
    isolation: isolates(view) ? 'isolate' : '',
    ...manager.css?.(view),
  });
}
