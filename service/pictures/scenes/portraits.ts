/*
 * Paints profile pictures: mostly people, sometimes a cat or a dog, otherwise a landscape. People
 * and pets begin with a backdrop in the pixels of the picture, then open a group whose origin is
 * the middle of the face, so that the fixed paths fit pictures of different widths. Inside it the
 * parts are added from back to front, and the order of the calls is what hides the seams between
 * them. The group is closed at the end.
 */
import { mix, shade } from '../color';
import { landscapes } from './landscapes';
import { hours, paintRidge, paintSky, paintTrees, paintWater, type Stage } from './stage';

const skins = ['#f6d2b5', '#eec09b', '#e2ac84', '#f9dcc4', '#d29a72'];
const hairs = ['#241d1c', '#36271f', '#543a2b', '#1b1b22', '#7a5236', '#8f8a86'];
const coats = [
  '#e2603a',
  '#2f7d6b',
  '#3f6ea6',
  '#e0a53a',
  '#7a5a94',
  '#c8485a',
  '#55616e',
  '#8aa04a',
  '#e8e0cf',
];
const walls = ['#f2d9c4', '#cfe0dc', '#d9dcec', '#f3e3b9', '#e9cfd0', '#d3e2c4'];

/** Hair behind the head and over the forehead, around a face of 100 by 120. */
const cuts: { back?: string; front: string }[] = [
  {
    front:
      'M-100 -8C-112 -130 -40 -158 14 -150C80 -146 114 -90 100 -4C92 -40 84 -62 62 -84C20 -62 -40 -66 -66 -74C-86 -56 -94 -34 -100 -8z',
  },
  {
    front:
      'M-100 0C-114 -120 -50 -154 4 -152C70 -152 112 -100 100 0C94 -44 80 -66 70 -76C40 -96 -30 -92 -70 -70C-84 -50 -94 -30 -100 0z',
  },
  {
    back: 'M-112 -20C-120 -140 -50 -164 0 -162C60 -162 122 -130 112 -20C114 60 122 110 108 158C60 176 -60 176 -108 158C-122 110 -114 60 -112 -20z',
    front:
      'M-100 6C-108 -110 -50 -150 0 -150C60 -150 108 -110 100 6C92 -40 76 -70 30 -100C4 -64 -66 -50 -100 6z',
  },
  {
    back: 'M-110 -20C-118 -136 -50 -160 0 -160C56 -160 118 -130 110 -20C114 30 112 66 96 92C50 110 -50 110 -96 92C-112 66 -114 30 -110 -20z',
    front:
      'M-102 10C-110 -110 -50 -152 0 -152C60 -152 110 -110 102 10C96 -20 90 -40 84 -56C30 -40 -40 -40 -84 -56C-92 -36 -98 -14 -102 10z',
  },
  {
    back: 'M62 -124C110 -170 160 -130 140 -70C136 -10 150 40 120 82C104 30 110 -40 84 -70z',
    front:
      'M-98 -6C-108 -116 -50 -152 0 -152C60 -152 106 -116 98 -6C90 -50 66 -84 10 -94C-44 -86 -86 -60 -98 -6z',
  },
  {
    back: 'M-30 -140C-46 -206 46 -206 30 -140z',
    front:
      'M-98 -6C-108 -112 -50 -150 0 -150C56 -150 106 -112 98 -6C88 -54 60 -88 0 -96C-60 -88 -88 -54 -98 -6z',
  },
  {
    front:
      'M-100 -4C-118 -70 -96 -130 -60 -132C-40 -166 10 -168 30 -146C70 -160 108 -120 104 -80C112 -50 106 -20 100 -4C92 -30 84 -50 70 -62C40 -84 20 -62 -6 -78C-30 -60 -60 -70 -76 -52C-90 -36 -96 -20 -100 -4z',
  },
];

/**
 * The colours are chosen once per person and handed on, so that a cap or a beanie matches the
 * coat.
 */
type Face = { skin: string; hair: string; coat: string };

/**
 * What a person wears on the head or over the eyes, in the units of the face. `human` picks from
 * the keys, so a new entry takes part at once; two of the seven draw nothing and leave the head
 * bare.
 */
