import { withMetadataOf } from './exif';
import { readFile } from './files';
import type { Picture } from './resize';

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

  const contents = withMetadataOf(photo, new Uint8Array(await jpeg.arrayBuffer()));
  const address = URL.createObjectURL(new Blob([contents], { type: 'image/jpeg' }));
  return {
    uri: address,
    name: `${address.slice(address.lastIndexOf('/') + 1)}.jpg`,
    width,
    height,
  };
}

/** Runs in a worker: while a page animates, browsers delay the encoding of pictures by seconds. */
export async function drawJpeg(
  source: ImageBitmapSource,
  width: number,
  height: number,
  quality: number,
): Promise<Blob> {
  const image = source instanceof ImageBitmap ? source : await createImageBitmap(source);
  const code = URL.createObjectURL(new Blob([`(${draw})()`]));
  const worker = new Worker(code);
  try {
    return await new Promise((resolve, reject) => {
      const fail = () => reject(new Error('The picture could not be drawn'));
      worker.onmessage = ({ data }) => (data ? resolve(data) : fail());
      worker.onerror = fail;
      worker.postMessage({ image, width, height, quality }, [image]);
    });
  } finally {
    worker.terminate();
    URL.revokeObjectURL(code);
  }
}

/** Passed to the worker as source text, so it can't use anything outside of itself. */
function draw() {
  addEventListener('message', ({ data }) => {
    const canvas = new OffscreenCanvas(data.width, data.height);
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
    context.imageSmoothingQuality = 'high';
    // JPEG has no transparency; without a background it turns black.
    context.fillStyle = 'white';
    context.fillRect(0, 0, data.width, data.height);
    context.drawImage(data.image, 0, 0, data.width, data.height);
    canvas
      .convertToBlob({ type: 'image/jpeg', quality: data.quality })
      .then(postMessage, () => postMessage(undefined));
  });
}
