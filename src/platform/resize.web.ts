import { withMetadataOf } from './exif';
import { readFile } from './files';

export type Picture = { uri: string; name: string; width: number; height: number };

export async function toJpeg(
  uri: string,
  { quality, maxSide = Number.POSITIVE_INFINITY }: { quality: number; maxSide?: number },
): Promise<Picture> {
  const photo = await readFile(uri);
  const image = await createImageBitmap(new Blob([photo]));
  const scale = Math.min(1, maxSide / Math.max(image.width, image.height));
  const width = Math.max(1, Math.round(image.width * scale));
  const height = Math.max(1, Math.round(image.height * scale));
  const jpeg = await drawJpeg(image, width, height, quality);
  image.close();

  const contents = withMetadataOf(photo, new Uint8Array(await jpeg.arrayBuffer()));
  const address = URL.createObjectURL(new Blob([contents], { type: 'image/jpeg' }));
  return {
    uri: address,
    name: `${address.slice(address.lastIndexOf('/') + 1)}.jpg`,
    width,
    height,
  };
}

export async function drawJpeg(
  image: CanvasImageSource,
  width: number,
  height: number,
  quality: number,
): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('No canvas to draw on');
  context.imageSmoothingQuality = 'high';
  // JPEG knows no transparency; without a ground it turns black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.drawImage(image, 0, 0, width, height);
  return canvas.convertToBlob({ type: 'image/jpeg', quality });
}
