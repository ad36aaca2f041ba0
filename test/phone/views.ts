export type View = {
  tag: number;
  kind: string;
  props: Record<string, unknown>;
  /** What React Native knows the view by. */
  handle: unknown;
  children: View[];
};
type Dispatch = (handle: unknown, event: string, details: object) => void;

const size = { width: 390, height: 800 };

/** What a phone tells of some new views, and the app waits for. */
const firstWords: Record<string, [event: string, details: object]> = {
  RNCSafeAreaProvider: [
    'topInsetsChange',
    { frame: { x: 0, y: 0, ...size }, insets: { top: 24, right: 0, bottom: 24, left: 0 } },
  ],
  LottieAnimationView: ['topAnimationFinish', { isCancelled: false }],
};

/** Stands for the phone's screen: the views are kept as a tree, each as large as the whole. */
export function createViews() {
  let roots: View[] = [];
  let dispatch: Dispatch = () => undefined;
  const greeted = new Set<number>();

  const send = (view: View, event: string, details: object = {}) =>
    dispatch(view.handle, event, { target: view.tag, ...details });

  function greet(view: View): void {
    if (!greeted.has(view.tag)) {
      greeted.add(view.tag);
      const words = firstWords[view.kind];
      if (words) send(view, ...words);
      if (view.props.onLayout) send(view, 'topLayout', { layout: { x: 0, y: 0, ...size } });
    }
    view.children.forEach(greet);
  }

  /** All views but those of covered screens and closed tabs. */
  function visible(views = roots): View[] {
    return views.flatMap((view) => {
      const open = view.children.filter(({ props }) => props.activityState !== 0);
      return [view, ...visible(view.kind === 'RNSScreenStack' ? open.slice(-1) : open)];
    });
  }

  /** The part of React Native's renderer that makes and changes views. */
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
      setTimeout(() => roots.forEach(greet));
    },
    registerEventHandler: (handler: Dispatch) => {
      dispatch = handler;
    },
    dispatchCommand: () => undefined,
    setIsJSResponder: () => undefined,
  };
  /** The part that measures them. */
  const dom = {
    linkRootNode: () => ({}),
    measure: (_: View, tell: (...place: number[]) => void) =>
      tell(0, 0, size.width, size.height, 0, 0),
  };
  return { send, visible, manager, dom };
}
