import type { ComponentType } from 'react';
import { IconPage } from './pages/IconPage';
import { TextPage } from './pages/TextPage';

/** One row for each page; a page's code is loaded when it is opened. */
export const pages: Record<string, () => ComponentType> = {
  Icon: () => IconPage,
  Text: () => TextPage,
};
