import type { ComponentType } from 'react';
import { DrawingPage } from './pages/DrawingPage';
import { IconPage } from './pages/IconPage';
import { ImagePage } from './pages/ImagePage';
import { TextPage } from './pages/TextPage';

/** One row for each page; a page's code is loaded when it is opened. */
export const pages: Record<string, () => ComponentType> = {
  Drawing: () => DrawingPage,
  Icon: () => IconPage,
  Image: () => ImagePage,
  Text: () => TextPage,
};
