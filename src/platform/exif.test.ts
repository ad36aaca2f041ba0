import { expect, it } from 'vitest';
import { photoPosition, withMetadataOf } from './exif';

type Field = [tag: number, type: number, count: number, value: number | number[]];

/** Metadata as a camera writes it: turned by a quarter, taken in Seoul, with an old thumbnail. */
function cameraMetadata(littleEndian: boolean): Uint8Array {
  const view = new DataView(new ArrayBuffer(400));
  const directory = (at: number, fields: Field[], next: number) => {
    view.setUint16(at, fields.length, littleEndian);
    fields.forEach(([tag, type, count, value], index) => {
      const entry = at + 2 + index * 12;
      view.setUint16(entry, tag, littleEndian);
      view.setUint16(entry + 2, type, littleEndian);
      view.setUint32(entry + 4, count, littleEndian);
      if (type === 3) view.setUint16(entry + 8, Number(value), littleEndian);
      else if (type === 2) view.setUint8(entry + 8, Number(value));
      else view.setUint32(entry + 8, Number(value), littleEndian);
    });
    view.setUint32(at + 2 + fields.length * 12, next, littleEndian);
  };
  const fractions = (at: number, values: [number, number][]) =>
    values.flat().forEach((value, index) => {
      view.setUint32(at + index * 4, value, littleEndian);
    });

  view.setUint16(0, littleEndian ? 0x4949 : 0x4d4d);
  view.setUint16(2, 42, littleEndian);
  view.setUint32(4, 8, littleEndian);
  directory(
    8,
    [
      [0x0112, 3, 1, 6],
      [0x8825, 4, 1, 40],
    ],
    200,
  );
  directory(
    40,
    [
      [1, 2, 2, 0x4e],
      [2, 5, 3, 100],
      [3, 2, 2, 0x45],
      [4, 5, 3, 124],
    ],
    0,
  );
  fractions(100, [
    [37, 1],
    [32, 1],
    [990, 100],
  ]);
  fractions(124, [
    [127, 1],
    [0, 1],
    [36, 1],
  ]);
  directory(
    200,
    [
      [0x0201, 4, 1, 230],
      [0x0202, 4, 1, 100],
    ],
    0,
  );
  return new Uint8Array(view.buffer);
}

const bytes = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));
const file = (...parts: Uint8Array[]) => new Uint8Array(parts.flatMap((part) => [...part]));
const address = (contents: Uint8Array<ArrayBuffer>) => URL.createObjectURL(new Blob([contents]));

const jpegStart = new Uint8Array([0xff, 0xd8, 0xff, 0xe1, 1, 0x98]);
const pixels = new Uint8Array([0xff, 0xd8, 0xff, 0xdb, 0, 2, 0xff, 0xd9]);

it.each([
  ['a JPEG file', file(jpegStart, bytes('Exif\0\0'), cameraMetadata(true))],
  [
    'a HEIC file',
    file(bytes('\0\0\0\x18ftypheic..Exif..E\0\0\0\x06Exif\0\0'), cameraMetadata(false)),
  ],
  ['a WebP file', file(bytes('RIFF....WEBPEXIF\x90\x01\0\0'), cameraMetadata(true))],
])('reads the position from %s', async (_, photo) => {
  const position = await photoPosition(address(photo));
  expect(position?.latitude).toBeCloseTo(37.53608, 5);
  expect(position?.longitude).toBeCloseTo(127.01, 5);
});

it('finds no position in a photo without metadata, nor in one that was cut short', async () => {
  expect(await photoPosition(address(file(pixels)))).toBeUndefined();
  const cut = file(jpegStart, bytes('Exif\0\0'), cameraMetadata(true).subarray(0, 110));
  expect(await photoPosition(address(cut))).toBeUndefined();
});

it('gives a new JPEG the metadata of its photo, upright and without the old thumbnail', async () => {
  const photo = file(jpegStart, bytes('Exif\0\0'), cameraMetadata(false));
  const jpeg = withMetadataOf(photo, pixels);

  expect((await photoPosition(address(jpeg)))?.latitude).toBeCloseTo(37.53608, 5);
  const tiff = new DataView(jpeg.buffer, 12);
  expect(tiff.getUint16(8 + 2 + 8)).toBe(1);
  expect(tiff.getUint32(8 + 2 + 24)).toBe(0);
  const segment = new DataView(jpeg.buffer).getUint16(4);
  expect([...jpeg.subarray(4 + segment)]).toEqual([...pixels.subarray(2)]);
});
