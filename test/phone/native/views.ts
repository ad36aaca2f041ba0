// The part of React Native's renderer that is native on phones: keeps the views as a tree, lays them
// out after each commit, and sends the page what has changed.
import type { Node } from 'yoga-layout/load';
import type { Change, Frame, Insets, Props, System, ToPage } from '../messages';
import { measureText, type Part, textStyle } from './text';
import { createNode, isLayoutProp } from './yoga';

/** What React Native holds: each change makes a new one. */
export type View = { tag: number; kind: string; props: Props; handle: unknown; children: View[] };
type Dispatch = (handle: unknown, event: string, details: object) => void;

type Mounted = {
  tag: number;
  view: View;
  props: Props;
  children: Mounted[];
  parent?: Mounted;
  /** Missing for the parts of a text or of a drawing. */
  node?: Node;
  frame?: Frame;
};

type Screen = { system: System; width: number; height: number; insets: Insets };

const isText = ({ kind }: View) => kind === 'RCTText';
const isInput = ({ kind }: View) => /TextInput/.test(kind);
const isWindow = ({ kind }: View) => kind === 'RCTModalHostView';
const isScroll = ({ kind }: View) => /ScrollView$/.test(kind);
const isTextPart = ({ kind }: View) => kind === 'RCTVirtualText' || kind === 'RCTRawText';
const isDrawing = ({ kind }: View) => kind.startsWith('RNSVG');

let addressOf = (uri: string) => uri;
/** Copies what can be sent to the page. */
function plain(value: unknown): unknown {
  if (typeof value === 'string' && value.startsWith('file://')) return addressOf(value);
  if (typeof value === 'function') return true;
  if (Array.isArray(value)) return value.map(plain);
  if (value && typeof value === 'object') {
    const proto = Object.getPrototypeOf(value);
    if (proto !== Object.prototype && proto !== null)
      return String((value as { id?: unknown }).id ?? proto.constructor?.name);
    return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, plain(each)]));
  }
  return value;
}

