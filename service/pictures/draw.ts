import { isEvening, isSign, pictureSize } from './address';

// Drawn things stand in for photos: a tent looks like a tent, and each number has its own colours.

/** Replaced by the colour of the thing. */
const MAIN = '#main';
const DARK = '#2f3437';
const PALE = '#ffffffcc';

const line = (d: string, width = 6) =>
  `<path d="${d}" fill="none" stroke="${DARK}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const fill = (d: string, color = MAIN) => `<path d="${d}" fill="${color}"/>`;
const disc = (x: number, y: number, r: number, color = MAIN) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${color}"/>`;
const ring = (x: number, y: number, r: number, width = 6, color = DARK) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="${color}" stroke-width="${width}"/>`;

/** Each drawn on a field of 200 by 200. */
const things = {
  tent:
    fill('M100 52L172 150H28Z') +
    fill('M100 52L118 150H82Z', DARK) +
    line('M92 40L100 52L108 40M28 150H172'),
  tarp:
    fill('M28 92Q100 40 172 92L150 84Q100 70 50 84Z') +
    line('M28 92L20 156M172 92L180 156M100 62V156', 4),
  sleepingbag:
    fill('M62 44Q100 26 138 44L148 150Q100 172 52 150Z') +
    fill('M78 62Q100 44 122 62L118 84Q100 94 82 84Z', PALE) +
    line('M100 94V156', 4),
  chair:
    fill('M62 60H138L130 112H70Z') +
    line('M62 52L74 118H132M70 118L56 160M128 118L146 160M138 52L128 118'),
  lantern:
    fill('M76 70H124L130 140H70Z', '#ffd76a') +
    line('M70 140H130M74 70H126M84 70V58Q100 34 116 58V70') +
    disc(100, 108, 12, '#fff6cc'),
  stove:
    fill('M56 78H144L136 120H64Z', '#8d979d') +
    line('M48 78H152M144 88L166 82M70 132H130M80 132L66 160M120 132L134 160') +
    fill('M100 44Q112 60 100 70Q88 60 100 44Z', '#ff7a2f'),
  boot:
    fill('M66 44H112V98Q150 104 158 132V146H66Z') +
    fill('M60 146H164V160H60Z', DARK) +
    line('M88 62H112M88 78H112M92 94H118', 4),
  backpack:
    fill('M62 68Q62 44 100 44T138 68V148Q138 158 128 158H72Q62 158 62 148Z') +
    fill('M76 106H124V142H76Z', PALE) +
    line('M84 44Q100 22 116 44M62 92H138', 5),
  jacket:
    fill('M78 48H122L158 74L146 100L132 92V154H68V92L54 100L42 74Z') +
    line('M100 52V154M84 48Q100 66 116 48', 4),
  pole:
    line('M70 40L54 164M130 40L146 164', 6) +
    line('M66 56L74 56M126 56L134 56M50 148H62M138 148H150', 8) +
    fill('M62 34H78V58H62ZM122 34H138V58H122Z'),
  bike:
    ring(58, 128, 30) +
    ring(142, 128, 30) +
    line('M58 128L86 82H128L142 128M86 82L104 128L128 82M58 128H104M80 70H94M128 82L122 64H138') +
    disc(104, 128, 6),
  helmet:
    fill('M36 120Q40 56 104 56T168 120Z') +
    fill('M36 120H168L160 134H52Z', DARK) +
    line('M76 70L66 116M104 62V116M132 70L142 116', 5),
  light:
    fill('M50 80H118V124H50Z') +
    fill('M118 74L138 66V138L118 130Z', DARK) +
    fill('M144 78L186 60V144L144 126Z', '#ffe99a'),
  shoe:
    fill('M34 112L60 92Q74 104 92 84L142 116Q170 120 170 140H34Z') +
    fill('M30 140H174V152H30Z', DARK) +
    line('M88 92L100 104M100 98L112 110', 4),
  watch:
    fill('M80 30H120L124 66H76ZM76 134H124L120 170H80Z', DARK) +
    disc(100, 100, 42) +
    disc(100, 100, 32, PALE) +
    line('M100 80V100L114 108', 5),
  rod:
    line('M40 164Q120 120 164 32', 5) +
    ring(66, 146, 9, 5) +
    line('M164 32Q176 90 150 130', 2) +
    fill('M142 130Q150 124 158 130Q150 142 142 130Z'),
  reel:
    disc(92, 104, 40) + disc(92, 104, 18, DARK) + line('M92 104L146 124M146 112V136M92 64H150', 7),
  box:
    fill('M40 84H160V152H40Z') +
    fill('M36 66H164V90H36Z', DARK) +
    line('M80 66Q100 40 120 66M100 90V104', 6),
  rope:
    [44, 34, 24].map((r) => ring(96, 108, r, 10, MAIN)).join('') +
    line('M132 78Q168 62 158 30', 7) +
    fill('M84 56H108V84H84Z', DARK),
  surfboard:
    fill('M100 24Q136 80 100 176Q64 80 100 24Z') +
    line('M100 34V166', 3) +
    fill('M82 110Q100 120 118 110L114 128Q100 136 86 128Z', PALE),
  ski:
    fill('M70 28Q80 20 84 34L92 172H76ZM130 28Q120 20 116 34L108 172H124Z') +
    line('M74 108H90M110 108H126', 10),
  snowboard: fill('M76 36Q100 12 124 36V164Q100 188 76 164Z') + line('M86 76H114M86 124H114', 10),
  goggles:
    fill('M38 78Q100 62 162 78V112Q146 136 122 126Q100 112 78 126Q54 136 38 112Z') +
    fill('M50 86Q74 78 90 84L70 114Q52 112 50 86Z', PALE) +
    line('M38 94H18M162 94H182', 10),
} as const;

/** By time of day: sky above and below, far and near hills, ground, sun or moon. */
const views: string[][] = [
  ['#bfe3f5', '#f3fbff', '#a9cfc0', '#6faa8f', '#4f8a6e', '#fff6d6'],
  ['#ffd9b8', '#fff1e0', '#e8b08f', '#b97f68', '#7d5a52', '#ffb36b'],
  ['#cfe6c8', '#f5faef', '#9fc48f', '#6c9d5f', '#4d7a47', '#fffbe0'],
  ['#3f5288', '#a9b6dc', '#8795c2', '#6979a8', '#aab4d0', '#f9f4d8'],
  ['#dfe7ee', '#f8fbfd', '#c9d6e0', '#e9f0f5', '#ffffff', '#ffffff'],
  ['#f6c9cf', '#fdeee9', '#cf9fb0', '#94718f', '#5f5573', '#ffd2a6'],
];
/** Dark ones, for white words over them. */
const evenings: string[][] = [
  ['#26364f', '#5d6f93', '#3d4f74', '#2c3b59', '#1d2840', '#f4e9c8'],
  ['#3a2f55', '#8a5f7c', '#54406b', '#3b2f52', '#281f3b', '#f2b38a'],
  ['#1f3f3f', '#5f8a7d', '#35615c', '#264a47', '#173331', '#f0d9a0'],
];
const mains = ['#e8622c', '#2f7d5b', '#2f67a8', '#d69a1c', '#7c4d96', '#c43d4b', '#3c8f96'];
const skins = ['#f5d3b6', '#eec19c', '#d9a47c', '#f8ddc8'];
const hairs = ['#2b2320', '#4a3429', '#6b4a34', '#1d1d24'];

const pick = <Item>(items: readonly Item[], id: number) => items[id % items.length] as Item;

const hills = (id: number, height: number, color: string) => {
  const sway = ((id * 37) % 40) - 20;
  const low = height + 26;
  return fill(
    `M-50 ${low}Q10 ${height + sway} 60 ${low - 8}T130 ${height + 6 - sway / 2}T250 ${low}V250H-50Z`,
    color,
  );
};

function landscape(id: number): string {
  const [above, below, far, near, ground, sun] = pick(isEvening(id) ? evenings : views, id) as [
    string,
    ...string[],
  ];
  return (
    `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${above}"/><stop offset="1" stop-color="${below}"/></linearGradient>` +
    fill('M-50 -50H250V250H-50Z', 'url(#sky)') +
    disc(40 + ((id * 53) % 120), 42, 13, sun) +
    hills(id, 92, far ?? '') +
    hills(id + 3, 118, near ?? '') +
    fill('M-50 160Q60 146 100 154T250 152V250H-50Z', ground)
  );
}

