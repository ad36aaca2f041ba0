import { expect, it } from 'vitest';
import { pixelCount } from './pixelCount';

const hex = (text: string) => Buffer.from(text).toString('hex');
const webp = (rest: string) => `${hex('RIFF\0\0\0\0WEBP')}${rest}`;
const lossless = `${hex('VP8L')}11000000 2f 2bc13100 07`;
const png = '0000000d49484452';
const frame = 'ffc20011 08 00c8012c 03 012200 021101 031101';
const gif = `${hex('GIF89a')}01000100800000ffffff000000`;
const gifFrame = '2c 000000002c01c80000 02020401 00 3b';

it.each([
  ['a JPEG after its metadata', `ffd8 ffe00004ffc0 ffdb0002 ${frame} ffd9`],
  ['a JPEG with another one', `ffd8 ffc0000b 08 00010001 01 011100 ffd9 ffd8 ${frame} ffd9`],
  ['a PNG', `89504e470d0a1a0a ${png} 0000012c 000000c8 0802000000 ${png} ${'ff'.repeat(13)}`],
  ['a lossy WebP', webp(`${hex('VP8 ')}00000000 100200 9d012a 2c01c800`)],
  ['a lossless WebP', webp(lossless)],
  ['a WebP with transparency', webp(`${hex('VP8X')}0a000000 10000000 2b0100c70000`)],
  ['a WebP with a larger frame', webp(`${hex('VP8X')}0a000000 02000000 000000000000 ${lossless}`)],
  ['a GIF with a larger frame', `${gif} 21f9040000000000 21fe0341424300 ${gifFrame}`],
])('counts the pixels of %s', (_, file) => {
  expect(count(file)).toBe(60_000);
});

it.each([
  ['a GIF that decoders read differently', `${gif} 21f900 2c 000000000100010000 ${gifFrame}`],
  ['a JPEG that is cut short', 'ffd8 ffe00004'],
  ['a JPEG that would take long', `ffd8 ${frame} ${'ffe00002'.repeat(300_000)}`],
  ['a drawing', hex('<svg width="300" height="200" />')],
  ['nothing', ''],
])('counts none in %s', (_, file) => {
  expect(count(file)).toBe(0);
});

const count = (file: string) =>
  pixelCount(new Uint8Array(Buffer.from(file.replaceAll(' ', ''), 'hex')));
