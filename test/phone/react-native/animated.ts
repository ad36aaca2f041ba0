// Native animations (`useNativeDriver`): a graph of values that the app describes once, and that then
// sets views' props without the app.
import { emit } from '../engine';
import type { NativeLibrary } from '../library';
import { inApp } from '../thread';
import { type Props, setProps, watchEvents } from './views';

type Extrapolate = 'extend' | 'clamp' | 'identity';
/** What the app sends for a node or an animation; each kind has some of it (src/private/animated). */
type Config = {
  type: string;
  value?: number;
  offset?: number;
  input?: number[];
  inputRange?: number[];
  outputRange?: number[];
  extrapolateLeft?: Extrapolate;
  extrapolateRight?: Extrapolate;
  transforms?: { type: string; property: string; nodeTag: number; value: unknown }[];
  style?: Record<string, number>;
  props?: Record<string, number>;
  frames?: number[];
  toValue?: number;
  iterations?: number;
};
type Animated = {
  tag: number;
  config: Config;
  value: number;
  offset: number;
  parents: Animated[];
  children: Animated[];
  views: Set<number>;
  isHeard?: boolean;
};
type End = (result: object) => void;
type Running = { id: number; node: Animated; step: (now: number) => boolean; end: End };

const nodes = new Map<number, Animated>();
const running = new Map<number, Running>();
const valueAt = (tag: number | undefined): unknown => {
  const node = nodes.get(tag ?? -1);
  return node ? evaluate(node) : 0;
};
const numberAt = (tag: number | undefined) => Number(valueAt(tag));

// Values ------------------------------------------------------------------------------------------

function interpolate(value: number, config: Config): number {
  const { inputRange = [], outputRange = [] } = config;
  let index = 1;
  while (index < inputRange.length - 1 && (inputRange[index] ?? 0) < value) index += 1;
  const [from = 0, to = 0] = inputRange.slice(index - 1);
  const [low = 0, high = 0] = outputRange.slice(index - 1);
  let at = value;
  for (const [isOut, how, edge] of [
    [value < from, config.extrapolateLeft, from],
    [value > to, config.extrapolateRight, to],
  ] as const) {
    if (isOut && how === 'identity') return value;
    if (isOut && how === 'clamp') at = edge;
  }
  const part = to === from ? (at <= from ? 0 : 1) : (at - from) / (to - from);
  return low + part * (high - low);
}

function evaluate(node: Animated): unknown {
  const { config, parents } = node;
  const inputs = () => (config.input ?? []).map(numberAt);
  switch (config.type) {
    case 'value':
      return node.value + node.offset;
    case 'interpolation':
      return parents[0] ? interpolate(Number(evaluate(parents[0])), config) : 0;
    case 'addition':
      return inputs().reduce((sum, each) => sum + each);
    case 'subtraction':
      return inputs().reduce((sum, each) => sum - each);
    case 'multiplication':
      return inputs().reduce((sum, each) => sum * each);
    case 'transform':
      return config.transforms?.map(({ type, property, nodeTag, value }) => ({
        [property]: type === 'animated' ? valueAt(nodeTag) : value,
      }));
    case 'style':
    case 'props': {
      const found: Props = {};
      for (const [name, tag] of Object.entries(config[config.type] ?? {})) {
        const value = valueAt(tag);
        if (name === 'style') Object.assign(found, value);
        else found[name] = value;
      }
      return found;
    }
    default:
      throw new Error(`The simulated phone doesn't know animated values of type "${config.type}"`);
  }
}

/** Nodes with new props for their views. */
const stale = new Set<Animated>();
function touch(node: Animated): void {
  const { tag, value, offset } = node;
  if (node.isHeard) emit('onAnimatedValueUpdate', { tag, value, offset });
  if (node.config.type === 'props') stale.add(node);
  for (const child of node.children) touch(child);
}
function apply(): void {
  for (const node of stale) {
    if (node.views.size === 0 || !nodes.has(node.tag)) continue;
    const props = evaluate(node) as Props;
    for (const view of node.views) setProps(view, props);
  }
  stale.clear();
}
function change(tag: number, values: (node: Animated) => Partial<Animated>): void {
  const node = nodes.get(tag);
  if (!node) return;
  Object.assign(node, values(node));
  touch(node);
}

// Animations --------------------------------------------------------------------------------------

/** `Animated.timing`: the app sends the value for each frame. */
const byFrames = (node: Animated, config: Config): Running['step'] => {
  const { frames = [], toValue = 0, iterations = 1 } = config;
  const from = node.value;
  let start: number | undefined;
  let round = 1;
  return (now) => {
    start ??= now;
    const index = Math.floor((now - start) / (1000 / 60));
    if (index < frames.length - 1) {
      node.value = from + (frames[index] ?? 1) * (toValue - from);
      return false;
    }
    node.value = toValue;
    if (iterations !== -1 && round >= iterations) return true;
    round += 1;
    start = now;
    node.value = from;
    return false;
  };
};

