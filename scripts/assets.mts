// Generates the files that can't be drawn at run time: app icons, the native splash and the
// animations. Run `npx tsx scripts/assets.mts` after changing the logo or this file.
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { type LogoShape, symbol, word } from '../src/assets/logo';
import { colors } from '../src/foundation/colors';
import { findBrowser } from './lib/browser.mjs';
import { layer, path, soft, still, timed } from './lib/lottie';

const folder = join(import.meta.dirname, '..', 'src', 'assets');
const browser = await chromium.launch({
  executablePath: findBrowser(),
});

async function png(width: number, height: number, content: string) {
  const page = await browser.newPage({ viewport: { width, height } });
  await page.setContent(
    `<style>*{margin:0}</style><svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" style="display:block">${content}</svg>`,
  );
  const picture = await page.screenshot({ omitBackground: true });
  await page.close();
  return picture;
}

/** The logo in the centre of a square; its longer side takes up `part` of the square's. */
function logo(shape: LogoShape, side: number, part: number, color: string) {
  const scale = (side * part) / Math.max(shape.width, shape.height);
  const x = (side - shape.width * scale) / 2;
  const y = (side - shape.height * scale) / 2;
  const lines = shape.paths.map((d) => `<path d="${d}"/>`).join('');
  return `<g transform="translate(${x} ${y}) scale(${scale})" fill="none" stroke="${color}" stroke-width="${shape.stroke}" stroke-linecap="round" stroke-linejoin="round">${lines}</g>`;
}

const orange = `<rect width="100%" height="100%" fill="${colors.$sunrise_orange}"/>`;
const pictures: Record<string, [side: number, content: string]> = {
  'app-icon': [1024, orange + logo(symbol, 1024, 0.62, colors.$white)],
  // Android shows only the middle two thirds of these.
  'app-icon-foreground': [1024, logo(symbol, 1024, 0.42, colors.$white)],
  'app-icon-monochrome': [1024, logo(symbol, 1024, 0.42, colors.$black)],
  'notification-icon': [96, logo(symbol, 96, 0.92, colors.$white)],
  favicon: [64, logo(symbol, 64, 1, colors.$sunrise_orange)],
  splash: [600, logo(symbol, 600, 0.6, colors.$sunrise_orange)],
};
for (const [name, [side, content]] of Object.entries(pictures)) {
  writeFileSync(join(folder, `${name}.png`), await png(side, side, content));
}

const FRAMES_PER_SECOND = 29.97;
const save = (name: string, animation: object) =>
  writeFileSync(join(folder, `${name}.lottie.json`), `${JSON.stringify(animation)}\n`);

// The loading animation: a static ring with an arc that turns twice in three seconds.
const data = (picture: Buffer) => `data:image/png;base64,${picture.toString('base64')}`;
const ring = await png(
  160,
  160,
  `<circle cx="80" cy="80" r="73" fill="none" stroke="${colors.$gray30}" stroke-width="12"/>`,
);
const arc = await png(
  82,
  82,
  `<defs><linearGradient id="fade" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${colors.$sunrise_orange_30}" stop-opacity="0"/><stop offset="0.6" stop-color="${colors.$sunrise_orange}"/></linearGradient></defs><path d="M0 8.3A73.7 73.7 0 0 1 73.4 75.6" fill="none" stroke="url(#fade)" stroke-width="12" stroke-linecap="round"/>`,
);
const picture = (
  ind: number,
  refId: string,
  anchor: number[],
  scale: number,
  rotation: object,
) => ({
  ddd: 0,
  ind,
  ty: 2,
  nm: refId,
  refId,
  sr: 1,
  ks: {
    o: still(100),
    r: rotation,
    p: still([82, 82, 0]),
    a: still(anchor),
    s: still([scale, scale, 100]),
  },
  ao: 0,
  ip: 0,
  op: 90,
  st: 0,
  bm: 0,
});
const turning = timed([
  [0, [0]],
  [90, [720]],
]);
save('loader', {
  v: '5.7.0',
  fr: FRAMES_PER_SECOND,
  ip: 0,
  op: 90,
  w: 164,
  h: 164,
  nm: 'loader',
  ddd: 0,
  assets: [
    { id: 'ring', w: 160, h: 160, u: '', p: data(ring), e: 1 },
    { id: 'arc', w: 82, h: 82, u: '', p: data(arc), e: 1 },
  ],
  layers: [
    picture(1, 'arc', [0, 82, 0], 99, turning),
    picture(2, 'ring', [80, 80, 0], 100, still(0)),
  ],
});

// The splash animation: the symbol starts where the native splash shows it, then moves up for the
// name.
const WIDTH = 400;
const HEIGHT = 860;
const END = 44;
const centre = [WIDTH / 2, HEIGHT / 2];
const from = (x: number, y: number) => [(centre[0] ?? 0) + x, (centre[1] ?? 0) + y, 0];
const drawn = (shape: LogoShape, color: string, start: (index: number) => number, length: number) =>
  shape.paths.map((d, index) =>
    path(d, { color, width: shape.stroke, start: start(index), end: start(index) + length }),
  );
save('splash', {
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: END,
  w: WIDTH,
  h: HEIGHT,
  nm: 'splash',
  ddd: 0,
  assets: [],
  layers: [
    layer(
      'symbol',
      END,
      drawn(symbol, colors.$sunrise_orange, () => -2, 1),
      {
        anchor: [symbol.width / 2, symbol.height / 2, 0],
        position: timed(
          [
            [3, from(0, 0)],
            [20, from(0, -34)],
          ],
          soft,
        ),
        scale: timed(
          [
            [3, [120, 120, 100]],
            [20, [96, 96, 100]],
          ],
          soft,
        ),
      },
    ),
    layer(
      'word',
      END,
      drawn(word, colors.$white, (index) => 10 + 2 * index, 16),
      {
        anchor: [word.width / 2, word.height / 2, 0],
        position: still(from(0, 54)),
        scale: still([72, 72, 100]),
      },
    ),
  ],
});

await browser.close();
