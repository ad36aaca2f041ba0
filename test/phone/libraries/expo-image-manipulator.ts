// Resizes photos, and saves them as JPEG.
import { readBlob, saveFile } from '../files';
import type { NativeLibrary } from '../library';

/** A picture in memory, until it is released. */
export class Picture {
  readonly width: number;
  readonly height: number;
  constructor(private canvas?: OffscreenCanvas) {
    this.width = canvas?.width ?? 0;
    this.height = canvas?.height ?? 0;
  }
  get content(): OffscreenCanvas {
    if (!this.canvas) throw new Error('Cannot use shared object that was already released');
    return this.canvas;
  }
  async saveAsync({ compress }: { compress: number }) {
    const blob = await this.content.convertToBlob({ type: 'image/jpeg', quality: compress });
    const uri = await saveFile(blob, 'jpg');
    return { uri, width: this.width, height: this.height };
  }
  release() {
    this.canvas = undefined;
  }
}

type Size = { width: number; height: number };

class Context {
  private size?: Size;
  constructor(private source: string | Picture) {}
  resize(size: Size) {
    this.size = size;
    return this;
  }
  async renderAsync(): Promise<Picture> {
    const { source } = this;
    const picture =
      typeof source === 'string' ? await createImageBitmap(await readBlob(source)) : source.content;
    const { width, height } = this.size ?? picture;
    const canvas = new OffscreenCanvas(width, height);
    canvas.getContext('2d')?.drawImage(picture, 0, 0, width, height);
    return new Picture(canvas);
  }
  release() {}
}

export const imageManipulator: NativeLibrary = {
  expoModules: {
    ExpoImageManipulator: {
      manipulate: (source: string | Picture) => new Context(source),
      Image: Picture,
      Context,
    },
  },
};
