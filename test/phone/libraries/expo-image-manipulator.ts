// Resizes photos.
import { newFile, readBlob, writeFile } from '../files';
import type { NativeLibrary } from '../library';

class Manipulated {
  width = 0;
  height = 0;
  constructor(
    private source: string | Manipulated,
    private size?: { width?: number; height?: number },
    private canvas?: OffscreenCanvas,
  ) {}
  resize(size: { width?: number; height?: number }) {
    this.size = size;
    return this;
  }
  crop() {
    return this;
  }
  rotate() {
    return this;
  }
  async renderAsync(): Promise<Manipulated> {
    const image =
      typeof this.source === 'string'
        ? await createImageBitmap(await readBlob(this.source))
        : (this.source.canvas as OffscreenCanvas);
    const width = this.size?.width ?? image.width;
    const height = this.size?.height ?? image.height;
    const canvas = new OffscreenCanvas(width, height);
    canvas.getContext('2d')?.drawImage(image, 0, 0, width, height);
    return Object.assign(new Manipulated(this.source, undefined, canvas), { width, height });
  }
  async saveAsync({ compress = 1 }: { compress?: number }) {
    const blob = await this.canvas?.convertToBlob({ type: 'image/jpeg', quality: compress });
    const uri = writeFile(
      newFile('jpg'),
      new Uint8Array((await blob?.arrayBuffer()) ?? new ArrayBuffer(0)),
    );
    return { uri, width: this.width, height: this.height };
  }
  release() {}
  addListener() {}
}

export const imageManipulator: NativeLibrary = {
  expoModules: {
    ExpoImageManipulator: {
      manipulate: (source: string | Manipulated) => new Manipulated(source),
      Image: Manipulated,
      Context: Manipulated,
    },
  },
};
