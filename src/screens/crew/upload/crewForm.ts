import { cleanedText, removeSpace } from '@/foundation/text';
import type { CrewBody, CrewData } from '@/records';
import { hasChanges } from '@/ui/form/hasChanges';
import { imageIds, type MediaList, notUploaded, storedPhotos } from '@/ui/form/media/mediaList';

/** The content of a crew's form. */
export type CrewForm = {
  photos: MediaList;
  title: string;
  description: string;
  /** -1 for none. */
  activityId: number;
};

export const initialForm = (crew: Partial<CrewData> = {}, activityId = -1): CrewForm => ({
  photos: storedPhotos(crew.images),
  title: crew.title ?? '',
  description: crew.description ?? '',
  activityId,
});

/** In the order of the screen. */
export function missingFields(form: CrewForm) {
  const isMissing = {
    photos: form.photos.items.length === 0,
    title: !removeSpace(form.title),
    activityId: form.activityId === -1,
    description: !removeSpace(form.description),
  };
  return (Object.keys(isMissing) as (keyof typeof isMissing)[]).filter((field) => isMissing[field]);
}

export const bodyOf = (
  { photos, title, description, activityId }: CrewForm,
  uploaded: Parameters<typeof imageIds>[1],
): CrewBody => ({
  title,
  description: cleanedText(description),
  activity_id: activityId,
  image_ids: imageIds(photos, uploaded),
});

/** Compares untrimmed texts, since typed blanks count as unsaved input. */
const sent = (form: CrewForm) => ({
  ...bodyOf(form, notUploaded(form.photos)),
  description: form.description,
});

export const hasChanged = (form: CrewForm, opened: CrewForm): boolean =>
  hasChanges(form, opened, sent);
