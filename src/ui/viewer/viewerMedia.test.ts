import { expect, test } from 'vitest';
import type { Medium } from '@/foundation/media/medium';
import type { MediaPick } from '@/platform/media/pick.types';
import { mediaPage, savableMedia } from './viewerMedia';

const picked: MediaPick = {
  id: '1',
  uri: 'file:///picked',
  name: 'picked',
  kind: 'image',
  mime: 'image/jpeg',
  size: 1,
  width: 1,
  height: 1,
  seconds: 0,
};
const still = { url: 'https://a.kr/still.jpg' };

test.each<[string, Medium, string, string, number]>([
  ['a photo', { media_type: 0, image: still }, still.url, '', -1],
  [
    'a video',
    { media_type: 1, image: still, video: { id: 7, url: 'https://a.kr/v.mp4' } },
    still.url,
    'https://a.kr/v.mp4',
    7,
  ],
  [
    'a video that is still being processed',
    { media_type: 1, image: still, video: undefined },
    still.url,
    '',
    -1,
  ],
  ['a picked photo', picked, 'file:///picked', '', -1],
  ['a picked video', { ...picked, kind: 'video' }, '', 'file:///picked', -1],
])(
  '%s has the right addresses for showing, playing and saving',
  (_, item, pictureUrl, videoUrl, videoId) => {
    const page = mediaPage(item);
    expect(page).toMatchObject({ pictureUrl, videoUrl, videoId });
    expect(savableMedia(page).url).toBe(page.isVideo ? videoUrl : pictureUrl);
  },
);
