import type { CrewData } from '@/records';

/** Full records have several photos, short ones only a cover. */
export const coverOf = ({ images, image }: Partial<CrewData>): string =>
  (images ? images[0]?.url : image?.url) ?? '';

/** The record with `images`, as a crew's page expects it. */
export const withPhotos = (crew: CrewData): CrewData =>
  !crew.images && crew.image?.url ? { ...crew, images: [crew.image] } : crew;
