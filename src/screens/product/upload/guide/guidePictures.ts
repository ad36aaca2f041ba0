import { circle, type DrawingPart } from '@/assets/drawings';

// Illustrations of good and bad offers, all with the same tent, on a grid of 100. Shapes beyond the
// edge are cropped, as in a photo.

type Picture = readonly DrawingPart[];

/** Front view: `x` is the middle, `y` the ground, `size` the height. */
function tent(x: number, y: number, size: number): DrawingPart {
  const half = size * 0.72;
  const outline = `M${x} ${y - size}L${x - half} ${y}H${x + half}z`;
  const poles = `M${x} ${y - size}l${-size / 12} ${-size / 8}M${x} ${y - size}l${size / 12} ${-size / 8}`;
  const door = `M${x} ${y - size * 0.6}L${x - half * 0.4} ${y}M${x} ${y - size * 0.6}L${x + half * 0.4} ${y}`;
  return { tint: outline, ink: `${outline}${poles}${door}` };
}

const box = (x: number, y: number, width: number, height: number, r = 3) =>
  `M${x + r} ${y}h${width - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${height - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - width}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - height}a${r} ${r} 0 0 1 ${r} ${-r}z`;

const rays = 'M78 10v-5M78 38v5M64 24h-5M92 24h5M68 14l-4-4M88 14l4-4M68 34l-4 4M88 34l4 4';
const browser = `${box(10, 12, 80, 64)}M10 28H90M18 20h.1M25 20h.1M32 20h.1`;

export const guidePictures: Record<string, Picture> = {
  // The selected photo becomes the cover.
  '1-1': [
    { ink: box(12, 8, 76, 44) },
    tent(50, 46, 28),
    { glow: box(12, 58, 22, 20), ink: box(12, 58, 22, 20) },
    { ink: 'M17 68l4 4 8-9' },
    { ink: `${box(39, 58, 22, 20)}${box(66, 58, 22, 20)}` },
  ],
  // A photo of one's own.
  '1-2': [
    { ink: box(27, 8, 46, 84, 7) },
    tent(50, 58, 26),
    { ink: 'M27 68H73M45 14h10' },
    { glow: circle(50, 80, 6), ink: circle(50, 80, 6) },
  ],
  // The whole product, from several sides.
  '1-3': [
    { glow: 'M6 18V6H18V9H9V18zM94 18V6H82V9H91V18zM6 66V78H18V75H9V66zM94 66V78H82V75H91V66z' },
    tent(30, 62, 30),
    { tint: 'M62 32H84L90 62H56z', ink: 'M62 32H84L90 62H56zM73 32V62M62 32l-2-5M84 32l2-5' },
    { ink: 'M10 62H94' },
  ],
  // A tidy background and enough light.
  '1-4': [{ glow: circle(78, 24, 9), ink: rays }, tent(44, 78, 46), { ink: 'M8 78H92' }],

  // Damage.
  '2-1': [
    tent(42, 80, 58),
    { glow: circle(62, 56, 17), ink: `${circle(62, 56, 17)}M74 68L88 83` },
    { ink: 'M57 46l6 6-5 4 8 5-4 6' },
  ],
  // All accessories.
  '2-2': [
    tent(30, 50, 30),
    {
      glow: 'M62 28q12-6 24 0v24q-12 5-24 0z',
      ink: 'M62 28q12-6 24 0v24q-12 5-24 0zM68 26l6-9 6 9',
    },
    { ink: 'M14 66H56M14 73H56M14 80H56M35 64v4M35 71v4M35 78v4' },
    { ink: 'M66 64v20M66 64h4M76 64v20M76 64h4M86 64v20M86 64h4' },
  ],
  // Model and weight.
  '2-3': [
    {
      tint: 'M12 24l10-12H78V46H22L12 34z',
      ink: `M12 24l10-12H78V46H22L12 34z${circle(23, 29, 3)}`,
    },
    { ink: 'M34 23H68M34 34H56' },
    { tint: 'M26 86l6-28H68l6 28z', ink: 'M26 86l6-28H68l6 28zM26 58H74' },
    { glow: circle(50, 72, 9), ink: `${circle(50, 72, 9)}M50 72l4-5` },
  ],
  // Date of purchase.
  '2-4': [
    { tint: box(16, 20, 68, 64, 5), ink: `${box(16, 20, 68, 64, 5)}M16 38H84M34 13v12M66 13v12` },
    { glow: box(28, 47, 12, 11, 2) },
    { ink: 'M49 52h3M65 52h3M32 70h3M49 70h3M65 70h3' },
    { ink: 'M28 63H66l-5-4' },
  ],

  // A video of the product in use.
  '3-1': [
    { ink: `${box(10, 20, 80, 52, 5)}M18 82H82` },
    tent(50, 66, 36),
    { glow: circle(50, 46, 13), ink: `${circle(50, 46, 13)}M46 39v14l11-7z` },
    { shade: circle(40, 82, 4) },
  ],
  // A link to details.
  '3-2': [
    { tint: browser, ink: browser },
    { ink: 'M20 40H50M20 49H44M20 58H48' },
    {
      glow: circle(70, 52, 14),
      ink: 'M67 55l6-6M69 46l3-3a4.5 4.5 0 0 1 6.5 6.5l-3 3M71 58l-3 3a4.5 4.5 0 0 1-6.5-6.5l3-3',
    },
  ],
  // The receipt.
  '3-3': [
    {
      tint: 'M26 10H74V88l-8-6-8 6-8-6-8 6-8-6-8 6z',
      ink: 'M26 10H74V88l-8-6-8 6-8-6-8 6-8-6-8 6zM36 46H64M36 56H64M36 66H52',
    },
    { glow: circle(50, 27, 10), ink: 'M43 23l3 9 4-9 4 9 3-9M42 27H58' },
  ],

  // Partly out of the picture.
  '4-1': [{ ink: 'M0 78H100' }, tent(96, 78, 58)],
  // A picture from the internet.
  '4-2': [
    { tint: browser, ink: browser },
    tent(40, 68, 28),
    { glow: circle(70, 60, 14), ink: `${circle(70, 60, 14)}M70 52v16M63 61l7 7 7-7` },
  ],
  // Blurred and dark.
  '4-3': [
    { shade: 'M0 0H100V100H0z' },
    { ink: 'M44 30L12 78H76zM50 32L18 80H82zM56 30L24 78H88zM50 36L20 82H80z' },
    { ink: 'M0 78H100M0 82H100' },
  ],
  // Too far away.
  '4-4': [
    { glow: circle(76, 20, 6) },
    { tint: 'M0 72L26 34 44 56 62 28 100 72z', ink: 'M0 72L26 34 44 56 62 28 100 72' },
    { ink: 'M0 72H100M12 84h6M70 88h8M88 80h5' },
    tent(46, 82, 6),
  ],
};
