import { Platform } from 'react-native';
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import type { MediaPick } from '@/platform/media/pick.types';
import * as resizer from '@/platform/media/resize';
import * as compressor from '@/platform/media/videoCompressor';
import * as stills from '@/platform/media/videoStill';
import { createFormData } from './prepare';
import { DEFAULT_IMAGE_QUALITY, setUploadImageQuality } from './quality';

const MB = 1_024_000;
const address = (contents: string) => URL.createObjectURL(new Blob([contents]));

const pick = (changes: Partial<MediaPick>): MediaPick => {
  const uri = address(changes.name ?? 'photo');
  const photo = { kind: 'image', mime: 'image/jpeg', width: 4000, height: 3000 } as const;
  return { id: uri, uri, name: 'IMG_1.jpg', size: MB, seconds: 0, ...photo, ...changes };
};
const video = (changes: Partial<MediaPick> = {}) =>
  pick({ kind: 'video', mime: 'video/mp4', size: 9 * MB, width: 1920, height: 1080, ...changes });

let toJpeg: MockInstance<typeof resizer.toJpeg>;
let compressVideo: MockInstance<typeof compressor.compressVideo>;

beforeEach(() => {
  toJpeg = vi.spyOn(resizer, 'toJpeg').mockImplementation(async () => {
    return { uri: address('small'), name: 'small.jpg', width: 2000, height: 1500 };
  });
  compressVideo = vi
    .spyOn(compressor, 'compressVideo')
    .mockImplementation(async () => address('compressed'));
  vi.spyOn(stills, 'videoStill').mockImplementation(async () => address('still'));
});
afterEach(() => {
  Object.assign(Platform, { OS: 'web' });
  setUploadImageQuality(DEFAULT_IMAGE_QUALITY);
});

it('appends the files in their order, a video after its first frame', async () => {
  const form = await createFormData([pick({}), pick({ mime: 'image/png' }), video()], 2000);

  const parts = await Promise.all(
    [...form].map(async ([field, part]) =>
      typeof part === 'string'
        ? [field, part]
        : [
            field,
            part.name.replace(/^\d{13}_\w{8,13}\./, 'time_random.'),
            part.type,
            await part.text(),
          ],
    ),
  );
  const size = '{"width":2000,"height":1500}';
  expect(parts).toEqual([
    ['images', 'small.jpg', 'image/jpeg', 'small'],
    ['image_sizes', size],
    ['images', 'small.jpg', 'image/png', 'small'],
    ['image_sizes', size],
    ['images', 'small.jpg', 'image/jpg', 'small'],
    ['image_sizes', size],
    ['videos', 'time_random.mp4', 'video/mp4', 'compressed'],
    ['video_sizes', '{"width":1920,"height":1080}'],
  ]);
});

it.each([
  { size: 9_000_000, maxSide: 2000, quality: 0.1 },
  { size: 9_000_000, maxSide: 8000, quality: 1 },
  { size: 8 * MB - 1, maxSide: 2000, quality: 0.2 },
  { size: 2 * MB, maxSide: 2000, quality: 0.4 },
  { size: MB, maxSide: 2000, quality: 0.7 },
  { size: MB - 1, maxSide: 2000, quality: 1 },
])('encodes a photo of $size bytes for $maxSide pixels at $quality', async (photo) => {
  const { size, maxSide, quality } = photo;
  await createFormData([pick({ size })], maxSide);
  expect(toJpeg.mock.calls).toEqual([[expect.any(String), { quality, maxSide }]]);
});

it('uses the configured qualities, and the defaults for missing entries', async () => {
  setUploadImageQuality({ 0: 90, 1: 80 });
  await createFormData([pick({ size: MB }), pick({ size: 3 * MB })], 2000);
  expect(toJpeg.mock.calls.map(([, { quality }]) => quality)).toEqual([0.8, 0.4]);
});

it.each([
  { width: 1920, height: 1080, size: 5_000_000, bitrate: 4_000_000 },
  { width: 1920, height: 1079, size: 5_000_000, bitrate: 2_500_000 },
  { width: 720, height: 1280, size: 9_000_000, bitrate: 2_500_000 },
  { width: 854, height: 480, size: 9_000_000, bitrate: 1_250_000 },
  { width: 479, height: 2000, size: 9_000_000, bitrate: 1_000_000 },
  { width: 1920, height: 1080, size: 4_999_999, bitrate: undefined },
  { width: 1280, height: 720, size: 10, mime: 'video/quicktime', bitrate: 2_500_000 },
])('compresses a video of $width × $height and $size bytes at $bitrate', async (file) => {
  const { bitrate, ...changes } = file;
  await createFormData([video(changes)], 2000);
  expect(compressVideo.mock.calls.map(([, rate]) => rate)).toEqual(bitrate ? [bitrate] : []);
});

it('converts an HEIC photo of an iPhone to JPEG first, and lowers its quality only once', async () => {
  Object.assign(Platform, { OS: 'ios' });
  await createFormData([pick({ mime: 'image/heic', name: 'IMG_1.HEIC', size: 4 * MB })], 2000);
  expect(toJpeg.mock.calls.map(([, options]) => options)).toEqual([
    { quality: 0.2 },
    { quality: 1, maxSide: 2000 },
  ]);
});

it("sends the original file when it can't be compressed", async () => {
  toJpeg.mockRejectedValue(new Error('Out of memory'));
  compressVideo.mockRejectedValue(new Error('No encoder'));
  const heic = pick({ mime: 'image/heic', name: 'IMG_1.HEIC' });
  const form = await createFormData([heic, video({ name: 'climb.mp4' })], 2000);

  const [photo, still] = form.getAll('images') as File[];
  expect([photo?.name, photo?.type, await photo?.text()]).toEqual([
    'IMG_1.jpg',
    'image/jpg',
    'IMG_1.HEIC',
  ]);
  expect(await still?.text()).toBe('still');
  expect(await (form.get('videos') as File).text()).toBe('climb.mp4');
});
