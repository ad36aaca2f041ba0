import { type ComponentType, lazy, Suspense } from 'react';
import { IS_PRODUCTION } from '@/foundation/config';

const isAsked = !IS_PRODUCTION && new URLSearchParams(location.search).has('gallery');
// A file of its own, so that the app starts without it.
const Gallery = lazy(async () => ({ default: (await import('./Gallery')).Gallery }));

/** Stands in for the whole app when the address asks for the gallery. */
export const galleryRoot: ComponentType | undefined = isAsked
  ? () => (
      <Suspense>
        <Gallery />
      </Suspense>
    )
  : undefined;
