// biome-ignore-all lint/suspicious/noExplicitAny: what the app sends is typed in its libraries
// A native view's props as styles and roles of an element.
import type { Props } from '../messages';

export function color(value: unknown): string {
  if (typeof value !== 'number') return typeof value === 'string' ? value : '';
  const alpha = (value >>> 24) & 255;
  return `rgba(${(value >> 16) & 255},${(value >> 8) & 255},${value & 255},${alpha / 255})`;
}
const px = (value: unknown) =>
  typeof value === 'number' ? `${value}px` : typeof value === 'string' ? value : '';

function transform(moves: unknown): string {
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

export function boxStyle(props: Props): Record<string, string> {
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
    css[`border${side}Color`] = color(
      first(names.map((name) => `border${name}Color`)) ?? 0xff000000,
    );
  }
  css.borderStyle = String(props.borderStyle ?? 'solid');
  for (const [corner, names] of corners) {
    css[`border${corner}Radius`] = px(first(names.map((name) => `border${name}Radius`)));
  }
  const { shadowOpacity, shadowRadius, shadowColor, shadowOffset } = props as Record<string, any>;
  css.boxShadow = shadowOpacity
    ? `${px(shadowOffset?.width ?? 0)} ${px(shadowOffset?.height ?? 0)} ${px(shadowRadius ?? 3)} rgb(from ${color(shadowColor ?? 0xff000000)} r g b / ${shadowOpacity})`
    : '';
  if (!css.boxShadow && props.elevation)
    css.boxShadow = `0 ${Number(props.elevation) / 2}px ${props.elevation}px rgba(0,0,0,.25)`;
  return css;
}

export function textCss(props: Props): Record<string, string> {
  const css: Record<string, string> = {};
  const family = `${props.fontFamily ?? ''}`;
  const isBold =
    /(Bold|B)$/.test(family) || Number(props.fontWeight) >= 600 || props.fontWeight === 'bold';
  const isMedium = /(Medium|M)$/.test(family) || props.fontWeight === '500';
  if (family || isBold || isMedium)
    css.fontFamily = `AppleSDGothicNeo${isBold ? 'B' : isMedium ? 'M' : 'R'}, sans-serif`;
  if (props.fontSize) css.fontSize = px(props.fontSize);
  if (props.lineHeight) css.lineHeight = px(props.lineHeight);
  if (props.letterSpacing) css.letterSpacing = px(props.letterSpacing);
  if (props.color !== undefined && props.color !== null) css.color = color(props.color);
  if (props.textAlign) css.textAlign = String(props.textAlign);
  if (props.textDecorationLine) css.textDecorationLine = String(props.textDecorationLine);
  return css;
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

/** What a screen reader is told. */
export function accessibility(props: Props): Record<string, string | null> {
  const own = String(props.role ?? props.accessibilityRole ?? '');
  const role = roles[own] ?? own;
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
