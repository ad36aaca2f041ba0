import type { ComponentType } from 'react';

/** The gallery isn't part of the phone apps. */
export function loadGallery(): ComponentType {
  throw new Error('The gallery opens in browsers only');
}
