// The part of React Native's renderer that is native on phones (Fabric's `UIManager`): keeps the views
// as a tree, lays them out after each commit, and shows them as elements.
import type { Node } from 'yoga-layout/load';
import { appTime } from '../engine';
import type { ViewManager } from '../library';
import { screenSize } from '../settings';
import { inApp } from '../thread';
import { readOut } from './accessibility';
import { drawBox } from './style';
import { createNode, hasLayoutChange } from './yoga';

export type Props = Record<string, unknown>;
export type ViewElement = HTMLElement | SVGElement;

/** What React holds: each change makes a new one. */
type ShadowNode = {
  tag: number;
  name: string;
  props: Props;
  /** React's own reference to the view. */
  handle: unknown;
  children: ShadowNode[];
};
type Frame = { x: number; y: number; width: number; height: number };

export type NativeView = {
  tag: number;
  /** Its native name: "RCTView". */
  name: string;
  manager: ViewManager;
  /** React's props, and above them those that native code has set. */
  props: Props;
  element: ViewElement;
  parent?: NativeView;
  children: NativeView[];
  /** Its place in its parent, once it is laid out. */
  frame?: Frame;
  /** How far its content is scrolled. */
  offset?: { x: number; y: number };
  /** Whether a list has to wait for a gesture that may still begin. */
  isHeldBack?: () => boolean;
  shadow: ShadowNode;
  /** Props that native code has set, such as animations. */
  ownProps?: Props;
  node?: Node;
};

const views = new Map<number, NativeView>();
const byElement = new WeakMap<Element, NativeView>();
let managers: Record<string, ViewManager> = {};

const rootShadow = { tag: 0, name: 'Root', props: {}, handle: null, children: [] };
const root: NativeView = {
  tag: 0,
  name: 'Root',
  manager: { layout: screenSize },
  props: {},
  element: document.body,
  children: [],
  shadow: rootShadow,
};

export const findView = (tag: number) => views.get(tag);
/** The view at an element of the page. */
export function viewAt(element: Element | null): NativeView | undefined {
  for (let up = element; up; up = up.parentElement) {
    const found = byElement.get(up);
    if (found && found.name !== 'RCTRawText') return found;
  }
  return undefined;
}
/** Whether a view is a window, which neither touches nor places leave. */
export const isWindow = ({ name }: NativeView) => name === 'RCTModalHostView';
/** The view and those around it. */
export function* upFrom(view: NativeView | undefined): Generator<NativeView> {
  for (let up = view; up && up !== root; up = up.parent) yield up;
}

// Events ------------------------------------------------------------------------------------------

type Dispatch = (handle: unknown, event: string, details: object) => void;
let dispatch: Dispatch = () => undefined;
/** For React: 1 renders what an event has caused at once, 0 when there is time. */
let priority = 0;
let isTouched = false;
/**
 * There is time while a finger touches or a list scrolls (`flushEvents` in EventQueueProcessor.cpp).
 */
function priorityOf(event: string): number {
  if (/^topTouch(End|Cancel)$/.test(event)) isTouched = false;
  const hasTime = isTouched || event === 'topScroll';
  if (event === 'topTouchStart') isTouched = true;
  return hasTime && event !== 'topClick' ? 0 : 1;
}

const watchers: ((view: NativeView, event: string, details: object) => void)[] = [];

/** Native code that follows the events of views, before the app does. */
export const watchEvents = (watcher: (typeof watchers)[number]) => watchers.push(watcher);

declare global {
  /** For journeys: runs something right after the app has heard of all that has happened. */
  var onceHeard: ((act: () => void) => void) | undefined;
}
const listeners: (() => void)[] = [];
globalThis.onceHeard = (act) => {
  listeners.push(act);
  tellSoon();
};

/** What the app hasn't heard of yet. */
const events: { view: NativeView; event: string; details: object }[] = [];

