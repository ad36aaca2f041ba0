import { type FilePart, readFile } from './files';

export type Coordinates = { latitude: number; longitude: number };

const EXIF = [0x45, 0x78, 0x69, 0x66, 0, 0];
const ORIENTATION = 0x0112;
const POSITION = 0x8825;
const SUB_DIRECTORIES = [0x8769, POSITION, 0xa005];
const VALUE_SIZES = [0, 1, 1, 2, 4, 8, 1, 1, 2, 4, 8, 4, 8];
/** A JPEG segment holds at most 65,535 bytes, including its length and the "Exif" marker. */
const LARGEST_BLOCK = 65_527;

type Entry = { tag: number; directory: number; at: number; valueAt: number };
type Block = {
  view: DataView;
  littleEndian: boolean;
  entries: Entry[];
  size: number;
  /** The byte ranges that hold the position. */
  position: FilePart[];
};

/** Where a photo was taken, from its metadata. */
export async function photoPosition(uri: string): Promise<Coordinates | undefined> {
  const block = findExif(await readFile(uri));
  if (!block) return undefined;
  const latitude = degrees(block, 2, 'S');
  const longitude = degrees(block, 4, 'W');
  return Number.isFinite(latitude) && Number.isFinite(longitude)
    ? { latitude, longitude }
    : undefined;
}

/** The byte ranges of a photo's file that hold its position. */
export function positionParts(photo: Uint8Array): FilePart[] {
  const block = findExif(photo);
  if (!block) return [];
  const shift = block.view.byteOffset - photo.byteOffset;
  return block.position.map(([start, end]) => [start + shift, end + shift]);
}

/**
 * Copies a photo's metadata into the JPEG that was made from it, without the position. The JPEG's
 * pixels are upright already, so the orientation is reset.
 */
export function withMetadataOf(photo: Uint8Array, jpeg: Uint8Array): Uint8Array<ArrayBuffer> {
  const block = findExif(photo);
  if (!block || block.size > LARGEST_BLOCK) return new Uint8Array(jpeg);

  const tiff = new Uint8Array(block.view.buffer, block.view.byteOffset, block.size).slice();
  for (const [start, end] of block.position) tiff.fill(0, start, end);
  const edited = new DataView(tiff.buffer);
  for (const { tag, directory, at } of block.entries) {
    if (tag === ORIENTATION && directory === 0) edited.setUint16(at + 8, 1, block.littleEndian);
  }
  // The next directory describes the old thumbnail, which is dropped.
  const first = edited.getUint32(4, block.littleEndian);
  const count = edited.getUint16(first, block.littleEndian);
  edited.setUint32(first + 2 + count * 12, 0, block.littleEndian);

  const length = 2 + EXIF.length + tiff.length;
  const result = new Uint8Array(jpeg.length + 2 + length);
  result.set([0xff, 0xd8, 0xff, 0xe1, length >> 8, length & 255, ...EXIF]);
  result.set(tiff, 6 + EXIF.length);
  result.set(jpeg.subarray(2), 6 + EXIF.length + tiff.length);
  return result;
}

/** JPEG and HEIC mark the block with "Exif" and two zero bytes, WebP with "EXIF" and its size. */
function findExif(file: Uint8Array): Block | undefined {
  for (let at = file.indexOf(0x45); at >= 0; at = file.indexOf(0x45, at + 1)) {
    const name = String.fromCharCode(...file.subarray(at, at + 4)).toUpperCase();
    if (name !== 'EXIF') continue;
    for (const start of [at + 6, at + 8]) {
      const order = String.fromCharCode(...file.subarray(start, start + 4));
      if (order !== 'II*\0' && order !== 'MM\0*') continue;
      try {
        return readBlock(file.subarray(start), order === 'II*\0');
      } catch {
        // An offset beyond the file's end: not valid metadata.
      }
    }
  }
  return undefined;
}

function readBlock(bytes: Uint8Array, littleEndian: boolean): Block {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  const entries: Entry[] = [];
  const position: FilePart[] = [];
  const unread = new Set(SUB_DIRECTORIES);
  let size = 8;

  const readDirectory = (start: number, directory: number) => {
    const count = view.getUint16(start, littleEndian);
    const end = start + 2 + count * 12 + 4;
    size = Math.max(size, end);
    if (directory === POSITION) position.push([start, end]);
    for (let at = start + 2; at < start + 2 + count * 12; at += 12) {
      const tag = view.getUint16(at, littleEndian);
      const valueSize =
        (VALUE_SIZES[view.getUint16(at + 2, littleEndian)] ?? 0) *
        view.getUint32(at + 4, littleEndian);
      const valueAt = valueSize > 4 ? view.getUint32(at + 8, littleEndian) : at + 8;
      size = Math.max(size, valueAt + valueSize);
      entries.push({ tag, directory, at, valueAt });
      if (directory === POSITION) position.push([valueAt, valueAt + valueSize]);
      if (unread.delete(tag)) readDirectory(view.getUint32(at + 8, littleEndian), tag);
    }
  };
  readDirectory(view.getUint32(4, littleEndian), 0);
  if (size > view.byteLength) throw new RangeError('Metadata cut short');
  return { view, littleEndian, entries, size, position };
}

/** Degrees, minutes and seconds are three fractions; the tag before them holds the hemisphere. */
function degrees({ view, littleEndian, entries }: Block, tag: number, negative: string): number {
  const find = (wanted: number) =>
    entries.find((entry) => entry.directory === POSITION && entry.tag === wanted)?.valueAt;
  const at = find(tag);
  const half = find(tag - 1);
  if (at === undefined || half === undefined) return Number.NaN;
  const part = (index: number) =>
    view.getUint32(at + index * 8, littleEndian) / view.getUint32(at + index * 8 + 4, littleEndian);
  const value = part(0) + part(1) / 60 + part(2) / 3600;
  return String.fromCharCode(view.getUint8(half)) === negative ? -value : value;
}
