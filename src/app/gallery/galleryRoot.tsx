import type { ComponentType } from 'react';

/** Phones have no address bar to open the gallery with. */
export const galleryRoot: ComponentType | undefined = undefined;
