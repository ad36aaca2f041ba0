import type { ComponentType } from 'react';

/** Phones don't carry the gallery, and have no address to open it with. */
export function loadGallery(): ComponentType {
  throw new Error('The gallery opens in browsers only');
}
