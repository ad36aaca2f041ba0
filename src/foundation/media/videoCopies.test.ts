import { expect, it, vi } from 'vitest';
import * as appState from '@/platform/appState';
import * as files from '@/platform/media/files';
import type { MediaPick } from '@/platform/media/pick.types';
import * as compressor from '@/platform/media/videoCompressor';
import { keepVideoCopy, videoToSend } from './videoCopies';

const address = (contents: string) => URL.createObjectURL(new Blob([contents]));
const video = (name: string): MediaPick => {
  const known = { size: 9_000_000, width: 1920, height: 1080, seconds: 60 };
  return { id: name, uri: address(name), name, kind: 'video', mime: 'video/mp4', ...known };
};

it('compresses a video once for both form and upload, and removes the copy with its tile', async () => {
  const compress = vi
    .spyOn(compressor, 'compressVideo')
    .mockImplementation(async () => address(''));
  const remove = vi.spyOn(files, 'removeFiles');
  const walk = video('walk');
  const { address: shown, drop } = keepVideoCopy(walk);
  expect(await videoToSend(walk)).toBe(await shown);
  expect(compress).toHaveBeenCalledTimes(1);
  drop();
  const copy = await shown;
  await vi.waitFor(() => expect(remove.mock.calls).toEqual([[[copy]]]));
  await videoToSend(walk);
  expect(compress).toHaveBeenCalledTimes(2);
});

it('continues with the next video when the one before it was removed from the form', async () => {
  vi.spyOn(compressor, 'compressVideo').mockImplementation((uri) =>
    uri === long.uri ? new Promise(() => undefined) : Promise.resolve(address('')),
  );
  const long = video('long');
  const next = video('next');
  const first = keepVideoCopy(long);
  const second = keepVideoCopy(next);
  first.drop();
  expect(await second.address).not.toBe(next.uri);
  second.drop();
});

it('compresses a video again if the phone was locked meanwhile, and else sends the video itself', async () => {
  let departures = 0;
  vi.spyOn(appState, 'departureCount').mockImplementation(() => departures);
  const small = address('small');
  const compress = vi
    .spyOn(compressor, 'compressVideo')
    .mockImplementationOnce(async () => {
      departures += 1;
      throw new Error('Compression Failed');
    })
    .mockResolvedValueOnce(small)
    .mockRejectedValue(new Error('Compression Failed'));
  expect(await videoToSend(video('locked'))).toBe(small);
  const broken = video('broken');
  expect(await videoToSend(broken)).toBe(broken.uri);
  expect(compress).toHaveBeenCalledTimes(3);
});
