import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type SvgProps = {
  width: number | string;
  height: number | string;
  viewBox: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

export type PathProps = {
  d: string;
  fill?: string;
  fillOpacity?: number;
  stroke?: string;
  strokeOpacity?: number;
  strokeWidth?: number;
  strokeLinecap?: 'round';
  strokeLinejoin?: 'round';
};