/**
 * Tells the app of an event of a view, by its native name: "topScroll" for `onScroll`. Like a phone, it
 * does so with the next frame, of all events in one turn.
 */
export function send(view: NativeView, event: string, details: object = {}): void {
  for (const watch of watchers) watch(view, event, details);
  tellSoon();
  // Of a movement, only the newest place (`enqueueEvent` in EventQueue.cpp).
  const last = events.findLastIndex((each) => each.view === view);
  const isNewer = /^top(Scroll|TouchMove)$/.test(event) && events[last]?.event === event;
  // When it happened, however late the app hears of it (`dispatchEventToJS` in UIManagerBinding.cpp).
  const timeStamp = appTime(performance.now());
  events.splice(isNewer ? last : events.length, 1, {
    view,
    event,
    details: { timeStamp, ...details },
  });
}

let willTell = false;
function tellSoon(): void {
  if (!willTell) requestAnimationFrame(() => inApp(tellEvents));
  willTell = true;
}
function tellEvents(): void {
  willTell = false;
  for (const { view, event, details } of events.splice(0)) {
    priority = priorityOf(event);
    // Touches reach the app also when their view is gone: it has to hear of their end.
    if (views.has(view.tag) || event.startsWith('topTouch'))
      dispatch(view.shadow.handle, event, { target: view.tag, ...details });
  }
  priority = 0;
  for (const act of listeners.splice(0)) act();
}

// Changes -----------------------------------------------------------------------------------------

const isPart = (view: NativeView | undefined) => Boolean(view?.manager.isPart);

function create(shadow: ShadowNode, parent: NativeView): NativeView {
  const manager = managers[shadow.name] ?? {};
  const { tag, name, props } = shadow;
  const element = manager.create?.(props) ?? document.createElement('div');
  const view: NativeView = { tag, name, manager, props, element, parent, children: [], shadow };
  views.set(tag, view);
  byElement.set(element, view);
  if (!manager.isPart) {
    element.classList.add('view', ...(manager.className?.split(' ') ?? []));
    view.node = createNode(layoutProps(view));
    const { measure } = manager;
    if (measure) view.node.setMeasureFunc(fitted((width) => measure(view, width)));
  }
  draw(view);
  setChildren(view, shadow.children);
  return view;
}

/** Yoga's way to ask for a size, with its modes: 0 for any, 1 for exactly, 2 for at most. */
const fitted =
  (measure: (maxWidth: number) => { width: number; height: number }) =>
  (width: number, widthMode: number, height: number, heightMode: number) => {
    const size = measure(widthMode === 0 ? Infinity : width);
    const within = (own: number, given: number, mode: number) =>
      mode === 1 ? given : mode === 2 ? Math.min(own, given) : own;
    return {
      width: within(size.width, width, widthMode),
      height: within(size.height, height, heightMode),
    };
  };

function draw(view: NativeView): void {
  if (!view.manager.isPart) drawBox(view);
  view.manager.draw?.(view);
}

/** The view of a shadow node, with its newest props and children. */
function mount(shadow: ShadowNode, parent: NativeView): NativeView {
  const view = views.get(shadow.tag);
  if (!view) return create(shadow, parent);
  const before = view.shadow;
  if (before === shadow) return view;
  view.shadow = shadow;
  if (before.props !== shadow.props) {
    // Native code has set these until React gives them a new value.
    for (const name of Object.keys(view.ownProps ?? {})) {
      if (shadow.props[name] !== before.props[name]) delete view.ownProps?.[name];
    }
    update(view);
  }
  const { children } = shadow;
  if (
    children.length !== view.children.length ||
    children.some((child, index) => child !== view.children[index]?.shadow)
  )
    setChildren(view, children);
  return view;
}

const layoutProps = ({ manager, props }: NativeView) => manager.layout?.() ?? props;

function updateNode(view: NativeView): void {
  const fresh = createNode(layoutProps(view));
  view.node?.copyStyle(fresh);
  fresh.free();
  layOutSoon();
}