const wears: Record<string, (stage: Stage, face: Face) => void> = {
  none: () => undefined,
  plain: () => undefined,
  // `fill` and its siblings can be taken out of the stage like this because they are closures and
  // don't use `this`.
  cap: ({ fill }, { coat }) => {
    const color = mix(coat, '#22262c', 0.35);
    fill(
      'M-104 -40C-112 -140 -50 -168 0 -168C56 -168 112 -140 104 -40C40 -66 -40 -66 -104 -40z',
      color,
    );
    // The peak reaches further on the right, to 118, than on the left, to -96, so the cap points
    // to the right.
    fill(
      'M-96 -48C-50 -84 60 -84 118 -46C140 -30 128 -16 104 -22C50 -44 -40 -44 -96 -34z',
      shade(color, 0.75),
    );
    fill('M-20 -116h40v22h-40z', '#f4f0e6', 0.9);
  },
  beanie: ({ fill, line, disc }, { coat }) => {
    const color = mix(coat, '#f4ead0', 0.25);
    // The bobble comes first: it spans -208 to -156, and the cap, whose top is at -178, covers its
    // lower part.
    disc(0, -182, 26, shade(color, 1.2));
    fill('M-106 -46C-112 -150 -56 -178 0 -178C60 -178 112 -150 106 -46z', color);
    line('M-100 -58H100', shade(color, 0.78), 40);
    line('M-80 -70v24M-50 -72v28M-20 -72v28M10 -72v28M40 -72v28M70 -70v24', shade(color, 0.66), 5);
  },
  helmet: ({ fill, line }, { coat }) => {
    fill(
      'M-114 -34C-122 -150 -60 -176 0 -176C66 -176 122 -150 114 -34C60 -58 -60 -58 -114 -34z',
      coat,
    );
    fill(
      'M-60 -150L-40 -72h-24L-84 -130zM-14 -162h28l6 90h-40zM60 -150L40 -72h24L84 -130z',
      '#1f2329',
      0.6,
    );
    // The straps run down from the sides of the helmet to the chin.
    line('M-102 -30L-56 104M102 -30L56 104', '#2c3036', 8);
  },
  glasses: ({ line }) => {
    // Each lens is made of two half arcs, since an SVG arc that ends where it starts draws
    // nothing. The lenses are centred at -42 and 42, around the eyes at -40 and 40.
    line(
      'M-74 -8a32 30 0 1 0 64 0a32 30 0 1 0 -64 0M10 -8a32 30 0 1 0 64 0a32 30 0 1 0 -64 0M-10 -12q10 -8 20 0M-74 -14L-98 -20M74 -14L98 -20',
      '#33302e',
      7,
    );
  },
  shades: ({ fill, line }) => {
    fill('M-82 -32H-8L-14 8Q-40 30 -70 8zM8 -32H82L70 8Q40 30 14 8z', '#2a3244');
    fill('M-70 -26h30L-62 4zM20 -26h30L28 4z', '#ffffff', 0.25);
    line('M-10 -28H10M-82 -28L-100 -20M82 -28L100 -20', '#20242c', 9);
  },
};

/** The background of a portrait: a wall, or blurred nature. */
function backdrop(stage: Stage): void {
  const { random } = stage;
  if (random.chance(0.45)) {
    const wall = random.one(walls);
    // The wall runs from lighter at the top to darker at the bottom over the whole height.
    stage.band(
      0,
      1,
      stage.fade([
        [0, shade(wall, 1.3)],
        [1, shade(wall, 0.9)],
      ]),
    );
    return;
  }
  // Night and mist are left out of the choice.
  const hour = random.one([hours.day, hours.dawn, hours.dusk, hours.winter]);
  // `paintSky` covers the whole picture, so it has to come before the ridge, the trees or the
  // water.
  paintSky(stage, hour, random.whole(10, 90) / 100, 0.2, 0.7);
  if (random.chance(0.5))
    paintRidge(stage, 0.66, 0.3, mix('#6f8f86', hour.haze, 0.35), { foot: hour.haze });
  // Mixing a quarter of the haze into the greens makes the trees look distant behind the person.
  if (random.chance(0.6))
    paintTrees(
      stage,
      0.84,
      0.36,
      7,
      ['#6f9a5b', '#88ae6c', '#5f8a50'].map((color) => mix(color, hour.haze, 0.25)),
    );
  else paintWater(stage, 0.66, hour, 0.5);
}

