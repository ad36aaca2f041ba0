import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { withMetadataOf } from './exif';
import { readFile } from './files';

export type Picture = { uri: string; name: string; width: number; height: number };

/**
 * Writes a photo of any format anew as JPEG, upright, with its metadata, its longer side at most
 * `maxSide`. Nothing is enlarged. `quality` runs from 0 to 1.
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
  // A large photo takes a hundred megabytes and more: don't wait for the garbage collector.
  for (const part of new Set([full, image, context])) part.release();

  try {
    const file = new File(saved.uri);
    file.write(withMetadataOf(await readFile(uri), await file.bytes()));
  } catch {
    // A small photo without its metadata is still better than the original.
  }
  const name = saved.uri.slice(saved.uri.lastIndexOf('/') + 1);
  return { uri: saved.uri, name, width: saved.width, height: saved.height };
}
