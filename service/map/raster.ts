/*
 * Turns outlines, lines and discs into smooth-edged pixels and writes them as a PNG. Shapes end up
 * in edge, which adds signed changes of coverage to one shared buffer. The picture stays as it is
 * until paint sums up each row and blends a colour in; take uses up the same buffer but returns
 * the shares. A shape therefore belongs to whichever paint or take comes next.
 */
import { crc32, deflateSync } from 'node:zlib';

export type Color = readonly [red: number, green: number, blue: number];
/** x, y, x, y … in pixels. */
export type Path = readonly number[];

/**
 * Expects one sign and exactly six hex digits: '#cbe3b3' gives 203, 227 and 179.
 */
export const colorOf = (hex: string): Color => {
  const value = Number.parseInt(hex.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
};

/**
 * Draws smooth outlines into a square picture. Outlines are gathered first, as the share of each
 * pixel that they cover, and painted then: what overlaps within one colour shows no seam.
 */
export function createRaster(size: number) {
  const pixels = new Uint8ClampedArray(size * size * 3);
  // Holds how much the coverage changes from one pixel to the next, not the coverage itself. An
  // edge clamped to the right border writes to columns size and size + 1, hence two spare columns
  // per row.
  const gathered = new Float32Array(size * (size + 2));
  const width = size + 2;
  // The rows touched since the last spend; size and 0 mean none.
  let [top, bottom] = [size, 0];

  const edge = (x0: number, y0: number, x1: number, y1: number): void => {
    // A level edge changes no coverage, and slope would divide by zero. Upward edges count
    // negative, so that the two sides of a shape cancel out to the right of it.
    if (y0 === y1) return;
    if (y0 > y1) slope(x1, y1, x0, y0, -1);
    else slope(x0, y0, x1, y1, 1);
  };
  /** Adds an edge that goes down; each row gets what lies to the right of it. */
  const slope = (x0: number, y0: number, x1: number, y1: number, sign: number): void => {
    const first = Math.max(0, Math.floor(y0));
    const last = Math.min(size, Math.ceil(y1));
    // Edges beyond the right border affect no pixel. Those beyond the left one must stay: clamped
    // to column 0, they still cover the row.
    if (first >= last || (x0 >= size && x1 >= size)) return;
    if (first < top) top = first;
    if (last > bottom) bottom = last;
    const lean = (x1 - x0) / (y1 - y0);
    for (let row = first; row < last; row += 1) {
      const from = Math.max(row, y0);
      const to = Math.min(row + 1, y1);
      const share = (to - from) * sign;
      const one = Math.min(size, Math.max(0, x0 + (from - y0) * lean));
      const other = Math.min(size, Math.max(0, x0 + (to - y0) * lean));
      const left = Math.min(one, other);
      const right = Math.max(one, other);
      const column = Math.floor(left);
      const end = Math.ceil(right);
      const start = row * width + column;
      // Within one pixel the mean position is enough: a full-height edge at 3.25 adds 0.75 to
      // column 3 and 0.25 to column 4, so the running sum reaches 1.
      if (end <= column + 1) {
        const middle = (left + right) / 2 - column;
        gathered[start] = (gathered[start] ?? 0) + share * (1 - middle);
        gathered[start + 1] = (gathered[start + 1] ?? 0) + share * middle;
        continue;
      }
      // The edge crosses several pixels of this row.
      let before = 0;
      // An edge from 0.5 to 2.5 covers 0.0625, 0.5, 0.9375 and then 1 of the pixels 0 to 3; only
      // the increases are stored.
      for (let place = column; place <= end; place += 1) {
        const reach = Math.min(place + 1, right);
        const covered =
          place >= end
            ? 1
            : ((reach - left) ** 2 / 2 +
                Math.max(0, place + 1 - right) * (right - left) -
                Math.max(0, place - left) ** 2 / 2) /
              (right - left);
        const index = row * width + place;
        gathered[index] = (gathered[index] ?? 0) + share * (covered - before);
        before = covered;
      }
    }
  };

  const outline = (path: Path): void => {
    // Starting from the last point closes the outline.
    let x = path[path.length - 2] ?? 0;
    let y = path[path.length - 1] ?? 0;
    for (let index = 0; index < path.length; index += 2) {
      const nextX = path[index] as number;
      const nextY = path[index + 1] as number;
      edge(x, y, nextX, nextY);
      x = nextX;
      y = nextY;
    }
  };

  /** A line of some width, with round corners. */
  const line = (path: Path, thickness: number, isClosed = false): void => {
    const half = thickness / 2;
    const length = path.length / 2;
    for (let index = 0; index < length - (isClosed ? 0 : 1); index += 1) {
      const next = (index + 1) % length;
      const x0 = path[index * 2] as number;
      const y0 = path[index * 2 + 1] as number;
      const x1 = path[next * 2] as number;
      const y1 = path[next * 2 + 1] as number;
      const isFar =
        Math.max(x0, x1) < -half ||
        Math.min(x0, x1) > size + half ||
        Math.max(y0, y1) < -half ||
        Math.min(y0, y1) > size + half;
      const long = Math.hypot(x1 - x0, y1 - y0);
      if (isFar || long === 0) continue;
      // The offset is at right angles to the segment. Whatever its direction, the four edges turn
      // the same way as those of disc, so overlapping pieces add up instead of cancelling out.
      const across = ((y1 - y0) / long) * half;
      const down = ((x0 - x1) / long) * half;
      edge(x0 + across, y0 + down, x1 + across, y1 + down);
      edge(x1 + across, y1 + down, x1 - across, y1 - down);
      edge(x1 - across, y1 - down, x0 - across, y0 - down);
      edge(x0 - across, y0 - down, x0 + across, y0 + down);
      if (thickness > 2.5) disc(x1, y1, half);
    }
  };

  const disc = (x: number, y: number, radius: number): void => {
    // A radius of 1.3 gives 8 corners; from 18 on it stays at 24.
    const corners = Math.min(24, 6 + Math.ceil(radius));
    const path: number[] = [];
    for (let index = 0; index < corners; index += 1) {
      const angle = (index / corners) * 2 * Math.PI;
      path.push(x + radius * Math.cos(angle), y + radius * Math.sin(angle));
    }
    outline(path);
  };

  /** Calls back for every pixel that is covered, and forgets the outlines. */
  const spend = (use: (pixel: number, share: number) => void): void => {
    for (let row = top; row < bottom; row += 1) {
      let sum = 0;
      for (let column = 0; column < size; column += 1) {
        const index = row * width + column;
        sum += gathered[index] as number;
        // The sign depends only on the turning direction, so it is dropped. Overlaps that sum to 2
        // are capped at 1, while an inner outline turning the other way leaves a hole.
        const share = Math.min(1, Math.abs(sum));
        if (share > 0.004) use(row * size + column, share);
      }
    }
    // Clears just the touched rows, which must happen before the range is reset.
    gathered.fill(0, top * width, bottom * width);
    [top, bottom] = [size, 0];
  };

  const tint = (index: number, value: number, share: number): void => {
    const before = pixels[index] as number;
    pixels[index] = before + (value - before) * share;
  };
  const blend = (pixel: number, [red, green, blue]: Color, share: number): void => {
    tint(pixel * 3, red, share);
    tint(pixel * 3 + 1, green, share);
    tint(pixel * 3 + 2, blue, share);
  };

  return {
    size,
    /** Red, green and blue of each. */
    pixels,
    outline,
    line,
    disc,
    blend,
    /** What was gathered, as the share of each pixel. */
    take: () => {
      const shares = new Float32Array(size * size);
      spend((pixel, share) => {
        shares[pixel] = share;
      });
      return shares;
    },
    /** Paints whatever was gathered. */
    paint: (color: Color, opacity = 1) => {
      spend((pixel, share) => blend(pixel, color, share * opacity));
    },
    png: () => encode(pixels, size),
  };
}
export type Raster = ReturnType<typeof createRaster>;

function encode(pixels: Uint8ClampedArray, size: number): Buffer {
  // Each row tells how it differs from the one above (filter 2).
  const row = size * 3;
  const data = Buffer.alloc((row + 1) * size);
  for (let y = 0; y < size; y += 1) {
    const start = y * (row + 1);
    data[start] = 2;
    for (let x = 0; x < row; x += 1) {
      const above = y ? (pixels[(y - 1) * row + x] as number) : 0;
      // Differences wrap around at 256: 10 below 250 is stored as 16, and a reader gets 250 + 16 -
      // 256 = 10.
      data[start + 1 + x] = (pixels[y * row + x] as number) - above;
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(size, 0);
  header.writeUInt32BE(size, 4);
  header.set([8, 2, 0, 0, 0], 8);
  const chunk = (name: string, content: Buffer) => {
    const named = Buffer.concat([Buffer.from(name, 'latin1'), content]);
    // The length counts the content alone, but the checksum also covers the name.
    const ends = Buffer.alloc(8);
    ends.writeUInt32BE(content.length, 0);
    ends.writeUInt32BE(crc32(named), 4);
    return [ends.subarray(0, 4), named, ends.subarray(4)];
  };
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    ...chunk('IHDR', header),
    ...chunk('IDAT', deflateSync(data, { level: 4 })),
    ...chunk('IEND', Buffer.alloc(0)),
  ]);
}