function update(view: NativeView): void {
  const before = view.props;
  view.props = { ...view.shadow.props, ...view.ownProps };
  if (view.node && !view.manager.layout && hasLayoutChange(before, view.props)) updateNode(view);
  markContent(view);
  draw(view);
}

/** Marks what measures this view, or a text around it, as changed. */
function markContent(view: NativeView): void {
  for (let up: NativeView | undefined = view; up; up = up.parent) {
    if (up.manager.measure) {
      up.node?.markDirty();
      layOutSoon();
      return;
    }
    if (!up.manager.isPart) return;
  }
}

function setChildren(view: NativeView, shadows: ShadowNode[]): void {
  const before = view.children;
  const now = shadows.map((shadow) => mount(shadow, view));
  const isSame =
    before.length === now.length && now.every((child, index) => child === before[index]);
  if (!isSame) {
    const { node } = view;
    if (node && !view.manager.measure) {
      while (node.getChildCount() > 0) node.removeChild(node.getChild(0));
      for (const child of now) {
        if (child.node) node.insertChild(child.node, node.getChildCount());
      }
    }
    view.children = now;
    for (const child of now) child.parent = view;
    const kept = new Set(now);
    for (const child of before) if (!kept.has(child) && child.parent === view) remove(child);
    arrange(view);
    view.manager.arranged?.(view);
    markContent(view);
  }
}

/** Lists keep rows that they don't need far outside, where nobody finds them. */
const isAway = ({ frame }: NativeView) => Boolean(frame && frame.y < -1_000_000);

const isBeside = (one: Frame, other: Frame) =>
  one.y + one.height <= other.y + 1 || one.x + one.width <= other.x + 1;

/** A list with `inverted`, such as a chat, is turned upside down, and each of its rows back. */
export const isUpsideDown = (view: NativeView | undefined) =>
  /scale(Y)?\(-1\)/.test(view?.element.style.transform ?? '');

/**
 * Children as screen readers go through them: rows of a list by their places, since lists use old
 * rows for new ones, and inverted lists begin at the end; all others as React has them.
 */
function readingOrder({ children, parent }: NativeView): NativeView[] {
  if (isUpsideDown(parent)) return children.toReversed();
  if (children.some(({ frame, props }) => !frame || props.position !== 'absolute')) return children;
  const place = ({ frame }: NativeView) => frame as Frame;
  const sorted = children.toSorted(
    (one, other) => place(one).y - place(other).y || place(one).x - place(other).x,
  );
  const rows = sorted.filter((child) => !isAway(child)).map(place);
  const areRows = rows.every((row, index) => isBeside(rows[index - 1] ?? row, row) || index === 0);
  return areRows ? sorted : children;
}

function arrange(view: NativeView): void {
  const element = view.element as Element;
  let next: Element | null = null;
  for (const { element: child } of readingOrder(view).toReversed()) {
    // Windows stand beside all other views.
    if (child instanceof HTMLDialogElement) continue;
    // Moves only what stands elsewhere.
    if (child.parentElement !== element || nextView(child) !== next) {
      // The first one keeps scroll positions and the focus.
      if (child.isConnected && element.isConnected) element.moveBefore(child, next);
      else element.insertBefore(child, next);
    }
    next = child;
  }
}
/** Skips elements that a view has added itself. */
function nextView(element: Element): Element | null {
  let next = element.nextElementSibling;
  while (next && !byElement.has(next)) next = next.nextElementSibling;
  return next;
}

function remove(view: NativeView): void {
  view.element.remove();
  forget(view);
}
function forget(view: NativeView): void {
  for (const child of view.children) {
    if (child.element instanceof HTMLDialogElement) child.element.remove();
    forget(child);
  }
  view.node?.free();
  view.node = undefined;
  views.delete(view.tag);
  view.manager.removed?.(view);
}

