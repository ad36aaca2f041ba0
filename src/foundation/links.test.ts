import { expect, it } from 'vitest';
import { API_PATH_ORIGIN } from './config';
import { enteredLink, linkedParts } from './links';

it.each([
  ['정품입니다. 3.5kg, 010.1234.5678', []],
  ['상세는 www.gear.kr/tent?id=1 참고', ['https://www.gear.kr/tent?id=1']],
  ['gear.kr (http://a.kr/b?u=http://c.kr).', ['https://gear.kr', 'https://a.kr/b?u=http://c.kr']],
  ['여기요 http://localhost:4100/s?link=a', ['https://localhost:4100/s?link=a']],
  [`행사: ${API_PATH_ORIGIN}/pages/event`, [`${API_PATH_ORIGIN}/pages/event`]],
  [
    '신청은https://gear.kr/a?b=3에서, 후기는 www.gear.kr로. https://a.kr/등산 참고',
    ['https://gear.kr/a?b=3', 'https://www.gear.kr', 'https://a.kr/등산'],
  ],
  [
    '⛺️https://gear.kr/a👍🏻 👉gear.kr/b❤️ ▶www.gear.kr 카페:a.kr',
    ['https://gear.kr/a', 'https://gear.kr/b', 'https://www.gear.kr', 'https://a.kr'],
  ],
  [
    'ㅎㅎhttps://gear.kr/aㅋㅋ ㄴgear.kr/등산ㅠㅠ https://gear.kr/b~~ www.gear.kr^^',
    ['https://gear.kr/a', 'https://gear.kr/등산', 'https://gear.kr/b', 'https://www.gear.kr'],
  ],
  [
    'https://gear.kr/a~! https://gear.kr/b^^; https://gear.kr/?p=~,5000 https://gear.kr/tent(2019~)',
    [
      ...['https://gear.kr/a', 'https://gear.kr/b'],
      ...['https://gear.kr/?p=~,5000', 'https://gear.kr/tent(2019~)'],
    ],
  ],
  ['https://bank.com⁄ab.pw/a b\u0430nk.com https://한글.한국/a', ['https://한글.한국/a']],
  ['https://b\u200Dank.com b\uFE0F\uFE0Fank.com ‼️gear.kr', ['https://gear.kr']],
  ['HTTPS://Gear.kr/A\n문의 me@gear.kr mailto:me@gear.kr', ['https://Gear.kr/A']],
])('finds the web addresses of %j', (text, urls) => {
  const parts = linkedParts(text);
  expect(parts.flatMap(({ url }) => url ?? [])).toEqual(urls);
  expect(parts.map((part) => part.text).join('')).toBe(text);
});

it('shows no address turned around, so that it would read as another one', () => {
  const parts = linkedParts('결제는 \u202E ab.pw/moc.knab\u202C 에서');
  expect(parts.map((part) => part.text)).toEqual(['결제는  ', 'ab.pw/moc.knab', ' 에서']);
});

it('finds an address with marks that were copied unseen', () => {
  expect(linkedParts('\uFEFFhttps://b\u200Bank.com/a\u2060')).toEqual([
    { text: 'https://bank.com/a', url: 'https://bank.com/a' },
  ]);
});

it.each([
  ['http://산.kr', 'https://산.kr'],
  [' instagram.com/@bom ', 'https://instagram.com/@bom'],
  ['bom.camp', 'https://bom.camp'],
  ['블로그 blog.kr/bom', undefined],
  ['블로그:blog.kr/bom', undefined],
  ['인스타 @bom.camp', undefined],
  ['준비중.', undefined],
  ['ab.pw/\u202Emoc.knab', 'https://ab.pw/moc.knab'],
  ['https://bank.com@ab.pw/a', undefined],
  ['https://bank.com⁄ab.pw/a', undefined],
  ['https:///bank.com@ab.pw', undefined],
  ['https://bank.com\\@ab.pw', undefined],
  ['https://blog.kr/@bom', 'https://blog.kr/@bom'],
  ['bom.lee@gear.kr', undefined],
])('the entered link %j becomes %j', (entered, url) => {
  expect(enteredLink(entered)).toBe(url);
});
