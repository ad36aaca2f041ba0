import { type ComponentType, lazy, Suspense } from 'react';
import { IS_PRODUCTION } from '@/foundation/config';

const isAsked = !IS_PRODUCTION && new URLSearchParams(location.search).has('gallery');
const Gallery = lazy(async () => {
  const { loadGallery } = await import('../deferred');
  return { default: loadGallery() };
});

/** Replaces the app if the address asks for the gallery. */
export const galleryRoot: ComponentType | undefined = isAsked
  ? () => (
      <Suspense>
        <Gallery />
      </Suspense>
    )
  : undefined;
