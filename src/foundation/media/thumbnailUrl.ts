import { MEDIA_RESIZED_HOST, MEDIA_STORAGE_HOST } from '../config';

const PICTURE_ENDING =
  /\.(jpg|jpeg|png|gif|bmp|svg|tif|tiff|raw|webp|heic|heif|dng|avif|arw|raf)$/i;

/** The address of a stored picture's resized copy, `size` pixels wide. */
export function getThumbnailUrl(url: string | undefined, size: 100 | 300 | 900): string {
  if (!url) return '';
  const ending = `_${size}.JPEG`;
  const moved = MEDIA_STORAGE_HOST
    ? url.replace(MEDIA_STORAGE_HOST, () => MEDIA_RESIZED_HOST)
    : url;
  const resized = moved.replace(PICTURE_ENDING, ending);
  return resized.includes(ending) ? resized : resized + ending;
}
