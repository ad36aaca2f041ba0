/*
 * Pins down which texts count as a video link, what the link field keeps of a pasted text, and how
 * a time is read from a link or added to it. The tables hold pairs of input and expected result.
 */
import { expect, test } from 'vitest';
import { enteredVideoLink, findYoutubeVideo, linkAtSecond, startSecond } from './youtubeLink';

test.each([
  ['https://www.youtube.com/watch?v=dW-x_4&t=90s', 'dW-x_4'],
  ['youtube.com/watch?list=a&v=old&v=abc', 'abc'],
  ['https://m.youtube.com/watch?v=abc?si=x#top', 'abc'],
  ['https://youtu.be/abc?t=3', 'abc'],
  ['https://youtu.be/?v=abc', 'abc'],
  [' HTTPS://YOUTU.BE/aBc/ ', 'aBc'],
  ['https://youtube.com/shorts/abc?feature=share', 'abc, upright'],
  ['https://youtube.com/shorts/?v=abc', 'abc'],

  ['https://youtube.com/@hiker', 'none'],
  ['https://youtube.com/watch?list=abc', 'none'],
  ['https://vimeo.com/watch?v=abc', 'none'],
  ['https://evil.example/youtube.com/watch?v=abc', 'none'],
  ['https://notyoutube.com/watch?v=abc', 'none'],
  ['https://youtube.com@evil.example/watch?v=abc', 'none'],
  [`https://youtu.be/a"-alert(1)-"`, 'none'],
  ['https://youtube.com/watch?v=</script><script>', 'none'],
  ['https://youtube.com/watch?v=%', 'none'],
  ['', 'none'],
])('finds the video of "%s"', (link, expected) => {
  const video = findYoutubeVideo(link);
  // Folds id, format and a miss into one string, so that each row needs a single expected value.
  const found = video ? video.id + (video.isShorts ? ', upright' : '') : 'none';
  expect(found).toBe(expected);
});

test.each([
  ['봄 백패킹 https://youtu.be/abc?si=x_1', 'https://youtu.be/abc?si=x_1'],
  ['봄 백패킹\nhttps://youtu.be/abc\n', 'https://youtu.be/abc'],
  ['youtube.com/watch?v=abc&t=3 (봄 백패킹)', 'https://youtube.com/watch?v=abc&t=3'],
  ['https://vimeo.com/1 https://youtu.be/abc', 'https://youtu.be/abc'],
  ['백패킹https://youtu.be/abc', 'https://youtu.be/abc'],

  ['youtu.be/abc', 'youtu.be/abc'],
  ['https://youtu.be/abc ', 'https://youtu.be/abc '],
  ['봄 https://vimeo.com/abc', '봄 https://vimeo.com/abc'],
  ['봄 https://a.kr/?u=https://youtu.be/abc', '봄 https://a.kr/?u=https://youtu.be/abc'],
])("for the entered text %j, the field's value is %j", (text, taken) => {
  expect(enteredVideoLink(text)).toBe(taken);
});

test('reads the start time of a link, and adds the current one', () => {
  const link = 'https://youtu.be/abc';
  expect([`${link}?t=90s`, `${link}?t=1m30s`, `${link}?t=start`, link].map(startSecond)).toEqual([
    90, 130, 0, 0,
  ]);
  expect(linkAtSecond(` ${link}\n`, 42.5)).toBe(`${link}?t=42.5s`);
  // The old `t` stays, and the new one follows it after "&" because the link already has a "?".
  expect(linkAtSecond(`${link}?t=3`, 42.5)).toBe(`${link}?t=3&t=42.5s`);
});
