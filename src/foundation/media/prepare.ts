import { Platform } from 'react-native';
import { appendFile } from '@/platform/media/files';
import { withoutPosition } from '@/platform/media/mediaPosition';
import type { MediaPick } from '@/platform/media/pick.types';
import { type Picture, toJpeg } from '@/platform/media/resize';
import { videoStill } from '@/platform/media/videoStill';
import { DEFAULT_IMAGE_QUALITY, imageQualityFor } from './quality';
import { videoToSend } from './videoCopies';

/**
 * Pictures that may be this large, such as product descriptions, contain small text: they keep full
 * quality.
 */
const FULL_QUALITY_SIDE = 8000;

const isHeic = ({ mime }: MediaPick) => /hei[cf]/i.test(mime);

/**
 * Puts compressed copies of picked photos and videos into a form, as the upload endpoints expect
 * them.
 */
export async function createFormData(
  files: MediaPick[],
  maxSide: number,
  cancelToken?: { throwIfRequested(): void },
): Promise<FormData> {
  const form = new FormData();
  // One after another: several photos at once can exceed a phone's memory.
  for (const file of files) {
    cancelToken?.throwIfRequested();
    await appendImage(form, file, maxSide);
    if (file.kind === 'video') await appendVideo(form, file);
  }
  return form;
}

async function appendImage(form: FormData, file: MediaPick, maxSide: number): Promise<void> {
  const source = Platform.OS === 'ios' && isHeic(file) ? await convertHeicToJPG(file) : file;
  const { uri, name, width, height } = await resizeImage(source, maxSide);
  // Neither the picker nor the resizer could read the picture's size.
  if (!width || !height) throw new Error(`Cannot read ${file.name}`);
  await appendFile(form, 'images', {
    uri,
    name: name.replace(/.hei[cf]/gi, '.jpg'),
    type: file.kind === 'video' || isHeic(file) ? 'image/jpg' : file.mime,
  });
  form.append('image_sizes', JSON.stringify({ width, height }));
}

async function appendVideo(form: FormData, file: MediaPick): Promise<void> {
  await appendFile(form, 'videos', {
    uri: await videoToSend(file),
    name: `${Date.now()}_${Math.random().toString(36).slice(2)}.mp4`,
    type: 'video/mp4',
  });
  form.append('video_sizes', JSON.stringify({ width: file.width, height: file.height }));
}

/** Converts a photo to JPEG. Returns the original if that fails. */
export async function convertHeicToJPG(photo: MediaPick): Promise<MediaPick> {
  try {
    const quality = imageQualityFor(photo.size, DEFAULT_IMAGE_QUALITY) / 100;
    const { uri, name } = await toJpeg(photo.uri, { quality });
    // Without a size it counts as small, so that resizing doesn't lower the quality again.
    return { ...photo, uri, name, size: 0 };
  } catch {
    return photo;
  }
}

/**
 * Resizes a photo, or a video's first frame, to at most `maxSide`. If that fails, the original size
 * is kept and only the position is removed.
 */
export async function resizeImage(file: MediaPick, maxSide: number): Promise<Picture> {
  const picture = file.kind === 'video' ? await stillOf(file) : file;
  const isFullQuality = file.kind === 'video' || maxSide >= FULL_QUALITY_SIDE;
  const quality = isFullQuality ? 1 : imageQualityFor(file.size) / 100;
  try {
    return await toJpeg(picture.uri, { quality, maxSide });
  } catch {
    return { ...picture, uri: await withoutPosition(picture.uri, 'image') };
  }
}

async function stillOf({ uri, thumbnail, width, height }: MediaPick): Promise<Picture> {
  const still = thumbnail ?? (await videoStill(uri));
  return { uri: still, name: still.slice(still.lastIndexOf('/') + 1), width, height };
}
