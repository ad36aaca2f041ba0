/** For a JPEG, a PNG and a WebP, by their first two bytes: the byte with which their headers begin. */
const marks = new Map([
  [0xffd8, 0xff],
  [0x8950, 0x49],
  [0x5249, 0x56],
]);
/** Cameras fill photos up with 280,000 of them. A file full of them would block the app. */
const MAX_MARKS = 300_000;
/** In bytes, before a GIF's first frame. */
const MAX_START = 1_000_000;

/**
 * The pixels of the largest picture in a JPEG, PNG, WebP or GIF, otherwise 0. A file can contain several,
 * and not only the first is decoded: Android adds one for bright screens, of any size.
 */
export function pixelCount(file: Uint8Array): number {
  let pixels = 0;
  try {
    const view = viewOf(file);
    const format = view.getUint16(0);
    if (format === 0x4749) return pixelsOfGif(viewOf(file.subarray(0, MAX_START)));
    const mark = marks.get(format);
    if (mark === undefined) return 0;
    let count = 0;
    for (let at = file.indexOf(mark); at >= 0; at = file.indexOf(mark, at + 1)) {
      count += 1;
      if (count > MAX_MARKS) return 0;
      pixels = Math.max(pixels, pixelsAt(view, at));
    }
  } catch {
    // The file's end.
  }
  return pixels;
}

const viewOf = (file: Uint8Array) => new DataView(file.buffer, file.byteOffset, file.length);

function pixelsAt(view: DataView, at: number): number {
  const header = view.getUint32(at);
  const read = (offset: number) => view.getUint32(at + offset, true);
  switch (header) {
    case 0x49484452: // "IHDR" of a PNG. Photos contain it by chance, too, but not these zeros.
      return view.getUint16(at + 14) === 0 ? view.getUint32(at + 4) * view.getUint32(at + 8) : 0;
    case 0x56503820: // "VP8 ", "VP8L" and "VP8X" of a WebP
      return (read(14) & 0x3fff) * ((read(14) >> 16) & 0x3fff);
    case 0x5650384c:
      return ((read(9) & 0x3fff) + 1) * (((read(9) >> 14) & 0x3fff) + 1);
    case 0x56503858:
      return ((read(12) & 0xffffff) + 1) * ((read(14) >>> 8) + 1);
  }
  // The length of a JPEG's frame depends on its number of colours.
  const isFrame = header >>> 20 === 0xffc && (header & 0xffff) === 8 + 3 * view.getUint8(at + 9);
  return isFrame ? view.getUint16(at + 5) * view.getUint16(at + 7) : 0;
}

/** Of the first frame, which can be larger than the size at the start. */
function pixelsOfGif(view: DataView): number {
  const read = (at: number) => view.getUint16(at, true);
  const flags = view.getUint8(10);
  let at = 13 + (flags & 0x80 ? 6 << (flags & 7) : 0);
  while (view.getUint8(at) === 0x21) {
    const isControl = view.getUint8(at + 1) === 0xf9;
    at += 2;
    // Decoders don't agree on where parts end that are too short.
    if (isControl && view.getUint8(at) !== 4) return 0;
    for (let length = view.getUint8(at); length > 0; length = view.getUint8(at)) {
      if (length < 3) return 0;
      at += 1 + length;
    }
    at += 1;
  }
  if (view.getUint8(at) !== 0x2c) return 0;
  return (
    Math.max(read(6), read(at + 1) + read(at + 5)) * Math.max(read(8), read(at + 3) + read(at + 7))
  );
}
