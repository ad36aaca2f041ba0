/*
 * Turns letters into closed outlines and advance widths by reading a TrueType file directly. A
 * letter's code point leads to a glyph number, that to a place in the glyph table, and the points
 * found there are flattened into short straight lines. Everything is divided by the font's units
 * per em, so callers multiply by the letter size. The font is opened at the first request, and
 * each letter is kept once it is decoded.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const file = 'pretendard/dist/public/static/alternative/Pretendard-SemiBold.ttf';

/**
 * Each outline is a flat list of x and y in turn.
 */
type Glyph = { outlines: number[][]; advance: number };

/** Reads the outlines of a TrueType font's letters, in units of the letter size, y downwards. */
function openFont(path: string) {
  const data = readFileSync(path);
  const u16 = (at: number) => data.readUInt16BE(at);
  const i16 = (at: number) => data.readInt16BE(at);
  const u32 = (at: number) => data.readUInt32BE(at);
  const tables = new Map<string, number>();
  // The table directory starts at byte 12 with 16 bytes per table: the name comes first, the
  // table's offset 8 bytes later.
  for (let index = 0; index < u16(4); index += 1) {
    const entry = 12 + index * 16;
    tables.set(data.toString('latin1', entry, entry + 4), u32(entry + 8));
  }
  const table = (name: string) => tables.get(name) ?? 0;
  const unit = u16(table('head') + 18);
  const isLong = i16(table('head') + 50) === 1;
  const widths = u16(table('hhea') + 34);
  const ranges = readRanges(table('cmap'));

  function readRanges(cmap: number) {
    for (let index = 0; index < u16(cmap + 2); index += 1) {
      const at = cmap + u32(cmap + 8 + index * 8);
      // Only a format 12 subtable is read, whose groups map a run of code points to a run of
      // glyphs. Without one the list is empty, and each letter falls back to glyph 0.
      if (u16(at) !== 12) continue;
      return Array.from({ length: u32(at + 12) }, (_, place) => {
        const group = at + 16 + place * 12;
        return { first: u32(group), last: u32(group + 4), glyph: u32(group + 8) };
      });
    }
    return [];
  }

  // Short offsets are stored halved, hence the doubling.
  const offset = (glyph: number) =>
    table('glyf') + (isLong ? u32(table('loca') + glyph * 4) : 2 * u16(table('loca') + glyph * 2));

  function outlinesOf(glyph: number): number[][] {
    const at = offset(glyph);
    // Equal offsets mean a glyph without a shape, such as a space; reading on would decode the
    // next glyph's data.
    if (at === offset(glyph + 1)) return [];
    // A negative outline count marks a composite glyph, whose parts follow the 10-byte header.
    return i16(at) < 0 ? partsOf(at + 10) : simple(at);
  }

  /** A letter put together from others, as most Korean ones are. */
  function partsOf(start: number): number[][] {
    const found: number[][] = [];
    let at = start;
    for (;;) {
      const flags = u16(at);
      const isWide = flags & 1;
      const x = isWide ? i16(at + 4) : data.readInt8(at + 4);
      const y = isWide ? i16(at + 6) : data.readInt8(at + 5);
      for (const outline of outlinesOf(u16(at + 2))) {
        // The part's outlines are already scaled and flipped, so its shift has to be scaled here
        // too, and y subtracted.
        found.push(outline.map((value, index) => value + (index % 2 ? -y : x) / unit));
      }
      at += 4 + (isWide ? 4 : 2) + (flags & 8 ? 2 : flags & 0x40 ? 4 : flags & 0x80 ? 8 : 0);
      // This flag announces another part.
      if (!(flags & 0x20)) return found;
    }
  }

  function simple(start: number): number[][] {
    // Each entry is the index of an outline's last point, so the final one gives the number of
    // points.
    const ends = Array.from({ length: i16(start) }, (_, index) => u16(start + 10 + index * 2));
    const count = (ends.at(-1) ?? -1) + 1;
    let at = start + 10 + ends.length * 2;
    // Skips the hinting instructions, which are preceded by their length.
    at += 2 + u16(at);
    const flags: number[] = [];
    while (flags.length < count) {
      const flag = data[at++] as number;
      // A flag with bit 8 set is followed by a count of further repetitions.
      const times = flag & 8 ? 1 + (data[at++] as number) : 1;
      for (let index = 0; index < times; index += 1) flags.push(flag);
    }
    // Coordinates are stored as differences from the previous point. A short one takes one byte,
    // with `same` as its sign; otherwise `same` means unchanged and takes no bytes.
    const read = (short: number, same: number) => {
      let value = 0;
      return flags.map((flag) => {
        if (flag & short) value += (flag & same ? 1 : -1) * (data[at++] as number);
        else if (!(flag & same)) {
          value += i16(at);
          at += 2;
        }
        return value / unit;
      });
    };
    // All x values precede the y values and both calls advance `at`, so this order matters.
    const xs = read(2, 16);
    const ys = read(4, 32);
    let first = 0;
    return ends.map((last) => {
      const points = [];
      for (let index = first; index <= last; index += 1) {
        const isOn = Boolean((flags[index] ?? 0) & 1);
        points.push({ x: xs[index] ?? 0, y: -(ys[index] ?? 0), isOn });
      }
      first = last + 1;
      return flatten(points);
    });
  }

  const glyphs = new Map<string, Glyph>();
  return (letter: string): Glyph => {
    const known = glyphs.get(letter);
    if (known) return known;
    const code = letter.codePointAt(0) ?? 0;
    const range = ranges.find(({ first, last }) => code >= first && code <= last);
    const index = range ? range.glyph + code - range.first : 0;
    // Glyphs past the last full entry share its advance.
    const advance = u16(table('hmtx') + Math.min(index, widths - 1) * 4) / unit;
    const glyph = { outlines: outlinesOf(index), advance };
    glyphs.set(letter, glyph);
    return glyph;
  };
}

type Point = { x: number; y: number; isOn: boolean };

/** Curves become short lines. */
function flatten(points: Point[]): number[] {
  const path: number[] = [];
  const between = (one: Point, other: Point) => ({
    x: (one.x + other.x) / 2,
    y: (one.y + other.y) / 2,
  });
  for (const [index, point] of points.entries()) {
    if (point.isOn) {
      path.push(point.x, point.y);
      continue;
    }
    const before = points.at(index - 1) as Point;
    const after = points[(index + 1) % points.length] as Point;
    // Between two control points in a row, TrueType implies a point on the curve halfway. The
    // neighbours wrap around, since outlines are closed.
    const from = before.isOn ? before : between(before, point);
    const to = after.isOn ? after : between(point, after);
    for (const part of [0.25, 0.5, 0.75, 1]) {
      const rest = 1 - part;
      path.push(
        rest * rest * from.x + 2 * rest * part * point.x + part * part * to.x,
        rest * rest * from.y + 2 * rest * part * point.y + part * part * to.y,
      );
    }
  }
  return path;
}

let letters: ReturnType<typeof openFont> | undefined;
export const glyphOf = (letter: string): Glyph => {
  letters ??= openFont(join(__dirname, '..', '..', 'node_modules', file));
  return letters(letter);
};

/** In units of the letter size. */
export const textWidth = (text: string): number =>
  [...text].reduce((sum, letter) => sum + glyphOf(letter).advance, 0);
