declare global {
  /** The ids of the products, posts or people in whose rows a component was drawn. */
  var redrawnRows: Set<number> | undefined;
  /** How many components were drawn, first or anew. */
  var drawnComponents: number;
}

/** Whatever has one of the others beside its data is a row. */
type RowProps = {
  data?: { id?: number };
  entryPoint?: string;
  isCrewDetail?: boolean;
  isSelectMode?: boolean;
  controls?: unknown;
};

type Fiber = {
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
  memoizedProps: RowProps | null;
};

/** Runs in the page, before its own scripts: React reports to this hook what it has drawn. */
export function watchRedraws() {
  const redrawn = new Set<number>();
  /** Set on a component that ran in this round. */
  const HAS_RUN = 1;
  const walk = (parent: Fiber, row?: number) => {
    // What React left alone keeps its children.
    if (parent.child === parent.alternate?.child) return;
    for (let fiber = parent.child; fiber; fiber = fiber.sibling) {
      const props = fiber.memoizedProps;
      const isRow =
        props?.entryPoint || props?.isCrewDetail || props?.isSelectMode || props?.controls;
      const id = isRow ? props.data?.id : row;
      if (fiber.flags & HAS_RUN) {
        globalThis.drawnComponents += 1;
        if (id !== undefined) redrawn.add(id);
      }
      walk(fiber, id);
    }
  };
  Object.assign(globalThis, {
    redrawnRows: redrawn,
    drawnComponents: 0,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberRoot: (_: number, root: { current: Fiber }) => walk(root.current),
      onCommitFiberUnmount: () => undefined,
    },
  });
}
