import type { MediaPick } from '@/platform/media/pick.types';
import type { Media } from '@/records';

/** A photo or video: picked on the phone, or stored with a record. */
export type Medium = MediaPick | Media;

export const isPicked = (medium: Medium): medium is MediaPick => 'uri' in medium;

export const isVideo = (medium: Medium): boolean =>
  isPicked(medium) ? medium.kind === 'video' : medium.media_type === 1;