export function createViews(
  { system, width, height, insets }: Screen,
  post: (message: ToPage) => void,
  webAddress: typeof addressOf,
) {
  addressOf = webAddress;
  const mounted = new Map<number, Mounted>();
  /** Props that were set without React, on top of its own. */
  const direct = new Map<number, Props>();
  const offsets = new Map<number, { x: number; y: number }>();
  let changes: Change[] = [];
  let dispatch: Dispatch = () => undefined;
  /** React handles what a press caused at once (1). */
  let priority = 0;
  const root: Mounted = {
    tag: 0,
    view: { tag: 0, kind: 'Root', props: {}, handle: undefined, children: [] },
    props: { width, height },
    children: [],
  };
  mounted.set(0, root);

  const send = (tag: number, event: string, details: object = {}) => {
    const view = mounted.get(tag)?.view;
    // Touches reach the app also when their view is gone: it has to hear of their end.
    priority = /^top(Touch(Start|End|Cancel)|Click|Change|Focus|Blur|Submit|KeyPress)/.test(event)
      ? 1
      : 0;
    if (view || event.startsWith('topTouch'))
      dispatch(view?.handle ?? null, event, { target: tag, ...details });
    priority = 0;
  };

  function partsOf(
    { view, props, children }: Mounted,
    base?: ReturnType<typeof textStyle>,
  ): Part[] {
    const style = textStyle(props, base);
    if (view.kind === 'RCTRawText')
      return [{ text: String(props.text ?? ''), style: base ?? style }];
    return children.flatMap((child): Part[] => {
      if (isTextPart(child.view)) return partsOf(child, style);
      child.node?.calculateLayout(undefined, undefined);
      const { width = 0, height = 0 } = child.node?.getComputedLayout() ?? {};
      return [{ width, height }];
    });
  }

  function measureContent(item: Mounted, limit: number) {
    const { view, props } = item;
    const style = textStyle(props);
    if (isText(view)) {
      const parts = partsOf(item);
      const isEmpty = parts.every((part) => 'text' in part && part.text === '');
      return measureText(
        isEmpty ? [{ text: '', style }] : parts,
        limit,
        Number(props.numberOfLines ?? 0),
        system,
      );
    }
    const text = String(props.text || props.value || props.placeholder || '');
    return measureText([{ text, style }], props.multiline ? limit : Infinity, 0, system);
  }

  function makeNode(item: Mounted): void {
    const { view, props } = item;
    const node = createNode(
      isWindow(view) ? { position: 'absolute', left: 0, top: 0, width, height } : props,
    );
    if (isText(view) || isInput(view)) {
      node.setMeasureFunc((most, widthMode, tallest, heightMode) => {
        const size = measureContent(item, widthMode === 0 ? Infinity : most);
        const sized = (own: number, given: number, mode: number) =>
          mode === 1 ? given : mode === 2 ? Math.min(own, given) : own;
        return {
          width: sized(size.width, most, widthMode),
          height: sized(size.height, tallest, heightMode),
        };
      });
    }
    const old = item.node;
    item.node = node;
    if (!old) return;
    const owner = item.parent?.node;
    const siblings = item.parent?.children.filter((child) => child.node) ?? [];
    const index = siblings.indexOf(item);
    for (let count = old.getChildCount(); count > 0; count -= 1) {
      const child = old.getChild(0);
      old.removeChild(child);
      node.insertChild(child, node.getChildCount());
    }
    if (owner && old.getParent()) {
      owner.removeChild(old);
      owner.insertChild(node, Math.min(index, owner.getChildCount()));
    }
    old.free();
  }

  const hasNode = (view: View, parent: Mounted) => !isTextPart(view) && !isDrawing(parent.view);

  function remove(item: Mounted): void {
    for (const child of item.children) remove(child);
    item.node?.free();
    mounted.delete(item.tag);
    direct.delete(item.tag);
    changes.push({ do: 'remove', tag: item.tag });
  }

  /** Marks the text that this is a part of as changed. */
  function markText(item: Mounted | undefined): void {
    for (let up = item; up; up = up.parent) {
      if (isText(up.view) || isInput(up.view)) {
        up.node?.markDirty();
        return;
      }
      if (!isTextPart(up.view)) return;
    }
  }

  const propsOf = (view: View): Props => {
    const own = direct.get(view.tag);
    return own ? { ...view.props, ...own } : view.props;
  };

  function mount(view: View, parent: Mounted): Mounted {
    let item = mounted.get(view.tag);
    if (item?.view === view) return item;
    const props = propsOf(view);
    if (!item) {
      item = { tag: view.tag, view, props, children: [], parent };
      mounted.set(view.tag, item);
      if (hasNode(view, parent)) makeNode(item);
      changes.push({ do: 'create', tag: view.tag, kind: view.kind, props: plain(props) as Props });
      setChildren(item, view.children);
      return item;
    }
    const isSame = item.view.props === view.props;
    item.view = view;
    if (!isSame) update(item, props);
    if (
      item.children.length !== view.children.length ||
      item.children.some(({ view }, index) => view !== item?.view.children[index])
    )
      setChildren(item, view.children);
    return item;
  }

  function update(item: Mounted, props: Props): void {
    const before = item.props;
    item.props = props;
    const names = new Set([...Object.keys(before), ...Object.keys(props)]);
    const changed = [...names].filter((name) => before[name] !== props[name]);
    if (changed.length === 0) return;
    if (item.node && changed.some(isLayoutProp) && !isWindow(item.view)) makeNode(item);
    markText(item);
    // iPhones tell when a window has closed; only then does the app remove it.
    if (isWindow(item.view) && system === 'ios' && changed.includes('visible') && !props.visible)
      news.push(() => send(item.tag, 'topDismiss'));
    changes.push({ do: 'update', tag: item.tag, props: plain(props) as Props });
  }

  function setChildren(item: Mounted, views: View[]): void {
    const before = item.children;
    const now = views.map((view) => mount(view, item));
    const isSame =
      before.length === now.length && now.every((child, index) => child === before[index]);
    if (isSame) {
      markText(item);
      return;
    }
    const kept = new Set(now);
    const isLeaf = isText(item.view) || isInput(item.view);
    if (item.node && !isLeaf) {
      while (item.node.getChildCount() > 0) item.node.removeChild(item.node.getChild(0));
      for (const child of now) {
        if (child.node) item.node.insertChild(child.node, item.node.getChildCount());
      }
    }
    item.children = now;
    for (const child of now) child.parent = item;
    for (const child of before) if (!kept.has(child)) remove(child);
    changes.push({ do: 'children', tag: item.tag, children: now.map(({ tag }) => tag) });
    markText(item);
  }

  /** Events that some views send when they appear. */
  function greet({ tag, view, props }: Mounted): void {
    const { kind } = view;
    if (kind === 'RNCSafeAreaProvider')
      send(tag, 'topInsetsChange', { frame: { x: 0, y: 0, width, height }, insets });
    if (kind === 'LottieAnimationView' && !props.loop)
      setTimeout(() => send(tag, 'topAnimationFinish', { isCancelled: false }), 50);
    if (kind === 'RNCViewPager') send(tag, 'topPageSelected', { position: props.initialPage ?? 0 });
    if (isWindow(view)) send(tag, 'topShow');
  }

  const news: (() => void)[] = [];
  function place(item: Mounted): void {
    const { node, view } = item;
    if (node) {
      const { left, top, width, height } = node.getComputedLayout();
      const old = item.frame;
      if (!old || old[0] !== left || old[1] !== top || old[2] !== width || old[3] !== height) {
        item.frame = [left, top, width, height];
        // The page places boxes within their parent's border.
        const outer = item.parent?.node;
        const border = (edge: number) =>
          outer && !isText(item.parent?.view as View) ? outer.getComputedBorder(edge) : 0;
        changes.push({
          do: 'place',
          tag: item.tag,
          frame: [left - border(0), top - border(1), width, height],
        });
        if (!old) news.push(() => greet(item));
        if (view.props.onLayout)
          news.push(() =>
            send(item.tag, 'topLayout', { layout: { x: left, y: top, width, height } }),
          );
      }
    }
    if (!isDrawing(view)) for (const child of item.children) place(child);
  }

  let isStale = false;
  function layOut(): void {
    if (!isStale) return;
    isStale = false;
    root.node?.calculateLayout(width, height);
    place(root);
  }
  let isPlanned = false;
  function flush(): void {
    isPlanned = false;
    layOut();
    const now = changes;
    changes = [];
    if (now.length > 0) post({ type: 'changes', changes: now });
    if (news.length > 0)
      setTimeout(() => {
        for (const tell of news.splice(0)) tell();
      });
  }
  function change(): void {
    isStale = true;
    if (!isPlanned) setTimeout(flush);
    isPlanned = true;
  }

  const frameOf = (view: View): Mounted | undefined => {
    layOut();
    return mounted.get(view.tag);
  };
  /** The position on the screen, or within the window that contains the view. */
  function position(item: Mounted) {
    let [x, y] = item.frame ?? [0, 0];
    for (let up = item.parent; up && !isWindow(up.view); up = up.parent) {
      const [left, top] = up.frame ?? [0, 0];
      const offset = offsets.get(up.tag);
      x += left - (offset?.x ?? 0);
      y += top - (offset?.y ?? 0);
      const moves = up.props.transform;
      if (Array.isArray(moves)) {
        for (const { translateX = 0, translateY = 0 } of moves) {
          x += Number(translateX) || 0;
          y += Number(translateY) || 0;
        }
      }
    }
    return { x, y };
  }
  type Tell = (...place: number[]) => void;
  const measure = (view: View, tell: Tell) => {
    const item = frameOf(view);
    if (!item?.frame) return;
    const { x, y } = position(item);
    tell(...item.frame, x, y);
  };
  const measureInWindow = (view: View, tell: Tell) =>
    measure(view, (_x, _y, width = 0, height = 0, x = 0, y = 0) => tell(x, y, width, height));
  const measureLayout = (view: View, other: View, fail: () => void, tell: Tell) => {
    const [item, outer] = [frameOf(view), frameOf(other)];
    if (!item?.frame || !outer) return fail();
    const [inside, outside] = [position(item), position(outer)];
    const offset = offsets.get(outer.tag) ?? { x: 0, y: 0 };
    tell(
      inside.x - outside.x + offset.x,
      inside.y - outside.y + offset.y,
      item.frame[2],
      item.frame[3],
    );
  };
  const getBoundingClientRect = (view: View) => {
    let rect = [0, 0, 0, 0];
    measure(view, (_x, _y, width = 0, height = 0, x = 0, y = 0) => {
      rect = [x, y, width, height];
    });
    return rect;
  };

  const setProps = (tag: number, props: Props) => {
    const item = mounted.get(tag);
    direct.set(tag, { ...direct.get(tag), ...props });
    if (!item) return;
    update(item, propsOf(item.view));
    change();
  };
  const copy = (view: View, props: Props | null, children: View[]): View => {
    const own = direct.get(view.tag);
    if (own && props)
      for (const name of Object.keys(props)) if (name in own) own[name] = props[name];
    return { ...view, props: props ? { ...view.props, ...props } : view.props, children };
  };
  const manager = {
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: 1,
    unstable_getCurrentEventPriority: () => priority,
    createNode: (
      tag: number,
      kind: string,
      _root: number,
      props: Props,
      handle: unknown,
    ): View => ({
      tag,
      kind,
      props: { ...props },
      handle,
      children: [],
    }),
    cloneNode: (view: View) => copy(view, null, view.children),
    cloneNodeWithNewChildren: (view: View) => copy(view, null, []),
    cloneNodeWithNewProps: (view: View, props: Props) => copy(view, props, view.children),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props) => copy(view, props, []),
    appendChild: (parent: View, child: View) => parent.children.push(child),
    createChildSet: (): View[] => [],
    appendChildToSet: (views: View[], view: View) => views.push(view),
    completeRoot: (_root: number, views: View[]) => {
      if (!root.node) makeNode(root);
      setChildren(root, views);
      isStale = true;
      flush();
    },
    registerEventHandler: (handler: Dispatch) => {
      dispatch = handler;
    },
    dispatchCommand: (view: View, name: string, args: unknown[] = []) =>
      post({ type: 'command', tag: view.tag, name, args: plain(args) as unknown[] }),
    setNativeProps: (view: View, props: Props) => setProps(view.tag, props),
    setIsJSResponder: () => undefined,
    sendAccessibilityEvent: () => undefined,
    configureNextLayoutAnimation: () => undefined,
    findShadowNodeByTag_DEPRECATED: (tag: number) => mounted.get(tag)?.view,
    measure,
    measureInWindow,
    measureLayout,
    getBoundingClientRect,
  };
  const dom = {
    linkRootNode: () => ({}),
    setNativeProps: manager.setNativeProps,
    isConnected: (view: View) => mounted.has(view.tag),
    getScrollPosition: (view: View) => [
      offsets.get(view.tag)?.x ?? 0,
      offsets.get(view.tag)?.y ?? 0,
    ],
    measure,
    measureInWindow,
    measureLayout,
    getBoundingClientRect,
  };
  return {
    manager,
    dom,
    send,
    setProps,
    scrolled: (tag: number, x: number, y: number) => offsets.set(tag, { x, y }),
    isScroll: (tag: number) => isScroll(mounted.get(tag)?.view ?? root.view),
  };
}
export type Views = ReturnType<typeof createViews>;