let isPlanned = false;
function frameSoon(): void {
  if (!isPlanned) setTimeout(frame, 16);
  isPlanned = true;
}
function frame(): void {
  isPlanned = false;
  const now = performance.now();
  for (const each of [...running.values()]) {
    const isDone = each.step(now);
    touch(each.node);
    if (isDone) finish(each, true);
  }
  apply();
  if (running.size > 0) frameSoon();
}
function finish({ id, node, end }: Running, finished: boolean): void {
  running.delete(id);
  inApp(() => end({ finished, value: node.value, offset: node.offset }));
}

// Events ------------------------------------------------------------------------------------------

/** `Animated.event`: values that follow what a view tells. */
const followers: { view: number; event: string; path: string[]; node: number }[] = [];

watchEvents(({ tag }, event, details) => {
  for (const { view, event: name, path, node } of followers) {
    if (view !== tag || name.replace(/^on/, 'top') !== event) continue;
    const value = path.reduce(
      (found: unknown, key) => (found as Props | undefined)?.[key],
      details,
    );
    if (typeof value === 'number') change(node, () => ({ value }));
  }
  apply();
});

const module = {
  // Android's build doesn't use it, since `animatedShouldUseSingleOp` is off.
  queueAndExecuteBatchedOperations: undefined,
  createAnimatedNode: (tag: number, config: Config) => {
    const { value, offset } = config.type === 'value' ? config : {};
    nodes.set(tag, {
      tag,
      config,
      value: Number(value ?? 0),
      offset: offset ?? 0,
      parents: [],
      children: [],
      views: new Set(),
    });
  },
  dropAnimatedNode: (tag: number) => nodes.delete(tag),
  connectAnimatedNodes: (parent: number, child: number) => {
    const [above, below] = [nodes.get(parent), nodes.get(child)];
    if (!above || !below) return;
    above.children.push(below);
    below.parents.push(above);
    touch(below);
  },
  disconnectAnimatedNodes: (parent: number, child: number) => {
    const [above, below] = [nodes.get(parent), nodes.get(child)];
    if (!above || !below) return;
    above.children.splice(above.children.indexOf(below), 1);
    below.parents.splice(below.parents.indexOf(above), 1);
  },
  connectAnimatedNodeToView: (tag: number, view: number) => {
    const node = nodes.get(tag);
    if (!node) return;
    node.views.add(view);
    stale.add(node);
  },
  disconnectAnimatedNodeFromView: (tag: number, view: number) => nodes.get(tag)?.views.delete(view),
  getValue: (tag: number, tell: (value: number) => void) => {
    const value = numberAt(tag);
    inApp(() => tell(value));
  },
  setAnimatedNodeValue: (tag: number, value: number) => change(tag, () => ({ value })),
  setAnimatedNodeOffset: (tag: number, offset: number) => change(tag, () => ({ offset })),
  flattenAnimatedNodeOffset: (tag: number) =>
    change(tag, ({ value, offset }) => ({ value: value + offset, offset: 0 })),
  extractAnimatedNodeOffset: (tag: number) =>
    change(tag, ({ value, offset }) => ({ offset: offset + value, value: 0 })),
  startListeningToAnimatedNodeValue: (tag: number) => change(tag, () => ({ isHeard: true })),
  stopListeningToAnimatedNodeValue: (tag: number) => change(tag, () => ({ isHeard: false })),
  startAnimatingNode: (id: number, tag: number, config: Config, end: End) => {
    const node = nodes.get(tag);
    if (config.type !== 'frames')
      throw new Error(`The simulated phone can't animate by "${config.type}"`);
    if (!node) return;
    for (const each of [...running.values()]) if (each.node === node) finish(each, false);
    running.set(id, { id, node, step: byFrames(node, config), end });
    frameSoon();
  },
  stopAnimation: (id: number) => {
    const found = running.get(id);
    if (found) finish(found, false);
  },
  addAnimatedEventToView: (
    view: number,
    event: string,
    { nativeEventPath, animatedValueTag }: { nativeEventPath: string[]; animatedValueTag: number },
  ) => followers.push({ view, event, path: nativeEventPath, node: animatedValueTag }),
  removeAnimatedEventFromView: (view: number, event: string, node: number) => {
    const index = followers.findIndex(
      (each) => each.view === view && each.event === event && each.node === node,
    );
    if (index >= 0) followers.splice(index, 1);
  },
};

/** What the app has changed is shown once its call has ended. */
const applied = Object.fromEntries(
  Object.entries(module).map(([name, act]) => [
    name,
    act &&
      ((...args: never[]) => {
        const result = (act as (...all: never[]) => unknown)(...args);
        if (stale.size > 0) queueMicrotask(apply);
        return result;
      }),
  ]),
);

export const animated: NativeLibrary = {
  // The first is Android's, the second iOS's.
  modules: { NativeAnimatedModule: applied, NativeAnimatedTurboModule: applied },
};
