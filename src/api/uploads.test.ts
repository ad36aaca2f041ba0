import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { MediaPick } from '@/platform/media/pick.types';
import * as compressor from '@/platform/media/videoCompressor';
import * as lock from '@/platform/window/keepAwake';
import type { UploadedMedias } from '@/records';
import { type Service, startService } from '../../service/testing';
import { setAccessToken } from './client';
import { isCanceled } from './errors';
import { uploadImage, uploadMedia } from './uploads';

let service: Service;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  setAccessToken(service.signIn().access);
});

function pick(contents: string, changes: Partial<MediaPick> = {}): MediaPick {
  const uri = URL.createObjectURL(new Blob([contents]));
  const photo = { kind: 'image', mime: 'image/jpeg', width: 40, height: 30 } as const;
  return { id: uri, uri, name: 'a.jpg', size: contents.length, seconds: 0, ...photo, ...changes };
}

/** Runs an upload and returns which callbacks were called, in order. */
async function end(
  upload: typeof uploadImage | typeof uploadMedia,
  files: MediaPick[],
  onProgress?: (loaded: number, cancel: () => void) => void,
) {
  const ends: { done?: unknown; error?: unknown }[] = [];
  let cancel = () => {};
  await upload(
    files,
    undefined,
    (done: unknown) => ends.push({ done }),
    (error) => ends.push({ error }),
    (handle) => {
      cancel = handle;
      onProgress?.(0, cancel);
    },
    ({ loaded }) => onProgress?.(loaded, cancel),
  );
  await vi.waitFor(() => expect(ends).not.toHaveLength(0));
  return ends;
}

it('uploads photos and videos, reports the progress, and returns the ids in order', async () => {
  const clip = { kind: 'video', mime: 'video/mp4', thumbnail: pick('still').uri } as const;
  const steps: number[] = [];
  const files = [pick('summit'), pick('climb', clip), pick('camp')];

  const [first = {}, ...others] = await end(uploadMedia, files, (loaded) => steps.push(loaded));

  expect(others).toEqual([]);
  const { images, videos } = first.done as UploadedMedias;
  const stored = async (name: string) => (await fetch(`${service.origin}/uploads/${name}`)).text();
  const pictures = await Promise.all(images.map(({ id }) => stored(`${id}.JPEG`)));
  expect(pictures).toEqual(['summit', 'still', 'camp']);
  expect(await Promise.all(videos.map(({ id }) => stored(`${id}.mp4`)))).toEqual(['climb']);
  // Players request a byte range when the user seeks.
  const film = `${service.origin}/uploads/${videos[0]?.id}.mp4`;
  const piece = await fetch(film, { headers: { range: 'bytes=1-3' } });
  expect([piece.status, await piece.text()]).toEqual([206, 'lim']);
  const [request] = service.requests('POST /v3/medias');
  expect(steps.at(-1)).toBe(Number(request?.headers['content-length']));
  expect(request?.isCancelled).toBeUndefined();
});

it('cancels a running upload', async () => {
  const large = pick('x'.repeat(5_000_000));
  const [first, ...others] = await end(uploadImage, [large], (loaded, cancel) => {
    if (loaded > 0) cancel();
  });
  expect(isCanceled(first?.error)).toBe(true);
  expect(others).toEqual([]);
  const isStopped = () => service.requests('POST /v1/images')[0]?.isCancelled;
  await vi.waitFor(() => expect(isStopped()).toBe(true), { timeout: 10_000 });
});

/** Counts for what the phone is kept awake now. */
function countWork() {
  const work = new Set<symbol>();
  vi.spyOn(lock, 'keepAwake').mockImplementation(() => {
    const key = Symbol('work');
    work.add(key);
    return () => work.delete(key);
  });
  return work;
}

it('keeps the phone awake until the upload has ended', async () => {
  const work = countWork();
  const counts: number[] = [];
  await end(uploadImage, [pick('summit')], () => counts.push(work.size));
  expect(counts.at(-1)).toBe(1);
  expect(work.size).toBe(0);
  service.next('POST /v1/images', { status: 500 });
  await end(uploadImage, [pick('summit')]);
  expect(work.size).toBe(0);
});

it('ends at once when it is cancelled while a video is being compressed', async () => {
  vi.spyOn(compressor, 'compressVideo').mockReturnValue(new Promise(() => {}));
  const film = { kind: 'video', mime: 'video/quicktime', thumbnail: pick('still').uri } as const;
  const ends = await end(uploadMedia, [pick('a', film)], (_, cancel) => setTimeout(cancel, 50));
  expect(isCanceled(ends[0]?.error)).toBe(true);
  expect(service.requests('POST *')).toEqual([]);
});

it.each([
  ['a file that is gone', { uri: 'blob:nodedata:gone' }],
  ['a file that is no picture', { width: 0, height: 0 }],
])('sends nothing if the files include %s', async (_, changes) => {
  const ends = await end(uploadMedia, [pick('a'), pick('b', changes), pick('c')]);
  expect(ends).toEqual([{ error: expect.any(Error) }]);
  expect(service.requests('POST *')).toEqual([]);
});

it.each([
  [
    'another successful status',
    { status: 200, body: { data: { result: [{ image_id: 1 }, { image_id: 2 }] } } },
  ],
  ['too few ids', { status: 201, body: { data: { result: [{ image_id: 1 }] } } }],
  ['no ids', { status: 201, body: {} }],
  ['a refusal', { status: 500 }],
])('fails after %s', async (_, answer) => {
  service.next('POST /v1/images', answer);
  const ends = await end(uploadImage, [pick('a'), pick('b')]);
  expect(ends).toEqual([{ error: expect.any(Error) }]);
});

it('sends nothing without files', async () => {
  expect(await end(uploadImage, [])).toEqual([{ done: [] }]);
  expect(await end(uploadMedia, [])).toEqual([{ done: undefined }]);
  expect(service.requests('POST *')).toEqual([]);
});
