export type PictureKind = keyof typeof shapes;

const line = (d: string, width = 6) =>
  `<path d="${d}" fill="none" stroke="#2f3437" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const fill = (d: string, color = 'var(--main)') => `<path d="${d}" fill="${color}"/>`;
const disc = (x: number, y: number, r: number, color = 'var(--main)') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${color}"/>`;
const ring = (x: number, y: number, r: number, width = 6) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="#2f3437" stroke-width="${width}"/>`;
const DARK = '#2f3437';
const PALE = '#ffffffcc';

/** Each drawn on a field of 200 by 200. */
const shapes = {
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
    disc(104, 128, 6, 'var(--main)'),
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
  rope: ring(100, 106, 46, 12) + ring(100, 106, 30, 8) + line('M132 72L162 44M100 60V152', 7),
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
  mountain:
    fill('M10 160L78 60L112 110L136 78L190 160Z') +
    fill('M78 60L96 88L78 96L62 84Z', '#ffffff') +
    disc(152, 48, 14, '#ffd76a'),
  person: disc(100, 80, 32) + fill('M40 176Q44 122 100 122T160 176Z'),
  crew:
    disc(66, 92, 20) +
    disc(134, 92, 20) +
    disc(100, 72, 24, DARK) +
    fill('M30 160Q34 120 66 120T102 160ZM98 160Q102 120 134 120T170 160Z') +
    fill('M58 170Q62 108 100 108T142 170Z', DARK),
} as const;

const palettes = [
  ['#dcebe4', '#b9d6c9', '#2f7d5b'],
  ['#fdeadf', '#f7c9ae', '#e8622c'],
  ['#e3ecf7', '#bcd2ec', '#2f67a8'],
  ['#f6f0dc', '#e6d7a6', '#b8862b'],
  ['#efe5f3', '#d5bfe0', '#7c4d96'],
  ['#e6efe0', '#c4d8b4', '#55803a'],
];

/** Pictures with a seed from here on are dark, for white words over them. */
export const EVENING = 10_000;
const eveningPalettes = [
  ['#3d5a73', '#2c4255', '#7fa08f'],
  ['#5b4b6e', '#41365a', '#c98a6b'],
  ['#35605a', '#264844', '#d9a860'],
];

/** A thing before hills, in colours that follow from the seed. */
export function drawPicture(kind: PictureKind, seed: number, size: number): string {
  const colors = seed < EVENING ? palettes : eveningPalettes;
  const [sky, hills, main] = colors[seed % colors.length] as [string, string, string];
  const lean = (seed % 5) * 6 - 12;
  const turn = kind === 'person' || kind === 'crew' || kind === 'mountain' ? 0 : lean / 3;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 200 200" style="--main:${main}"><rect width="200" height="200" fill="${sky}"/><path d="M0 ${150 + lean}Q50 ${110 - lean} 100 ${146 + lean}T200 ${134 - lean}V200H0Z" fill="${hills}"/><ellipse cx="100" cy="168" rx="62" ry="7" fill="#00000014"/><g transform="rotate(${turn} 100 100)">${shapes[kind]}</g></svg>`;
}

export const isPictureKind = (name: string): name is PictureKind => name in shapes;