// Layout ------------------------------------------------------------------------------------------

let isPlanned = false;
let isCommitting = false;
function layOutSoon(): void {
  if (isPlanned || isCommitting) return;
  isPlanned = true;
  setTimeout(layOut);
}

/** What views tell the app after they were laid out. */
const news: (() => void)[] = [];
const beforeLayout: (() => () => void)[] = [];
/** Runs before each change of the views; the function that it returns runs after it. */
export const aroundChanges = (act: (typeof beforeLayout)[number]) => beforeLayout.push(act);

function layOut(): void {
  isPlanned = false;
  const { width, height } = screenSize();
  root.node?.calculateLayout(width, height);
  for (const child of root.children) place(child, false);
  for (const tell of news.splice(0)) tell();
}

/** Returns whether the view has moved. */
function place(view: NativeView, isInText: boolean): boolean {
  let hasMoved = false;
  const { node, frame: old, parent, children } = view;
  if (node) {
    // As in React Native, only what Yoga has laid out again.
    if (old && !isInText && !node.hasNewLayout()) return false;
    node.markLayoutSeen();
    const { left: x, top: y, width, height } = node.getComputedLayout();
    if (old?.x !== x || old.y !== y || old.width !== width || old.height !== height) {
      hasMoved = true;
      view.frame = { x, y, width, height };
      const { style } = view.element;
      // Browsers place a box within its parent's border.
      const border = (edge: number) =>
        isInText ? 0 : (parent?.node?.getComputedBorder(edge) ?? 0);
      style.left = `${x - border(0)}px`;
      style.top = `${y - border(1)}px`;
      style.width = `${width}px`;
      style.height = `${height}px`;
      style.visibility = isAway(view) ? 'hidden' : '';
      view.manager.placed?.(view);
      if (!old && view.manager.appeared) news.push(() => view.manager.appeared?.(view));
      if (view.props.onLayout) {
        const layout = { x, y, width, height };
        news.push(() => send(view, 'topLayout', { layout }));
      }
    }
  }
  const isText = Boolean(view.manager.measure) || isPart(view);
  const moved = children.filter((child) => place(child, isText));
  if (moved.length > 0 && !isText) arrange(view);
  return hasMoved;
}

/** The place on the screen, or in the window that contains the view. */
function position(view: NativeView) {
  let { x, y } = view.frame ?? { x: 0, y: 0 };
  for (let up = view.parent; up && !(up.element instanceof HTMLDialogElement); up = up.parent) {
    x += (up.frame?.x ?? 0) - (up.offset?.x ?? 0);
    y += (up.frame?.y ?? 0) - (up.offset?.y ?? 0);
    if (!Array.isArray(up.props.transform)) continue;
    for (const { translateX = 0, translateY = 0 } of up.props.transform) {
      x += Number(translateX) || 0;
      y += Number(translateY) || 0;
    }
  }
  return { x, y };
}

type Tell = (...place: number[]) => void;
const measure = ({ tag }: ShadowNode, tell: Tell) => {
  const view = views.get(tag);
  // It may be gone (`measure` in DOM.cpp).
  if (!view?.frame) return tell(0, 0, 0, 0, 0, 0);
  const { x, y, width, height } = view.frame;
  const place = position(view);
  return tell(x, y, width, height, place.x, place.y);
};
const measureInWindow = (shadow: ShadowNode, tell: Tell) =>
  measure(shadow, (_x, _y, width = 0, height = 0, x = 0, y = 0) => tell(x, y, width, height));
const measureLayout = (shadow: ShadowNode, other: ShadowNode, fail: () => void, tell: Tell) => {
  const [view, outer] = [views.get(shadow.tag), views.get(other.tag)];
  if (!view?.frame || !outer) return fail();
  const [inside, outside] = [position(view), position(outer)];
  const { x, y } = outer.offset ?? { x: 0, y: 0 };
  const { width, height } = view.frame;
  return tell(inside.x - outside.x + x, inside.y - outside.y + y, width, height);
};

