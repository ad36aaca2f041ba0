import { expect, it } from 'vitest';
import type { Media } from '@/records';
import { postTitle } from './postTexts';

const photo: Media = { media_type: 0, image: { url: '' } };
const video: Media = { media_type: 1, image: { url: '' } };
const category = { id: 1, name: '질문' };

it.each([
  [
    '북한산 아침 산행에서 만난 상고대와 일출, 그리고 컵라면\n좋았어요',
    [photo],
    '북한산 아침 산행에서 만난 상고대와 일출, 그리고',
  ],
  ['', [photo, photo], '사진 2장'],
  ['', [video], '동영상'],
  ['', [photo, video], '사진 1장, 동영상'],
  ['', [], '질문'],
])('a post with the words "%s" and %j is called %s', (content, medias, title) => {
  expect(postTitle({ id: 1, content, medias, category })).toBe(title);
});
