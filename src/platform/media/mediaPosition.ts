import { positionParts } from './exif';
import { copyWithout, type FilePart, readFile, readPart } from './files';

/** How videos write a position: "+37.5361+127.0100+025.1/". */
const WRITTEN = /[+-]\d{2,6}(\.\d+)?[+-]\d{3,7}(\.\d+)?[^/]{0,30}\//g;

/** The address of a file that doesn't tell where the photo or video was taken. */
export async function withoutPosition(uri: string, kind: 'image' | 'video'): Promise<string> {
  const parts = kind === 'video' ? await videoParts(uri) : positionParts(await readFile(uri));
  return parts.length > 0 ? copyWithout(uri, parts) : uri;
}

/** Of the boxes that an MP4 or QuickTime file is made of, "moov" tells about the video. */
async function videoParts(uri: string): Promise<FilePart[]> {
  for (let at = 0; ; ) {
    const head = await readPart(uri, [at, at + 16]);
    const box = boxAt(head, 0);
    if (!box) return [];
    if (box.type === 'moov') {
      const parts = told(await readPart(uri, [at, at + box.size]));
      return parts.map(([start, end]) => [start + at, end + at]);
    }
    at += box.size;
  }
}

/** What the descriptions in a box tell of the place; tracks have some of their own. */
function told(bytes: Uint8Array, start = 8, end = bytes.length): FilePart[] {
  const parts: FilePart[] = [];
  for (let at = start; at < end; ) {
    const box = boxAt(bytes, at);
    if (!box) break;
    const next = at + box.size;
    if (box.type === 'trak') parts.push(...told(bytes, at + 8, next));
    if (box.type === 'udta' || box.type === 'meta') parts.push(...toldIn(bytes, [at, next]));
    at = next;
  }
  return parts;
}

function toldIn(bytes: Uint8Array, [start, end]: FilePart): FilePart[] {
  const text = Array.from(bytes.subarray(start, end), (byte) => String.fromCharCode(byte)).join('');
  const parts = [...text.matchAll(WRITTEN)].map(({ index, 0: { length } }): FilePart => {
    return [start + index, start + index + length];
  });
  // Older phones write it in numbers, in a box of its own.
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
