import { positionParts } from './exif';
import { copyWithout, type FilePart, readFile, readPart } from './files';

/** The position format of videos (ISO 6709): "+37.5361+127.0100+025.1/". */
const POSITION_TEXT = /[+-]\d{2,6}(\.\d+)?[+-]\d{3,7}(\.\d+)?[^/]{0,30}\//g;

/** A copy of the file without the position where the photo or video was taken. */
export async function withoutPosition(uri: string, kind: 'image' | 'video'): Promise<string> {
  const parts = kind === 'video' ? await videoParts(uri) : positionParts(await readFile(uri));
  return parts.length > 0 ? copyWithout(uri, parts) : uri;
}

/** MP4 and QuickTime files consist of boxes; "moov" holds the metadata. */
async function videoParts(uri: string): Promise<FilePart[]> {
  for (let at = 0; ; ) {
    const head = await readPart(uri, [at, at + 16]);
    const box = boxAt(head, 0);
    if (!box) return [];
    if (box.type === 'moov') {
      const parts = positionRanges(await readPart(uri, [at, at + box.size]));
      return parts.map(([start, end]) => [start + at, end + at]);
    }
    at += box.size;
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
  const text = Array.from(bytes.subarray(start, end), (byte) => String.fromCharCode(byte)).join('');
  const parts = [...text.matchAll(POSITION_TEXT)].map(({ index, 0: { length } }): FilePart => {
    return [start + index, start + index + length];
  });
  // Older phones store it in binary, in a "loci" box.
  const numbers = start + text.indexOf('loci') - 4;
  const box = numbers > start && boxAt(bytes, numbers);
  return box ? [...parts, [numbers + 8, numbers + box.size]] : parts;
}

function boxAt(bytes: Uint8Array, at: number): { type: string; size: number } | undefined {
  if (at + 8 > bytes.length) return undefined;
  const view = new DataView(bytes.buffer, bytes.byteOffset + at);
  const type = String.fromCharCode(...bytes.subarray(at + 4, at + 8));
  const short = view.getUint32(0);
  const size = short === 1 && at + 16 <= bytes.length ? Number(view.getBigUint64(8)) : short;
  return size >= 8 ? { type, size } : undefined;
}
