import { positionParts } from './exif';
import { copyWithout, type FilePart, readFile, readPart } from './files';
import { boxAt, boxesIn, trackParts, trackType } from './mp4';

/** The position format of videos (ISO 6709): "+37.5361+127.0100+025.1/". */
const POSITION_TEXT = /[+-]\d{2,6}(\.\d+)?[+-]\d{3,7}(\.\d+)?[^/]{0,30}\//g;
/** A photo's XMP metadata: `exif:GPSLatitude="37,32.2N"`, or `<exif:GPSLatitude>37,32.2N<`. */
const XMP_POSITION = /^(GPS\w+(?:\s*=\s*["']|>))([^"'<\s][^"'<]*)/i;

/** A copy of the file without the positions where the photo or video was taken. */
export async function withoutPosition(uri: string, kind: 'image' | 'video'): Promise<string> {
  const parts = kind === 'video' ? await videoParts(uri) : photoParts(await readFile(uri));
  return parts.length > 0 ? copyWithout(uri, parts) : uri;
}

const photoParts = (photo: Uint8Array): FilePart[] => [...positionParts(photo), ...xmpParts(photo)];

function xmpParts(photo: Uint8Array): FilePart[] {
  const parts: FilePart[] = [];
  const letter = 'G'.charCodeAt(0);
  for (let at = photo.indexOf(letter); at >= 0; at = photo.indexOf(letter, at + 1)) {
    if (!/^GPS/i.test(textOf(photo, [at, at + 3]))) continue;
    const [, name = '', value = ''] = XMP_POSITION.exec(textOf(photo, [at, at + 100])) ?? [];
    if (value) parts.push([at + name.length, at + name.length + value.length]);
  }
  return parts;
}

/** In MP4 and QuickTime files, "moov" holds the metadata, and "mdat" the data of all tracks. */
async function videoParts(uri: string): Promise<FilePart[]> {
  const header: FilePart[] = [];
  const tracks: FilePart[] = [];
  const data: FilePart[] = [];
  for (let at = 0; ; ) {
    const box = boxAt(await readPart(uri, [at, at + 16]), 0);
    if (!box) break;
    const whole: FilePart = [at, at + box.size];
    if (box.type === 'mdat') data.push(whole);
    if (box.type === 'moov') {
      const bytes = await readPart(uri, whole);
      for (const [start, end] of positionRanges(bytes)) header.push([start + at, end + at]);
      for (const { type, contents } of boxesIn(bytes.subarray(8)))
        if (type === 'trak') tracks.push(...telemetryParts(contents));
    }
    at += box.size;
  }
  // A damaged file may name any place.
  const isData = ([start, end]: FilePart) =>
    data.some((whole) => start > whole[0] && end <= whole[1]);
  return [...header, ...tracks.filter(isData)];
}

/**
 * Action cameras and drones write a position for each moment into a track of its own, or into
 * subtitles. Only what can be seen and heard is kept.
 */
function telemetryParts(track: Uint8Array): FilePart[] {
  try {
    return /^(vide|soun|)$/.test(trackType(track)) ? [] : trackParts(track);
  } catch {
    // The file is damaged.
    return [];
  }
}

/** The byte ranges of positions within a box. */
function positionRanges(bytes: Uint8Array, start = 8, end = bytes.length): FilePart[] {
  const parts: FilePart[] = [];
  for (let at = start; at < end; ) {
    const box = boxAt(bytes, at);
    if (!box) break;
    const next = at + box.size;
    if (box.type === 'trak') parts.push(...positionRanges(bytes, at + 8, next));
    if (box.type === 'udta' || box.type === 'meta') parts.push(...positionTexts(bytes, [at, next]));
    at = next;
  }
  return parts;
}

function positionTexts(bytes: Uint8Array, [start, end]: FilePart): FilePart[] {
  const text = textOf(bytes, [start, end]);
  const parts = [...text.matchAll(POSITION_TEXT)].map(({ index, 0: { length } }): FilePart => {
    return [start + index, start + index + length];
  });
  // Older phones store it in binary, in a "loci" box.
  const numbers = start + text.indexOf('loci') - 4;
  const box = numbers > start && boxAt(bytes, numbers);
  return box ? [...parts, [numbers + 8, numbers + box.size]] : parts;
}

const textOf = (bytes: Uint8Array, [start, end]: FilePart): string =>
  Array.from(bytes.subarray(start, end), (byte) => String.fromCharCode(byte)).join('');