const peaks = (id: number) => {
  const top = 46 + (id % 5) * 5;
  const snow = id % 2 ? '#ffffff' : '#f1ede4';
  const tree = (x: number, y: number) =>
    fill(`M${x} ${y - 26}L${x + 9} ${y}H${x - 9}Z`, '#27493b') + line(`M${x} ${y}V${y + 5}`, 3);
  return (
    fill(`M-30 172L${64 + (id % 7) * 4} ${top}L112 118L142 ${top + 34}L226 172Z`, '#5d7480') +
    fill(`M${64 + (id % 7) * 4} ${top}l14 26l-12 -4l-9 9l-10 -7z`, snow) +
    [20, 38, 166, 182, 150].map((x, place) => tree(x + (id % 6), 168 + (place % 3) * 6)).join('')
  );
};

/** Head and shoulders, `x` and `y` being the middle of the face. */
function somebody(id: number, x = 100, y = 86, size = 1): string {
  const hair = pick(hairs, id >> 2);
  const cut = pick(
    [
      'M-33 4Q-36 -36 0 -37T33 4Q26 -14 8 -17Q-20 -14 -33 4Z',
      'M-34 40Q-42 -38 0 -39T34 40L24 36Q32 -8 12 -17Q-22 -14 -24 36Z',
      'M-36 -8Q-30 -40 0 -40T36 -8H46V-2H-36Z',
      'M-33 0Q-34 -34 0 -35T33 0Q22 -20 0 -20T-33 0Z',
    ],
    id,
  );
  const face = [disc(-11, 2, 2.6, DARK), disc(11, 2, 2.6, DARK), line('M-8 15Q0 21 8 15', 2.4)];
  return (
    `<g transform="translate(${x} ${y}) scale(${size})">` +
    fill('M-64 170V112Q-60 44 0 44T64 112V170Z', pick(mains, id * 3 + 1)) +
    fill('M-11 24H11V48Q0 58 -11 48Z', pick(skins, id)) +
    disc(0, 0, 32, pick(skins, id)) +
    fill(cut, id % 4 === 2 ? pick(mains, id) : hair) +
    `${face.join('')}</g>`
  );
}

