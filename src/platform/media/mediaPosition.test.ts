import { expect, it } from 'vitest';
import { cameraMetadata } from '../../../test/cameraMetadata';
import { photoPosition } from './exif';
import { readFile } from './files';
import { withoutPosition } from './mediaPosition';

const bytes = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));
const join = (...parts: Uint8Array[]) => new Uint8Array(parts.flatMap((part) => [...part]));
const text = (contents: Uint8Array) => String.fromCharCode(...contents);
const address = (contents: Uint8Array<ArrayBuffer>) => URL.createObjectURL(new Blob([contents]));

function box(type: string, ...contents: Uint8Array[]) {
  const inner = join(...contents);
  return join(numbers(inner.length + 8), bytes(type), inner);
}

/** Each in four bytes. */
function numbers(...values: number[]) {
  const view = new DataView(new ArrayBuffer(values.length * 4));
  values.forEach((value, index) => {
    view.setUint32(index * 4, value);
  });
  return new Uint8Array(view.buffer);
}

/** A box whose size has eight bytes, as in long videos. */
function longBox(type: string, contents: Uint8Array) {
  const size = new Uint8Array(8);
  new DataView(size.buffer).setBigUint64(0, BigInt(contents.length + 16));
  return join(new Uint8Array([0, 0, 0, 1]), bytes(type), size, contents);
}

const PLACE = '+37.5361+127.0100+025.123/';
const seconds = box('mvhd', bytes('12 seconds'));
const pixels = bytes(`pixels that look like ${PLACE}`);

it.each([
  ['an iPhone', box('meta', box('keys', bytes('location.ISO6709')), box('data', bytes(PLACE)))],
  ['an Android phone', box('udta', box('\xa9xyz', bytes('\0\x12\x15\xc7+37.5361+127.0100/')))],
  ['an older phone', box('udta', box('loci', bytes('\0\0\0\0\0\0\0\0+37.5361')))],
  ['a track', box('trak', box('udta', box('\xa9xyz', bytes(PLACE))))],
])('removes the position from a video of %s and nothing else', async (_, told) => {
  const video = join(
    box('ftyp', bytes('mp42')),
    longBox('mdat', pixels),
    box('moov', seconds, told),
  );
  const contents = text(await readFile(await withoutPosition(address(video), 'video')));
  expect(contents).toHaveLength(video.length);
  const start = text(video).indexOf('12 seconds') + 10;
  expect(contents.slice(0, start)).toBe(text(video).slice(0, start));
  expect(contents.slice(start)).not.toMatch(/37|127/);
});

/** A track with this type of data. The tables tell where these are, in chunks of samples. */
const track = (type: string, ...tables: Uint8Array[]) =>
  box(
    'trak',
    box('mdia', box('hdlr', numbers(0, 0), bytes(type)), box('minf', box('stbl', ...tables))),
  );
/** One sample in the first chunk, two in the second. */
const runs = box('stsc', numbers(0, 2, ...[1, 1, 1], ...[2, 2, 1]));

it.each([
  [
    'an action camera',
    track(
      'meta',
      box('stsz', numbers(0, 0, 3, ...[5, 2, 4])),
      runs,
      box('stco', numbers(0, 2, ...[23, 33])),
    ),
  ],
  [
    'a drone, in subtitles,',
    track(
      'text',
      box('stsz', numbers(0, 1, 11)),
      // The last chunk has fewer samples than its run says, as in damaged files.
      box('stsc', numbers(0, 2, ...[1, 5, 1], ...[2, 100_000, 1])),
      box('co64', numbers(0, 2, ...[0, 23], ...[0, 33])),
    ),
  ],
])('removes the positions that %s has written for each moment', async (_, telemetry) => {
  const pictures = track(
    'vide',
    box('stsz', numbers(0, 0, 3, ...[3, 2, 3])),
    runs,
    box('stco', numbers(0, 2, ...[20, 28])),
  );
  const video = join(
    box('ftyp', bytes('mp42')),
    box('mdat', bytes('one'), bytes('37.53'), bytes('three'), bytes('127.01')),
    box('moov', seconds, pictures, telemetry),
  );
  const published = text(await readFile(await withoutPosition(address(video), 'video')));
  expect(published).toBe(
    text(video).replace('37.53', '\0'.repeat(5)).replace('127.01', '\0'.repeat(6)),
  );
});

it.each([
  ['nothing to hide', join(box('ftyp', bytes('mp42')), box('moov', seconds), box('mdat', pixels))],
  ['no form that is known', bytes('no video at all')],
])('leaves a video with %s unchanged', async (_, video) => {
  const uri = address(video);
  expect(await withoutPosition(uri, 'video')).toBe(uri);
});

it('removes the position from a photo and nothing else', async () => {
  const photo = join(bytes('\xff\xd8\xff\xe1\x01\x98Exif\0\0'), cameraMetadata(true), pixels);
  const uri = address(photo);
  expect(await photoPosition(uri)).toBeDefined();
  const published = await withoutPosition(uri, 'image');
  expect(await photoPosition(published)).toBeUndefined();
  const contents = await readFile(published);
  expect(text(contents.subarray(-pixels.length))).toBe(text(pixels));
  expect(contents.subarray(0, 40)).toEqual(photo.subarray(0, 40));
});

it.each([
  ['an attribute', '<x drone-dji:GpsLatitude="', '+37.5361', '" xmp:Rating="5"/>'],
  ['an element', '<exif:GPSLatitude>', '37,32.1N', '</exif:GPSLatitude>\n<xmp:Rating>'],
])('removes the position from XMP metadata where it is %s', async (_, before, place, after) => {
  const photo = (position: string) =>
    `\xff\xd8\xff\xe1\0\x80http://ns.adobe.com/xap/1.0/\0${before}${position}${after}`;
  const published = await withoutPosition(address(bytes(photo(place))), 'image');
  expect(text(await readFile(published))).toBe(photo('\0'.repeat(place.length)));
});
