import { useHeaderHeight } from '@react-navigation/elements';
import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useLayoutEffect, useState } from 'react';

type Part = {
  side: 'headerLeft' | 'headerRight';
  draw: (content: ReactNode) => ReactNode;
  /** What stands there without a page's own. */
  usual?: () => ReactNode;
};

/**
 * Puts something into the navigator's header, which lies over the page and takes all touches. A page
 * without such a header draws it by itself.
 */
export function useHeaderPart({ side, draw, usual }: Part, children: ReactNode): ReactNode {
  const { setOptions } = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const isCovered = useHeaderHeight() > 0;
  const [shown] = useState(() => observable.box(children, { deep: false }));
  useLayoutEffect(() => runInAction(() => shown.set(children)), [shown, children]);
  useLayoutEffect(() => {
    if (!isCovered) return;
    setOptions({ [side]: () => draw(<Shown content={shown} />) });
    return () => setOptions({ [side]: usual });
  }, [setOptions, isCovered, shown, side, draw, usual]);
  return isCovered ? null : children;
}

/** Follows the page without drawing the navigator anew. */
const Shown = observer(({ content }: { content: { get: () => ReactNode } }) => content.get());
