import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { withMetadataOf } from './exif';
import { readFile } from './files';

export type Picture = { uri: string; name: string; width: number; height: number };

/**
 * Converts a photo of any format to an upright JPEG with its metadata, at most `maxSide` on its
 * longer side and never enlarged. `quality` runs from 0 to 1.
 */
export async function toJpeg(
  uri: string,
  { quality, maxSide = Number.POSITIVE_INFINITY }: { quality: number; maxSide?: number },
): Promise<Picture> {
  const context = ImageManipulator.manipulate(uri);
  const full = await context.renderAsync();
  const scale = maxSide / Math.max(full.width, full.height);
  const image =
    scale < 1
      ? await context
          .resize({
            width: Math.max(1, Math.round(full.width * scale)),
            height: Math.max(1, Math.round(full.height * scale)),
          })
          .renderAsync()
      : full;
  const saved = await image.saveAsync({ format: SaveFormat.JPEG, compress: quality });
  // A large photo takes over a hundred megabytes: release it now, without waiting for the garbage
  // collector.
  for (const part of new Set([full, image, context])) part.release();

  try {
    const file = new File(saved.uri);
    file.write(withMetadataOf(await readFile(uri), await file.bytes()));
  } catch {
    // Without its metadata, the smaller photo is still better than the original.
  }
  const name = saved.uri.slice(saved.uri.lastIndexOf('/') + 1);
  return { uri: saved.uri, name, width: saved.width, height: saved.height };
}
