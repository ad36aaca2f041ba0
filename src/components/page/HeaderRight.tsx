import { useHeaderHeight } from '@react-navigation/elements';
import { useNavigation } from '@react-navigation/native';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { HEADER_EDGE } from '../basic/headerEdge';

/** Buttons beside a page's title. The navigator's header lies over the page and takes all touches. */
export function HeaderRight({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const isCovered = useHeaderHeight() > 0;
  const [shown] = useState(() => observable.box(children, { deep: false }));
  useLayoutEffect(() => runInAction(() => shown.set(children)), [shown, children]);
  useLayoutEffect(() => {
    if (!isCovered) return;
    navigation.setOptions({ headerRight: () => <Shown content={shown} /> });
    return () => navigation.setOptions({ headerRight: undefined });
  }, [navigation, isCovered, shown]);
  return isCovered ? null : children;
}

/** Follows the page without drawing the navigator anew. */
const Shown = observer(({ content }: { content: { get: () => ReactNode } }) => (
  <View style={{ marginRight: HEADER_EDGE - 6 }}>{content.get()}</View>
));
