/*
 * The props that the native and the browser `PullArea` share.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type PullAreaProps = { children: ReactNode; style?: StyleProp<ViewStyle> };
