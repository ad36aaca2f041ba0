export type View = {
  tag: number;
  kind: string;
  props: Record<string, unknown>;
  /** React Native's own reference to the view. */
  handle: unknown;
  children: View[];
};
type Dispatch = (handle: unknown, event: string, details: object) => void;

const size = { width: 390, height: 800 };

/** Events that some views send when they appear, and for which the app waits. */
const initialEvents: Record<string, [event: string, details: object]> = {
  RNCSafeAreaProvider: [
    'topInsetsChange',
    { frame: { x: 0, y: 0, ...size }, insets: { top: 24, right: 0, bottom: 24, left: 0 } },
  ],
  LottieAnimationView: ['topAnimationFinish', { isCancelled: false }],
};

/**
 * Simulates the phone's screen: keeps the views as a tree, each with the size of the whole screen.
 */
export function createViews() {
  let roots: View[] = [];
  let dispatch: Dispatch = () => undefined;
  const initialized = new Set<number>();

  const send = (view: View, event: string, details: object = {}) =>
    dispatch(view.handle, event, { target: view.tag, ...details });

  function initialize(view: View): void {
    if (!initialized.has(view.tag)) {
      initialized.add(view.tag);
      const event = initialEvents[view.kind];
      if (event) send(view, ...event);
      if (view.props.onLayout) send(view, 'topLayout', { layout: { x: 0, y: 0, ...size } });
    }
    view.children.forEach(initialize);
  }

  /** All views except those of covered screens and inactive tabs. */
  function visible(views = roots): View[] {
    return views.flatMap((view) => {
      const open = view.children.filter(({ props }) => props.activityState !== 0);
      return [view, ...visible(view.kind === 'RNSScreenStack' ? open.slice(-1) : open)];
    });
  }

  /** The part of React Native's renderer that creates and updates views. */
  const manager = {
    createNode: (
      tag: number,
      kind: string,
      _root: number,
      props: object,
      handle: unknown,
    ): View => ({ tag, kind, props: { ...props }, handle, children: [] }),
    cloneNodeWithNewChildren: (view: View): View => ({ ...view, children: [] }),
    cloneNodeWithNewProps: (view: View, props: object): View => ({
      ...view,
      props: { ...view.props, ...props },
    }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: object): View =>
      manager.cloneNodeWithNewChildren(manager.cloneNodeWithNewProps(view, props)),
    appendChild: (parent: View, child: View) => parent.children.push(child),
    createChildSet: (): View[] => [],
    appendChildToSet: (views: View[], view: View) => views.push(view),
    completeRoot: (_root: number, views: View[]) => {
      roots = views;
      setTimeout(() => roots.forEach(initialize));
    },
    registerEventHandler: (handler: Dispatch) => {
      dispatch = handler;
    },
    dispatchCommand: () => undefined,
    setIsJSResponder: () => undefined,
  };
  /** The part that measures views. */
  const dom = {
    linkRootNode: () => ({}),
    measure: (_: View, tell: (...place: number[]) => void) =>
      tell(0, 0, size.width, size.height, 0, 0),
  };
  return { send, visible, manager, dom };
}