function human(stage: Stage): void {
  const { random, fill, line, disc, glow } = stage;
  // This must stay before the group is opened, as the backdrop works in pixels and would otherwise
  // be moved, turned and scaled too.
  backdrop(stage);
  const face = { skin: random.one(skins), hair: random.one(hairs), coat: random.one(coats) };
  const { skin, hair, coat } = face;
  const cut = random.one(cuts);
  const wear = random.one(Object.keys(wears));
  // 460 units fill the width at 100 percent. In a picture 920 wide the scale lies between 1.84 and
  // 2.16.
  const size = (stage.width / 460) * (random.whole(92, 108) / 100);
  // The shift of up to 40 is in pixels, since it applies before the scale. The turn is around the
  // middle of the face.
  stage.add(
    `<g transform="translate(${stage.x(0.5) + random.whole(-40, 40)} ${stage.y(0.46)}) rotate(${random.whole(-5, 5)}) scale(${size.toFixed(2)})">`,
  );
  // Hair at the back lies under the coat, the neck and the head. With a helmet it is skipped, so
  // no bun or ponytail sticks out.
  if (cut.back && wear !== 'helmet') fill(cut.back, shade(hair, 0.85));
  // Shoulders, collar and zip.
  fill('M-220 400C-220 230 -130 190 -44 168H44C130 190 220 230 220 400z', coat);
  fill('M60 176C140 200 220 240 220 400H120C130 300 110 220 60 176z', '#141a30', 0.14);
  // The neck begins at 60, well above the chin at 118; the head covers the overlap, and the collar
  // covers the lower end.
  fill('M-44 60H44V170Q0 214 -44 170z', shade(skin, 0.86));
  fill('M-66 150C-40 196 40 196 66 150L84 190C40 240 -40 240 -84 190z', shade(coat, 0.78));
  if (random.chance(0.7)) line('M0 222V400', shade(coat, 0.6), 7);
  else fill('M-90 250h56v10h-56z', '#ffffff', 0.7);
  // The head, lit from the left.
  disc(-100, 4, 20, shade(skin, 0.92));
  // The ears are painted before the face, which hides their inner halves.
  disc(100, 4, 20, shade(skin, 0.84));
  fill(
    'M-100 -20C-104 -120 -50 -142 0 -142C50 -142 104 -120 100 -20C100 60 54 118 0 118C-54 118 -100 60 -100 -20z',
    skin,
  );
  // The shadow's outer edge repeats the curve of the face, so it doesn't spill over the cheek.
  fill(
    'M36 -138C88 -124 102 -90 100 -20C100 60 54 118 0 118C50 96 78 40 74 -20C72 -70 64 -110 36 -138z',
    '#7a3d2a',
    0.13,
  );
  glow(-54, 42, 36, '#ee7b66', 0.42);
  glow(54, 42, 36, '#ee7b66', 0.42);
  const isHappy = random.chance(0.35);
  const eye = '#2b211f';
  // Happy eyes are closed arches; the others are ovals with a small white glint towards the upper
  // right.
  if (isHappy) line('M-56 -2q16 -18 32 0M24 -2q16 -18 32 0', eye, 8);
  else {
    for (const x of [-40, 40]) {
      stage.add(`<ellipse cx="${x}" cy="-4" rx="9" ry="12" fill="${eye}"/>`);
      disc(x + 3, -8, 3.4, '#ffffff');
    }
  }
  // Darkening the hair colour keeps the brows visible on people with light hair.
  const brow = mix(hair, '#241d1c', 0.4);
  line('M-60 -34q20 -12 38 -2M22 -36q20 -10 38 2', brow, random.whole(6, 10));
  line('M-2 6q-10 22 4 24', shade(skin, 0.72), 6);
  if (random.chance(0.55)) {
    fill('M-34 52Q0 62 34 52Q28 92 0 92T-34 52z', '#8a3430');
    fill('M-28 55Q0 62 28 55L25 66Q0 72 -25 66z', '#ffffff');
  } else line('M-28 58Q0 82 28 56', '#9c4338', 7);
  // The beard is transparent enough that the mouth, painted before it, shows through.
  if (random.chance(0.14))
    fill(
      'M-74 30C-70 100 -40 122 0 122C40 122 70 100 74 30C60 60 40 44 0 46C-40 44 -60 60 -74 30z',
      hair,
      0.35,
    );
  // The front hair follows the face and the brows, and the headwear follows the hair. In another
  // order a fringe would lie over a cap.
  fill(cut.front, hair);
  fill('M-60 -120C-30 -146 30 -146 60 -118C20 -132 -20 -130 -60 -120z', '#ffffff', 0.14);
  // `wear` is a plain string for the compiler, hence the optional call; a key taken from `wears`
  // does have an entry.
  wears[wear]?.(stage, face);
  stage.add('</g>');
}

