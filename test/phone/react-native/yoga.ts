// Yoga, the layout engine of phones, with React Native's defaults and its old faults
// (`YGErrataAll`, see YogaLayoutableShadowNode.cpp).
import { type Config, loadYoga, type Node } from 'yoga-layout/load';
import { density } from '../settings';
import type { Props } from './views';

let yoga: Awaited<ReturnType<typeof loadYoga>>;
let config: Config;
export async function startYoga(): Promise<void> {
  yoga = await loadYoga();
  config = yoga.Config.create();
  config.setUseWebDefaults(false);
  config.setErrata(yoga.ERRATA_ALL);
  config.setPointScaleFactor(density);
}

const edges = [
  ['', 8], // EDGE_ALL
  ...([
    ['Vertical', 7],
    ['Block', 7],
    ['Horizontal', 6],
    ['Inline', 6],
  ] as const),
  ...([
    ['Top', 1],
    ['BlockStart', 1],
    ['Bottom', 3],
    ['BlockEnd', 3],
  ] as const),
  ...([
    ['Left', 0],
    ['Right', 2],
    ['Start', 4],
    ['InlineStart', 4],
    ['End', 5],
    ['InlineEnd', 5],
  ] as const),
] as const;
const enums: [prop: string, setter: string, constant: string][] = [
  ['flexDirection', 'setFlexDirection', 'FLEX_DIRECTION'],
  ['justifyContent', 'setJustifyContent', 'JUSTIFY'],
  ['alignItems', 'setAlignItems', 'ALIGN'],
  ['alignSelf', 'setAlignSelf', 'ALIGN'],
  ['alignContent', 'setAlignContent', 'ALIGN'],
  ['flexWrap', 'setFlexWrap', 'WRAP'],
  ['overflow', 'setOverflow', 'OVERFLOW'],
  ['display', 'setDisplay', 'DISPLAY'],
  ['boxSizing', 'setBoxSizing', 'BOX_SIZING'],
  ['position', 'setPositionType', 'POSITION_TYPE'],
];
const numbers = [
  ...['flex', 'flexGrow', 'flexShrink', 'flexBasis', 'aspectRatio'],
  ...['width', 'height', 'minWidth', 'minHeight', 'maxWidth', 'maxHeight'],
];
const gaps: [string, number][] = [
  ['gap', 2],
  ['rowGap', 1],
  ['columnGap', 0],
];

const isLayoutProp = (name: string) =>
  /^(margin|padding|inset|flex|align|justify|border.*Width$|m(in|ax)(Width|Height)$)/.test(name) ||
  /^(width|height|top|left|right|bottom|start|end|position|display|overflow|gap|rowGap|columnGap|aspectRatio|boxSizing)$/.test(
    name,
  );

export const hasLayoutChange = (before: Props, now: Props) =>
  Object.keys({ ...before, ...now }).some(
    (name) => before[name] !== now[name] && isLayoutProp(name),
  );

const ratio = (text: string) => {
  const [width = 1, height = 1] = text.split('/').map(Number);
  return width / height;
};

export function createNode(props: Props): Node {
  const node = yoga.Node.createWithConfig(config);
  // biome-ignore lint/suspicious/noExplicitAny: the setters differ only in their names
  const setters = node as any;
  for (const [prop, setter, constant] of enums) {
    const value = props[prop];
    if (typeof value !== 'string') continue;
    const found = yoga[`${constant}_${value.replace(/-/g, '_').toUpperCase()}` as 'WRAP_WRAP'];
    if (found !== undefined) setters[setter](found);
  }
  for (const name of numbers) {
    const value = props[name];
    if (value === undefined || value === null) continue;
    const setter = `set${name.charAt(0).toUpperCase()}${name.slice(1)}`;
    setters[setter](name === 'aspectRatio' && typeof value === 'string' ? ratio(value) : value);
  }
  for (const [name, gutter] of gaps) {
    const value = props[name];
    if (value !== undefined && value !== null) node.setGap(gutter, value as number);
  }
  for (const [name, edge] of edges) {
    const set = (key: string, act: (value: never) => void) => {
      const value = props[key];
      if (typeof value === 'number' || typeof value === 'string') act(value as never);
    };
    set(`margin${name}`, (value) => node.setMargin(edge, value));
    set(`padding${name}`, (value) => node.setPadding(edge, value));
    set(`border${name}Width`, (value) => node.setBorder(edge, value));
    set(`inset${name}`, (value) => node.setPosition(edge, value));
    if (name) set(name.toLowerCase(), (value) => node.setPosition(edge, value));
  }
  return node;
}