type Responder = { view: NativeView; isBlocking: boolean };
let responder: Responder | undefined;
/** The view whose handlers follow the touch, and whether it keeps lists around it from scrolling. */
export const appResponder = () => responder;

// What the app calls -------------------------------------------------------------------------------

/** Sets props of a view without React. */
export function setProps(tag: number, props: Props): void {
  const view = views.get(tag);
  if (!view) return;
  view.ownProps = { ...view.ownProps, ...props };
  update(view);
}

function completeRoot(shadows: ShadowNode[]): void {
  isCommitting = true;
  const after = beforeLayout.map((act) => act());
  setChildren(root, shadows);
  isCommitting = false;
  layOut();
  for (const act of after) act();
}

export const uiManager = {
  unstable_DiscreteEventPriority: 1,
  unstable_getCurrentEventPriority: () => priority,
  createNode: (
    tag: number,
    name: string,
    _root: number,
    props: Props,
    handle: unknown,
  ): ShadowNode => ({ tag, name, props: { ...props }, handle, children: [] }),
  cloneNode: (shadow: ShadowNode) => ({ ...shadow }),
  cloneNodeWithNewChildren: (shadow: ShadowNode) => ({ ...shadow, children: [] }),
  cloneNodeWithNewProps: (shadow: ShadowNode, props: Props) => ({
    ...shadow,
    props: { ...shadow.props, ...props },
  }),
  cloneNodeWithNewChildrenAndProps: (shadow: ShadowNode, props: Props) => ({
    ...shadow,
    props: { ...shadow.props, ...props },
    children: [],
  }),
  appendChild: (parent: ShadowNode, child: ShadowNode) => parent.children.push(child),
  createChildSet: (): ShadowNode[] => [],
  appendChildToSet: (shadows: ShadowNode[], shadow: ShadowNode) => shadows.push(shadow),
  completeRoot: (_root: number, shadows: ShadowNode[]) => completeRoot(shadows),
  registerEventHandler: (handler: Dispatch) => {
    dispatch = handler;
  },
  dispatchCommand: ({ tag }: ShadowNode, name: string, args: never[] = []) => {
    const view = views.get(tag);
    if (view) view.manager.commands?.[name]?.(view, ...args);
  },
  setNativeProps: ({ tag }: ShadowNode, props: Props) => setProps(tag, props),
  setIsJSResponder: ({ tag }: ShadowNode, isResponder: boolean, isBlocking: boolean) => {
    const view = views.get(tag);
    if (isResponder) responder = view && { view, isBlocking };
    else if (responder?.view.tag === tag) responder = undefined;
  },
  sendAccessibilityEvent: ({ tag }: ShadowNode, type: string) => {
    if (type === 'focus') readOut(views.get(tag)?.element.ariaLabel);
  },
  configureNextLayoutAnimation: () => undefined,
  findShadowNodeByTag_DEPRECATED: (tag: number) => views.get(tag)?.shadow,
  measure,
  measureInWindow,
  measureLayout,
};

/** The native part of the elements that refs hold. */
export const nativeDom = {
  linkRootNode: () => ({}),
  setNativeProps: uiManager.setNativeProps,
  isConnected: ({ tag }: ShadowNode) => views.has(tag),
  getBoundingClientRect: (shadow: ShadowNode) => {
    let place: number[] = [];
    measureInWindow(shadow, (...measured) => {
      place = measured;
    });
    return place;
  },
  measure,
  measureInWindow,
  measureLayout,
};

/** Call it once Yoga has started. */
export function startViews(all: typeof managers): void {
  managers = all;
  root.node = createNode(screenSize());
  views.set(0, root);
  window.addEventListener('resize', () => {
    for (const view of views.values()) if (view.manager.layout) updateNode(view);
    layOut();
  });
}
