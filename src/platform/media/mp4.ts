import type { FilePart } from './files';

/** A part of an MP4 or QuickTime file. Its `contents` start behind size and type. */
export type Box = { type: string; size: number; contents: Uint8Array };

/** The box that starts at this byte; `contents` end where `bytes` do. */
export function boxAt(bytes: Uint8Array, at: number): Box | undefined {
  if (at + 8 > bytes.length) return undefined;
  const view = viewOf(bytes.subarray(at));
  const type = textOf(bytes.subarray(at + 4, at + 8));
  const short = view.getUint32(0);
  const size = short === 1 && at + 16 <= bytes.length ? Number(view.getBigUint64(8)) : short;
  return size >= 8 ? { type, size, contents: bytes.subarray(at + 8, at + size) } : undefined;
}

export function boxesIn(bytes: Uint8Array): Box[] {
  const boxes: Box[] = [];
  for (let at = 0; ; ) {
    const box = boxAt(bytes, at);
    if (!box) return boxes;
    boxes.push(box);
    at += box.size;
  }
}

const inner = (bytes: Uint8Array | undefined, type: string): Uint8Array | undefined =>
  bytes && boxesIn(bytes).find((box) => box.type === type)?.contents;

/** What a track contains: "vide", "soun", or another type of data. */
export function trackType(track: Uint8Array): string {
  const handler = inner(inner(track, 'mdia'), 'hdlr');
  return handler ? textOf(handler.subarray(8, 12)) : '';
}

/** Where a track's data lie in the file. Throws a RangeError if the file is damaged. */
export function trackParts(track: Uint8Array): FilePart[] {
  const tables = inner(inner(inner(track, 'mdia'), 'minf'), 'stbl');
  const table = (type: string) => {
    const contents = inner(tables, type);
    return contents && viewOf(contents);
  };
  const [sizes, runs, near, far] = [table('stsz'), table('stsc'), table('stco'), table('co64')];
  const chunks = near ?? far;
  if (!sizes || !runs || !chunks) return [];

  const parts: FilePart[] = [];
  const commonSize = sizes.getUint32(4);
  let sample = 0;
  let run = 0;
  for (let chunk = 0; chunk < chunks.getUint32(4); chunk += 1) {
    // Each run names its first chunk, counted from 1, and the number of samples in its chunks.
    const isNext = run + 1 < runs.getUint32(4) && runs.getUint32(20 + run * 12) === chunk + 1;
    if (isNext) run += 1;
    const start = near ? near.getUint32(8 + chunk * 4) : Number(chunks.getBigUint64(8 + chunk * 8));
    // The last chunk may have fewer.
    const last = Math.min(sample + runs.getUint32(12 + run * 12), sizes.getUint32(8));
    let end = start + commonSize * (last - sample);
    if (commonSize) sample = last;
    for (; sample < last; sample += 1) end += sizes.getUint32(12 + sample * 4);
    parts.push([start, end]);
  }
  return parts;
}

const textOf = (bytes: Uint8Array) => String.fromCharCode(...bytes);
const viewOf = ({ buffer, byteOffset, length }: Uint8Array) =>
  new DataView(buffer, byteOffset, length);
