declare global {
  /** The ids of the products, posts or people whose rows have rendered a component. */
  var redrawnRows: Set<number> | undefined;
  /** The number of components that have rendered, first renders included. */
  var drawnComponents: number;
}

/** A component is a row if it has one of the other props besides `data`. */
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

/** Runs in the page before its own scripts: React reports each commit to this hook. */
export function watchRedraws() {
  const redrawn = new Set<number>();
  /** React's flag for a component that rendered in this commit. */
  const HAS_RUN = 1;
  const walk = (parent: Fiber, row?: number) => {
    // A component that React skipped keeps the same children.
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
