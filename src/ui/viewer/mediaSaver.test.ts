import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createMediaSaver, type SavableMedia } from './mediaSaver';

/** Results of the downloads and of the photo library, in order; after those everything succeeds. */
type Answer = number | 'offline' | 'library full' | 'never';

const photo = (url: string): SavableMedia => ({ url, isVideo: false });
const three = [photo('https://a.kr/1.png'), photo('https://a.kr/2.png'), photo('https://a.kr/3')];

beforeEach(() => {
  vi.useFakeTimers({ now: 1_000 });
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
});
afterEach(() => void vi.useRealTimers());

function stage(answers: Answer[] = [], permission: () => Promise<boolean> = async () => true) {
  const seen = {
    asked: [] as string[],
    saved: [] as string[],
    removed: [] as string[],
    /** What the user was shown, in order. */
    shown: [] as string[],
    stopped: 0,
  };
  const saver = createMediaSaver(
    {
      onProgress: (progress) =>
        seen.shown.push(progress ? `${progress.saved}/${progress.total}` : 'idle'),
      onRefused: () => seen.shown.push('refused'),
      onFinished: () => seen.shown.push('finished'),
    },
    {
      askPermission: permission,
      download: (url, name) => {
        seen.asked.push(url);
        const answer = answers.shift() ?? 200;
        const uri = answer === 'library full' ? `full:${name}` : name;
        let stop = () => {};
        const done = new Promise<{ status: number; uri: string }>((resolve, reject) => {
          stop = () => {
            seen.stopped += 1;
            reject(new Error('canceled'));
          };
          if (answer === 'offline') reject(new Error('offline'));
          else if (answer !== 'never') {
            resolve({ status: typeof answer === 'number' ? answer : 200, uri });
          }
        });
        return { done, stop };
      },
      save: async (uri) => {
        if (uri.startsWith('full:')) throw new Error('no space');
        seen.saved.push(uri);
      },
      remove: (uris) => seen.removed.push(...uris),
    },
  );
  return { saver, seen };
}

const settle = () => vi.advanceTimersByTimeAsync(0);

test('saves the files one by one, reports the progress, and removes the temporary copies', async () => {
  const { saver, seen } = stage();
  saver.start(three);
  await settle();
  expect(seen.shown).toEqual(['0/3', '1/3', '2/3', 'idle', 'finished']);
  expect(seen.saved).toEqual(['image_1000.png', 'image_1000.png', 'image_1000.jpg']);
  expect(seen.removed).toEqual(seen.saved);
});

test("saves the phone's own files without downloading or removing them", async () => {
  const { saver, seen } = stage();
  saver.start([photo('file:///photos/tent.jpg')]);
  await settle();
  expect(seen).toMatchObject({ asked: [], saved: ['file:///photos/tent.jpg'], removed: [] });
  expect(seen.shown).toEqual(['0/1', 'idle', 'finished']);
});

test.each<Answer>([404, 500, 'offline', 'library full'])(
  'after "%s" only the failed file is retried, every three seconds',
  async (answer) => {
    const { saver, seen } = stage([200, answer, answer]);
    saver.start(three.slice(0, 2));
    await vi.advanceTimersByTimeAsync(2_999);
    expect(seen.asked).toEqual(['https://a.kr/1.png', 'https://a.kr/2.png']);
    expect(seen.saved).toHaveLength(1);
    await vi.advanceTimersByTimeAsync(3_001);
    expect(seen.asked.slice(2)).toEqual(['https://a.kr/2.png', 'https://a.kr/2.png']);
    expect(seen.saved).toHaveLength(2);
    expect(seen.shown.at(-1)).toBe('finished');
  },
);

test.each<[string, Answer, number]>([
  ['a download', 'never', 1],
  ['the delay before a retry', 'offline', 0],
])('stopping during %s cancels everything that would follow', async (_, answer, stopped) => {
  const { saver, seen } = stage([answer]);
  saver.start(three);
  await settle();
  saver.stop();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(seen).toMatchObject({ stopped, saved: [], shown: ['0/3'] });
  expect(seen.asked).toHaveLength(1);
});

test('stopping while the permission dialog is open saves nothing', async () => {
  let answer = (_: boolean) => {};
  const { saver, seen } = stage([], () => new Promise((resolve) => (answer = resolve)));
  saver.start(three);
  saver.stop();
  answer(true);
  await settle();
  expect(seen).toMatchObject({ asked: [], shown: [] });
});

test('start is ignored while saving or waiting for the permission', async () => {
  const { saver, seen } = stage(['offline']);
  saver.start([three[0] as SavableMedia]);
  saver.start(three);
  await settle();
  saver.start(three);
  await vi.advanceTimersByTimeAsync(3_000);
  expect(seen.shown).toEqual(['0/1', 'idle', 'finished']);
  saver.start(three);
  await settle();
  expect(seen.saved).toHaveLength(4);
});

test('reports a denied permission but not a failed permission dialog, and asks again on the next start', async () => {
  const answers = [() => Promise.reject(new Error('busy')), async () => false, async () => true];
  const { saver, seen } = stage([], () => (answers.shift() as () => Promise<boolean>)());
  for (let press = 0; press < 3; press += 1) {
    saver.start([three[0] as SavableMedia]);
    await settle();
  }
  expect(seen.shown).toEqual(['refused', '0/1', 'idle', 'finished']);
});

test.each([
  ['https://a.kr/photo.png', false, 'image_1000.png'],
  ['https://a.kr/media/77', false, 'image_1000.jpg'],
  ['https://a.kr', false, 'image_1000.jpg'],
  ['https://a.kr/a.png?v=2.5#x.y', false, 'image_1000.png'],
  ['https://a.kr/a.b/../../x', false, 'image_1000.jpg'],
  ['https://a.kr/clip.mov', true, 'video_1000.mov'],
  ['https://a.kr/clip.', true, 'video_1000.mp4'],
  ['https://a.kr/clip.quicktime', true, 'video_1000.mp4'],
])('%s gets a file name that the photo library accepts', async (url, isVideo, name) => {
  const { saver, seen } = stage();
  saver.start([{ url, isVideo }]);
  await settle();
  expect(seen.saved).toEqual([name]);
});

test('a file without an address is never requested', async () => {
  const { saver, seen } = stage();
  saver.start([photo('')]);
  await settle();
  expect(seen).toMatchObject({ asked: [], saved: [], shown: ['0/1'] });
  saver.stop();
});
