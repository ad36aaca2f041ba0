/*
 * Checks, with a limit of four, which part of a changed text `withinLimit` keeps.
 */
import { expect, test } from 'vitest';
import { withinLimit } from './textLimit';

// Pasting into the middle of "가라" leaves one old character on each side, so 4 − 1 − 1 = 2 of the
// three pasted ones fit.
test.each([
  ['fits', '가', '가나', '가나'],
  ['completes the last syllable', '가나다ㄹ', '가나다라', '가나다라'],
  ['no longer fits', '가나다라', '가나다라ㅁ', '가나다라'],
  ['would move a consonant to a new syllable', '가나다란', '가나다라나', '가나다란'],
  ['no longer fits in the middle', '가나다라', '가마나다라', '가나다라'],
  ['is an emoji with room for half of it', '가나다', '가나다🏕', '가나다'],
  ['was pasted at the end', '가', '가나다라마', '가나다라'],
  ['was pasted in the middle', '가라', '가나다마라', '가나다라'],
  ['was pasted over the whole text', '가나다라', '산과들과숲', '산과들과'],
])('a key or text that %s', (_, before, text, kept) =>
  expect(withinLimit(before, text, 4)).toBe(kept),
);
