import { expect, it } from 'vitest';
import { cameraMetadata } from '../../../test/cameraMetadata';
import { photoPosition, withMetadataOf } from './exif';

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

it('finds no position in a photo with missing or truncated metadata', async () => {
  expect(await photoPosition(address(file(pixels)))).toBeUndefined();
  const cut = file(jpegStart, bytes('Exif\0\0'), cameraMetadata(true).subarray(0, 110));
  expect(await photoPosition(address(cut))).toBeUndefined();
});

it('copies metadata to the new JPEG, except for position, orientation and thumbnail', async () => {
  const photo = file(jpegStart, bytes('Exif\0\0'), cameraMetadata(false));
  const jpeg = withMetadataOf(photo, pixels);

  expect(await photoPosition(address(jpeg))).toBeUndefined();
  const tiff = new DataView(jpeg.buffer, 12);
  expect(tiff.getUint16(8 + 2 + 8)).toBe(1);
  expect(tiff.getUint32(8 + 2 + 24)).toBe(0);
  const segment = new DataView(jpeg.buffer).getUint16(4);
  expect([...jpeg.subarray(4 + segment)]).toEqual([...pixels.subarray(2)]);
});