const scenes = {
  mountain: (id: number) => landscape(id) + peaks(id),
  person: (id: number) => fill('M-50 -50H250V250H-50Z', pick(views, id)[1]) + somebody(id),
  crew: (id: number) =>
    landscape(id) +
    somebody(id + 1, 48, 104, 0.62) +
    somebody(id + 2, 152, 104, 0.62) +
    somebody(id + 7, 100, 98, 0.78),
};

export type PictureKind = keyof typeof things | keyof typeof scenes;
export const isPictureKind = (name: string): name is PictureKind =>
  name in things || name in scenes;

function draw(kind: PictureKind, id: number): string {
  if (kind in scenes) return scenes[kind as keyof typeof scenes](id);
  const thing = things[kind as keyof typeof things].replaceAll(MAIN, pick(mains, id));
  if (isSign(id)) {
    return `${disc(100, 100, 100, '#fdf1ec')}<g transform="translate(38 38) scale(0.62)">${thing}</g>`;
  }
  const shadow = '<ellipse cx="100" cy="165" rx="64" ry="7" fill="#00000026"/>';
  // Some stand in front of a wall.
  const wall = fill('M-50 -50H250V250H-50Z', pick(['#f4efe7', '#e9eef1', '#f3e9e4'], id));
  const floor = fill('M-50 156H250V250H-50Z', '#00000012');
  const behind = id % 5 < 2 && !isEvening(id) ? wall + floor : landscape(id);
  return `${behind}${shadow}<g transform="rotate(${(id % 5) * 2 - 4} 100 110)">${thing}</g>`;
}

/** `width` asks for a smaller copy. */
export function drawPicture(kind: PictureKind, id: number, width?: number): string {
  const whole = pictureSize(id);
  const shown = width || whole.width;
  const height = Math.round((whole.height * shown) / whole.width);
  // The field of 200 by 200 is always shown whole, with more of the background around it.
  const unit = Math.min(shown, height) / 200;
  const [wide, high] = [shown / unit, height / unit];
  const box = [100 - wide / 2, 100 - high / 2, wide, high].join(' ');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${shown}" height="${height}" viewBox="${box}">${draw(kind, id)}</svg>`;
}
