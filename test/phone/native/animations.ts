// biome-ignore-all lint/suspicious/noExplicitAny: what the app sends is typed in its libraries
// React Native's native animations (`useNativeDriver`): a graph of values that the app describes
// once, and that then sets views' props without the app.
import type { Props } from '../messages';

type Config = Record<string, any>;
type Animated = {
  tag: number;
  type: string;
  config: Config;
  value: number;
  offset: number;
  parents: Animated[];
  children: Animated[];
  views: Set<number>;
  isHeard?: boolean;
};
type Running = {
  id: number;
  node: Animated;
  step: (now: number) => boolean;
  end: (result: object) => void;
};

export function createAnimations(
  setProps: (tag: number, props: Props) => void,
  emit: (name: string, body: object) => void,
) {
  const nodes = new Map<number, Animated>();
  const running = new Map<number, Running>();
  const listeners: { view: number; event: string; path: string[]; node: number }[] = [];
  const valueAt = (tag: number): number => {
    const node = nodes.get(tag);
    return node ? evaluate(node) : 0;
  };

  function interpolate(value: number, config: Config): unknown {
    const { inputRange, outputRange, outputType, extrapolateLeft, extrapolateRight } = config;
    if (outputType === 'color') {
      const channel = (shift: number) => {
        const range = outputRange.map((color: number) => (color >>> shift) & 255);
        const part = interpolate(value, { ...config, outputType: null, outputRange: range });
        return Math.max(0, Math.min(255, Math.round(part as number))) << shift;
      };
      return (channel(24) | channel(16) | channel(8) | channel(0)) >>> 0;
    }
    const last = inputRange.length - 1;
    let index = 1;
    while (index < last && inputRange[index] < value) index += 1;
    const [from, to] = [inputRange[index - 1], inputRange[index]];
    const [low, high] = [outputRange[index - 1], outputRange[index]];
    let at = value;
    for (const [isOut, how, edge] of [
      [value < from, extrapolateLeft, from],
      [value > to, extrapolateRight, to],
    ]) {
      if (isOut && how === 'identity') return value;
      if (isOut && how === 'clamp') at = edge;
    }
    const part = to === from ? (at <= from ? 0 : 1) : (at - from) / (to - from);
    if (typeof low === 'number') return low + part * (high - low);
    // Texts such as "0deg" and "10deg".
    const numbers = /-?[\d.]+/g;
    const highs = String(high).match(numbers) ?? [];
    let count = 0;
    return String(low).replace(numbers, (each) => {
      const next = Number(highs[count++] ?? each);
      return String(Number(each) + part * (next - Number(each)));
    });
  }

  function evaluate(node: Animated): any {
    const { type, config } = node;
    const inputs = () => (config.input as number[]).map(valueAt);
    switch (type) {
      case 'value':
        return node.value + node.offset;
      case 'interpolation':
        return node.parents[0] ? interpolate(evaluate(node.parents[0]), config) : 0;
      case 'addition':
        return inputs().reduce((sum, each) => sum + each);
      case 'subtraction':
        return inputs().reduce((sum, each) => sum - each);
      case 'multiplication':
        return inputs().reduce((sum, each) => sum * each);
      case 'division':
        return inputs().reduce((sum, each) => sum / each);
      case 'modulus': {
        const value = valueAt(config.input);
        return ((value % config.modulus) + config.modulus) % config.modulus;
      }
      case 'diffclamp': {
        const value = valueAt(config.input);
        const diff = value - (node.offset || 0);
        node.offset = value;
        node.value = Math.min(Math.max(node.value + diff, config.min), config.max);
        return node.value;
      }
      case 'transform':
        return config.transforms.map(({ type, property, nodeTag, value }: Config) => ({
          [property]: type === 'animated' ? valueAt(nodeTag) : value,
        }));
      case 'style':
      case 'props': {
        const found: Props = {};
        for (const [name, tag] of Object.entries(config[type] as Record<string, number>)) {
          const value = valueAt(tag);
          if (name === 'style') Object.assign(found, value);
          else found[name] = value;
        }
        return found;
      }
      case 'color':
        return (
          ((Math.round(valueAt(config.a) * 255) << 24) |
            (valueAt(config.r) << 16) |
            (valueAt(config.g) << 8) |
            valueAt(config.b)) >>>
          0
        );
      case 'object':
        return config.value;
      default:
        return 0;
    }
  }

  const stale = new Set<Animated>();
  function touch(node: Animated): void {
    if (node.isHeard)
      emit('onAnimatedValueUpdate', { tag: node.tag, value: node.value, offset: node.offset });
    if (node.type === 'props') stale.add(node);
    for (const child of node.children) touch(child);
  }
  function apply(): void {
    for (const node of stale) {
      if (node.views.size === 0 || !nodes.has(node.tag)) continue;
      const props = evaluate(node);
      for (const view of node.views) setProps(view, props);
    }
    stale.clear();
  }
  const set = (tag: number, value: number) => {
    const node = nodes.get(tag);
    if (!node) return;
    node.value = value;
    touch(node);
  };

  function stepOf(node: Animated, config: Config): Running['step'] {
    let start: number | undefined;
    const from = node.value;
    let round = 1;
    const { frames, toValue, iterations = 1 } = config;
    if (config.type === 'frames') {
      return (now) => {
        start ??= now;
        const index = Math.floor((now - start) / (1000 / 60));
        if (index < frames.length - 1) {
          node.value = from + frames[index] * (toValue - from);
          return false;
        }
        node.value = toValue;
        if (iterations !== -1 && round >= iterations) return true;
        round += 1;
        start = now;
        node.value = from;
        return false;
      };
    }
    if (config.type === 'spring') {
      const { stiffness, damping, mass, initialVelocity = 0 } = config;
      let [velocity, last] = [initialVelocity, 0];
      return (now) => {
        start ??= now;
        const until = now - start;
        for (; last < until; last += 1) {
          const force = -stiffness * (node.value - toValue) - damping * velocity;
          velocity += (force / mass) * 0.001;
          node.value += velocity * 0.001;
        }
        const isResting =
          Math.abs(velocity) <= (config.restSpeedThreshold ?? 0.001) &&
          Math.abs(node.value - toValue) <= (config.restDisplacementThreshold ?? 0.001);
        if (isResting) node.value = toValue;
        return isResting;
      };
    }
    const { velocity = 0, deceleration = 0.998 } = config;
    let last = from;
    return (now) => {
      start ??= now;
      const value =
        from +
        (velocity / (1 - deceleration)) * (1 - Math.exp(-(1 - deceleration) * (now - start)));
      const isResting = now > start && Math.abs(value - last) < 0.1;
      last = value;
      node.value = value;
      return isResting;
    };
  }

  let _timer: unknown;
  function frame(): void {
    _timer = undefined;
    const now = performance.now();
    for (const each of [...running.values()]) {
      const isDone = each.step(now);
      touch(each.node);
      if (isDone) finish(each, true);
    }
    apply();
    if (running.size > 0) _timer ??= setTimeout(frame, 16);
  }
  function finish({ id, node, end }: Running, finished: boolean): void {
    running.delete(id);
    end({ finished, value: node.value, offset: node.offset });
  }

  const module = {
    createAnimatedNode: (tag: number, config: Config) => {
      const { value = 0, offset = 0, type } = config;
      nodes.set(tag, {
        tag,
        type,
        config,
        value: type === 'value' ? value : 0,
        offset: type === 'value' ? offset : 0,
        parents: [],
        children: [],
        views: new Set(),
      });
    },
    updateAnimatedNodeConfig: (tag: number, config: Config) => {
      const node = nodes.get(tag);
      if (node) node.config = config;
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
    disconnectAnimatedNodeFromView: (tag: number, view: number) =>
      nodes.get(tag)?.views.delete(view),
    getValue: (tag: number, tell: (value: number) => void) => tell(valueAt(tag)),
    setAnimatedNodeValue: set,
    setAnimatedNodeOffset: (tag: number, offset: number) => {
      const node = nodes.get(tag);
      if (!node) return;
      node.offset = offset;
      touch(node);
    },
    flattenAnimatedNodeOffset: (tag: number) => {
      const node = nodes.get(tag);
      if (node) Object.assign(node, { value: node.value + node.offset, offset: 0 });
    },
    extractAnimatedNodeOffset: (tag: number) => {
      const node = nodes.get(tag);
      if (node) Object.assign(node, { offset: node.value + node.offset, value: 0 });
    },
    startListeningToAnimatedNodeValue: (tag: number) => {
      const node = nodes.get(tag);
      if (node) node.isHeard = true;
    },
    stopListeningToAnimatedNodeValue: (tag: number) => {
      const node = nodes.get(tag);
      if (node) node.isHeard = false;
    },
    startAnimatingNode: (id: number, tag: number, config: Config, end: Running['end']) => {
      const node = nodes.get(tag);
      if (!node) return;
      for (const each of [...running.values()]) if (each.node === node) finish(each, false);
      running.set(id, { id, node, step: stepOf(node, config), end });
      _timer ??= setTimeout(frame);
    },
    stopAnimation: (id: number) => {
      const found = running.get(id);
      if (found) finish(found, false);
    },
    addAnimatedEventToView: (
      view: number,
      event: string,
      { nativeEventPath, animatedValueTag }: Config,
    ) => listeners.push({ view, event, path: nativeEventPath, node: animatedValueTag }),
    removeAnimatedEventFromView: (view: number, event: string, tag: number) => {
      const index = listeners.findIndex(
        (each) => each.view === view && each.event === event && each.node === tag,
      );
      if (index >= 0) listeners.splice(index, 1);
    },
  };
  // Everything that changed values directly is applied once the app's call has ended.
  const applied = new Proxy(module, {
    get: (_, name) => {
      if (name === 'queueAndExecuteBatchedOperations') return undefined;
      const act = Reflect.get(module, name);
      if (!act) return () => undefined;
      return (...args: unknown[]) => {
        const result = act(...args);
        if (stale.size > 0) queueMicrotask(apply);
        return result;
      };
    },
  });
  return {
    module: applied,
    /** Passes a view's event to the values that follow it. */
    follow: (view: number, event: string, details: object) => {
      for (const each of listeners) {
        const name = each.event.replace(/^on/, 'top');
        if (each.view !== view || name !== event) continue;
        const value = each.path.reduce((found: any, key) => found?.[key], details);
        if (typeof value === 'number') set(each.node, value);
      }
      apply();
    },
  };
}