/**
 * The first colour is for head and body, the second for chest and muzzle.
 */
const furs: [string, string][] = [
  ['#e0b27a', '#f7ead4'],
  ['#5a4334', '#c99a68'],
  ['#f4efe6', '#ffffff'],
  ['#3a3a40', '#e8e4dc'],
  ['#c97a3d', '#f9ead3'],
];

/** Some members show their dog or cat instead. */
function pet(stage: Stage): void {
  const { random, fill, line, disc } = stage;
  backdrop(stage);
  const [fur, light] = random.one(furs);
  const isCat = random.chance(0.4);
  const size = stage.width / 440;
  stage.add(
    `<g transform="translate(${stage.x(0.5)} ${stage.y(0.5)}) rotate(${random.whole(-7, 7)}) scale(${size.toFixed(2)})">`,
  );
  // Body, chest and collar come before the head. The collar sags to 156 in the middle, so it stays
  // visible below the chin at 122.
  fill('M-130 400C-140 240 -90 120 0 110C90 120 140 240 130 400z', shade(fur, 0.9));
  fill('M-60 400C-70 270 -40 150 0 140C40 150 70 270 60 400z', light);
  line('M-74 134Q0 178 74 134', random.one(coats), 22);
  // Both kinds of ears are painted before the head, which covers the places where they are
  // attached.
  if (isCat) {
    fill('M-112 -20L-108 -150L-30 -92zM112 -20L108 -150L30 -92z', fur);
    fill('M-94 -60L-94 -122L-52 -88zM94 -60L94 -122L52 -88z', '#e9a79b', 0.8);
  } else
    fill(
      'M-84 -96C-150 -110 -164 -20 -134 60C-110 70 -96 20 -80 -30zM84 -96C150 -110 164 -20 134 60C110 70 96 20 80 -30z',
      shade(fur, 0.78),
    );
  fill(
    'M-114 0C-118 -86 -60 -118 0 -118C60 -118 118 -86 114 0C112 70 66 122 0 122C-66 122 -112 70 -114 0z',
    fur,
  );
  fill(
    'M-18 -112C-22 -40 -70 0 -64 56C-54 104 -26 118 0 118C26 118 54 104 64 56C70 0 22 -40 18 -112z',
    light,
  );
  for (const x of [-50, 50]) {
    disc(x, -10, 15, '#241d1c');
    disc(x + 5, -15, 5, '#ffffff');
  }
  // From here on the kinds differ again: a cat gets a pink nose and whiskers, a dog a dark nose
  // and a tongue below the mouth.
  fill('M-20 28Q0 16 20 28Q14 50 0 52T-20 28z', isCat ? '#d98a80' : '#241d1c');
  line('M0 52v14M-30 66Q-14 86 0 68Q14 86 30 66', '#3a2a24', 6);
  if (isCat) line('M-60 46L-132 36M-60 58L-130 66M60 46L132 36M60 58L130 66', '#ffffff', 4, 0.9);
  else fill('M-14 78h28v26q-14 18 -28 0z', '#e27a76');
  stage.add('</g>');
}

export const portraits = {
  person: (stage: Stage) => {
    // The second chance applies to the remaining 24 percent: about 14 percent become pets and 10
    // percent landscapes.
    if (stage.random.chance(0.76)) human(stage);
    else if (stage.random.chance(0.6)) pet(stage);
    else
      landscapes[stage.random.one(['sunrise', 'starcamp', 'wave', 'snowforest', 'lake'] as const)](
        stage,
      );
  },
};
