type Field = [tag: number, type: number, count: number, value: number | number[]];

/**
 * Exif metadata as a camera writes it: rotated by 90 degrees, taken in Seoul, with an old
 * thumbnail.
 */
export function cameraMetadata(littleEndian: boolean): Uint8Array {
  const view = new DataView(new ArrayBuffer(400));
  const directory = (at: number, fields: Field[], next: number) => {
    view.setUint16(at, fields.length, littleEndian);
    fields.forEach(([tag, type, count, value], index) => {
      const entry = at + 2 + index * 12;
      view.setUint16(entry, tag, littleEndian);
      view.setUint16(entry + 2, type, littleEndian);
      view.setUint32(entry + 4, count, littleEndian);
      if (type === 3) view.setUint16(entry + 8, Number(value), littleEndian);
      else if (type === 2) view.setUint8(entry + 8, Number(value));
      else view.setUint32(entry + 8, Number(value), littleEndian);
    });
    view.setUint32(at + 2 + fields.length * 12, next, littleEndian);
  };
  const fractions = (at: number, values: [number, number][]) =>
    values.flat().forEach((value, index) => {
      view.setUint32(at + index * 4, value, littleEndian);
    });

  view.setUint16(0, littleEndian ? 0x4949 : 0x4d4d);
  view.setUint16(2, 42, littleEndian);
  view.setUint32(4, 8, littleEndian);
  directory(
    8,
    [
      [0x0112, 3, 1, 6],
      [0x8825, 4, 1, 40],
    ],
    200,
  );
  directory(
    40,
    [
      [1, 2, 2, 0x4e],
      [2, 5, 3, 100],
      [3, 2, 2, 0x45],
      [4, 5, 3, 124],
    ],
    0,
  );
  fractions(100, [
    [37, 1],
    [32, 1],
    [990, 100],
  ]);
  fractions(124, [
    [127, 1],
    [0, 1],
    [36, 1],
  ]);
  directory(
    200,
    [
      [0x0201, 4, 1, 230],
      [0x0202, 4, 1, 100],
    ],
    0,
  );
  return new Uint8Array(view.buffer);
}
