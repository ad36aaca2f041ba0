/**
 * Drawings for empty places, on a grid of 100, in the hand of the icons. Each part is filled with
 * a tint or a darker shade, glows, or is drawn in ink; later parts lie on earlier ones.
 */
export type DrawingPart = { tint?: string; shade?: string; glow?: string; ink?: string };

export const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;

const ground = 'M10 82H90';

const drawings = {
  // Nothing here yet: things to buy, sell or keep.
  tent: [
    { glow: circle(76, 24, 7) },
    { tint: 'M50 28L18 82H82z', ink: `M50 28L18 82H82zM50 28L46 21M50 28L54 21${ground}` },
    { ink: 'M50 50L36 82M50 50L64 82' },
  ],
  backpack: [
    {
      tint: 'M28 46a22 22 0 0 1 44 0V78a6 6 0 0 1-6 6H34a6 6 0 0 1-6-6z',
      ink: 'M28 46a22 22 0 0 1 44 0V78a6 6 0 0 1-6 6H34a6 6 0 0 1-6-6zM41 25V21a9 9 0 0 1 18 0v4M28 56h-5a3 3 0 0 0-3 3v14a3 3 0 0 0 3 3h5M72 56h5a3 3 0 0 1 3 3v14a3 3 0 0 1-3 3h-5M41 44H59',
    },
    { ink: 'M38 84V64H62V84' },
    { glow: 'M46 64h8v7h-8z' },
  ],
  // Posts, records, albums.
  mountains: [
    { glow: circle(72, 28, 8) },
    { tint: 'M10 82L38 34 54 62 64 48 90 82z', ink: 'M10 82L38 34 54 62 64 48 90 82z' },
    { ink: 'M30 48l5 5 4-4 6 5' },
  ],
  summit: [
    { tint: 'M12 84L50 38 88 84z', ink: 'M12 84L50 38 88 84zM50 38V14M36 56l7 6 7-6 7 6 7-6' },
    { glow: 'M50 14h20l-6 6.5 6 6.5H50z' },
  ],
  // Crews, members, followers.
  campfire: [
    { glow: 'M51 22c2 12 17 18 17 34a18 18 0 0 1-36 0c0-8 4-13 8-16 1 5 3 8 6 9 1-9 0-18 5-27z' },
    { ink: 'M24 84L76 72M24 72L76 84M14 64l5 4M86 64l-5 4' },
  ],
  // Rooms to talk in.
  balloons: [
    {
      glow: 'M48 40H82a7 7 0 0 1 7 7V69a7 7 0 0 1-7 7H80V86L68 76H48a7 7 0 0 1-7-7V47a7 7 0 0 1 7-7z',
    },
    {
      tint: 'M19 18H63a7 7 0 0 1 7 7V50a7 7 0 0 1-7 7H36L24 68V57H19a7 7 0 0 1-7-7V25a7 7 0 0 1 7-7z',
      ink: 'M19 18H63a7 7 0 0 1 7 7V50a7 7 0 0 1-7 7H36L24 68V57H19a7 7 0 0 1-7-7V25a7 7 0 0 1 7-7z',
    },
    { ink: 'M25 32H57M25 43H45' },
  ],
  // What was said: pinned messages and comments.
  mug: [
    {
      tint: 'M24 44H68V76a8 8 0 0 1-8 8H32a8 8 0 0 1-8-8z',
      ink: 'M24 44H68V76a8 8 0 0 1-8 8H32a8 8 0 0 1-8-8zM68 52h7a6 6 0 0 1 6 6v8a6 6 0 0 1-6 6h-7M20 44H72',
    },
    { glow: 'M24 56H68V60H24z' },
    { ink: 'M38 34c-4-5 4-8 0-14M52 34c-4-5 4-8 0-14' },
  ],
  // Notifications and keywords.
  lantern: [
    { ink: 'M36 42V30a14 14 0 0 1 28 0V42' },
    { tint: 'M34 42H66V74H34z', ink: 'M34 42H66V74H34zM41 42l3-8H56l3 8' },
    { tint: 'M30 74H70V82H30z', ink: 'M30 74H70V82H30z' },
    { glow: 'M50 49c1 5 7 7 7 13a7 7 0 0 1-14 0c0-6 6-8 7-13z' },
    { ink: 'M18 58h5M77 58h5M22 42l4 3M78 42l-4 3' },
  ],
  // A search without a result.
  compass: [
    { tint: circle(50, 54, 31), ink: `${circle(50, 54, 31)}M44 17a6 6 0 1 1 12 0V23H44z` },
    { ink: 'M50 29v4M50 75v4M25 54h4M71 54h4' },
    { glow: 'M62 42L53.5 57.5 46.5 50.5z' },
    { ink: 'M38 66L53.5 57.5 46.5 50.5z' },
  ],
  map: [
    {
      tint: 'M14 30l24-9 24 9 24-9V73l-24 9-24-9-24 9z',
      ink: 'M14 30l24-9 24 9 24-9V73l-24 9-24-9-24 9zM38 21V73M62 30V82',
    },
    { ink: 'M22 62l7-6M47 49l7-5' },
    { glow: 'M74 58c-6-6-9-10-9-15a9 9 0 0 1 18 0c0 5-3 9-9 15z' },
  ],
  // What can't be loaded now may come later.
  storm: [
    {
      tint: 'M30 60a16 16 0 0 1-1-32 22 22 0 0 1 42-3 17.5 17.5 0 0 1 1 35z',
      ink: 'M38 60H30a16 16 0 0 1-1-32 22 22 0 0 1 42-3 17.5 17.5 0 0 1 1 35H66',
    },
    { glow: 'M54 46L40 67h9l-4 19 17-24H52z' },
    { ink: 'M30 70l-4 8M73 70l-4 8' },
  ],
  // A page that is gone.
  signpost: [
    { ink: `M48 14V82M52 14V82M48 14h4${ground}` },
    { tint: 'M24 24H66l9 8-9 8H24z', ink: 'M24 24H66l9 8-9 8H24zM33 32H55' },
    { glow: 'M76 47H36l-9 7.5 9 7.5H76z' },
  ],

  // In place of a picture that is missing.
  person: [
    // Two paths, since lists draw this one below each person's picture.
    {
      shade: `M14 84c0-18 16-27 36-27s36 9 36 27a6 6 0 0 1-6 6H20a6 6 0 0 1-6-6z${circle(50, 38, 17)}`,
      glow: `M68 31a18 17.5 0 0 0-36 0v1.5a2 2 0 0 0 2 2h32a2 2 0 0 0 2-2z${circle(50, 12.5, 4.5)}`,
    },
  ],
  product: [
    {
      tint: 'M50 26L18 80H82z',
      ink: 'M50 26L18 80H82zM50 26L46 19M50 26L54 19M50 48L37 80M50 48L63 80',
    },
  ],
  crew: [
    { tint: 'M34 22H76l-10 13 10 13H34z', ink: 'M34 84V18M34 22H76l-10 13 10 13H34M24 84H44' },
  ],
} satisfies Record<string, DrawingPart[]>;

export type DrawingName = keyof typeof drawings;
export const parts: Record<DrawingName, DrawingPart[]> = drawings;
export const drawingNames = Object.keys(drawings) as DrawingName[];
