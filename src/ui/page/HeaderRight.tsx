/*
 * Puts its children in a row and hands them to `useHeaderPart` for the header's right side. `draw`
 * stays outside the component, so every render passes the same function.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { HEADER_EDGE } from '../basic/headerEdge';
import { useHeaderPart } from './useHeaderPart';

const draw = (buttons: ReactNode) => (
  <View style={{ flexDirection: 'row', marginRight: HEADER_EDGE - 6 }}>{buttons}</View>
);

/** Buttons beside a page's title. */
export const HeaderRight = ({ children }: { children: ReactNode }) =>
  useHeaderPart({ side: 'headerRight', draw }, children);
