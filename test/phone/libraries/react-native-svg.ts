// Drawings, as the browser's own.
import type { NativeLibrary, ViewManager } from '../library';
import { color, transform } from '../react-native/style';
import type { NativeView } from '../react-native/views';

const caps = ['butt', 'round', 'square'];
const joins = ['miter', 'round', 'bevel'];
const places = [
  'd',
  'cx',
  'cy',
  'r',
  'x',
  'y',
  'rx',
  'ry',
  'x1',
  'y1',
  'x2',
  'y2',
  'width',
  'height',
];

function paint(value: unknown): string | undefined {
  if (value === null || value === undefined) return undefined;
  const { type, payload } = value as { type?: number; payload?: unknown };
  return type === 2 ? 'currentColor' : color(payload ?? value);
}

function setAll({ element }: NativeView, values: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(values)) {
    if (value === undefined || value === null || value === '') element.removeAttribute(name);
    else if (element.getAttribute(name) !== String(value))
      element.setAttribute(name, String(value));
  }
}

function drawPart(view: NativeView): void {
  const { props } = view;
  const own = new Set((props.propList as string[] | undefined) ?? []);
  const painted = (name: string) =>
    own.has(name) || props[name] ? (paint(props[name]) ?? 'none') : undefined;
  const oneOf = (names: string[], value: unknown) =>
    value === undefined ? value : names[Number(value)];
  setAll(view, {
    ...Object.fromEntries(places.map((name) => [name, props[name]])),
    fill: painted('fill'),
    stroke: painted('stroke'),
    'stroke-width': props.strokeWidth,
    'stroke-opacity': props.strokeOpacity,
    'fill-rule': oneOf(['evenodd', 'nonzero'], props.fillRule),
    'stroke-linecap': oneOf(caps, props.strokeLinecap),
    'stroke-linejoin': oneOf(joins, props.strokeLinejoin),
    'stroke-dasharray': props.strokeDasharray,
    'stroke-dashoffset': props.strokeDashoffset,
    'fill-opacity': props.fillOpacity,
    opacity: props.opacity,
    transform: Array.isArray(props.matrix) ? `matrix(${props.matrix})` : undefined,
  });
}

const create = (name: string) => () => document.createElementNS('http://www.w3.org/2000/svg', name);
const part = (name: string): ViewManager => ({
  create: create(name),
  isPart: true,
  draw: drawPart,
});

const drawing: ViewManager = {
  create: create('svg'),
  css: ({ props }) => ({
    color: color(props.color ?? props.tintColor),
    transform: transform(props.transform),
  }),
  draw: (view) => {
    const { minX, minY, vbWidth, vbHeight, align, meetOrSlice } = view.props;
    if (!vbWidth) return;
    setAll(view, {
      viewBox: `${minX ?? 0} ${minY ?? 0} ${vbWidth} ${vbHeight}`,
      preserveAspectRatio: `${align ?? 'xMidYMid'} ${meetOrSlice === 1 ? 'slice' : 'meet'}`,
    });
  },
};

export const svg: NativeLibrary = {
  views: {
    RNSVGSvgView: drawing,
    RNSVGSvgViewAndroid: drawing,
    RNSVGGroup: part('g'),
    RNSVGPath: part('path'),
    RNSVGCircle: part('circle'),
    RNSVGRect: part('rect'),
    RNSVGLine: part('line'),
    RNSVGDefs: part('defs'),
    RNSVGClipPath: part('clipPath'),
    RNSVGLinearGradient: part('linearGradient'),
  },
};
