/*
 * Checks the helpers that turn raw values into shown texts and typed texts into plain values,
 * mostly with tables of input and result. Several tables call the helpers while they are being
 * built, so an exception there surfaces before the cases run. The expected texts are Korean and
 * change with the app's strings.
 */
import { describe, expect, it } from 'vitest';
import {
  beginningOf,
  emphasisParts,
  fillText,
  firstWords,
  isNonEmoji,
  removeEmoji,
  removeSpace,
  replaceDoubleLineBreak,
  replaceSpace,
  replaceSpaceLimit,
} from '../text';
import { atob, btoa, getHostname, matchUri, parseJSON } from './data';
import { getAmPmTime, getDuration, getFullDate, getStringDate, getTimeAgo } from './date';
import {
  getComma,
  getK,
  getProductPrice,
  insertedText,
  oneDecimal,
  phoneDigits,
  removeNonNumericComma,
} from './number';

describe('texts with placeholders', () => {
  it('leaves placeholders and replacement patterns within values as they are', () => {
    // The first value holds both placeholders and `$&`. Filling one after the other, or passing
    // values as replacement strings to `replace`, would alter it.
    expect(fillText('OOOO님이 XXXX에게', 'XXXX $& OOOO', '$1')).toBe('XXXX $& OOOO님이 $1에게');
  });

  // "로" follows a vowel or a final ㄹ, "으로" other final consonants. The ㄺ of 산기슭 doesn't count as
  // ㄹ. Latin and empty values keep the template's particle.
  it.each([
    ['성수동1가', "'성수동1가'로"],
    ['서울', "'서울'로"],
    ['명동', "'명동'으로"],
    ['산기슭', "'산기슭'으로"],
    ['Jeju', "'Jeju'으로"],
    ['', "''으로"],
  ])('chooses the particle after %j', (value, filled) => {
    expect(fillText("'OOOO'으로", value)).toBe(filled);
  });

  it('splits the emphasis before it fills the placeholders', () => {
    // Filled first, the `<>` within the value would count as a marker and split it.
    expect(emphasisParts('<>OOOO<> 까지', '가<>나')).toEqual([
      { text: '', isEmphasised: false },
      { text: '가<>나', isEmphasised: true },
      { text: ' 까지', isEmphasised: false },
    ]);
  });
});

// The boot takes two UTF-16 units, so a cut after 3 would halve it; it is dropped whole instead.
it.each([
  ['산행🥾', 3, '산행'],
  ['산행🥾', 4, '산행🥾'],
  ['🥾', 5, '🥾'],
  ['산행', 1, '산'],
])('%s cut after %i units is %s', (text, length, beginning) => {
  expect(beginningOf(text, length)).toBe(beginning);
});

// The whole text has 9 units. At 8 the last word would be cut, so it goes entirely; a text without
// blanks is cut inside the word.
it.each([
  ['북한산 아침 산행', 7, '북한산 아침'],
  ['북한산 아침 산행', 8, '북한산 아침'],
  ['북한산 아침 산행', 9, '북한산 아침 산행'],
  ['북한산아침산행', 3, '북한산'],
])('the first words of %s in %i units are %s', (text, length, words) => {
  expect(firstWords(text, length)).toBe(words);
});

describe('dates', () => {
  // Months count from 0, so this is 5 March, in local time like the formatting.
  const now = new Date(2024, 2, 5, 9, 7, 3).getTime();
  const second = 1000;
  const day = 86_400 * second;

  // Ages below a minute or in the future are raised to 1. A month counts as 30 days: 29 days stay
  // days, 31 give floor(31 / 30) = 1 month.
  it.each([
    [59 * second, '1분 전'],
    [-60 * second, '1분 전'],
    [3 * 3600 * second, '3시간 전'],
    [29 * day, '29일 전'],
    [31 * day, '1달 전'],
    [400 * day, '1년 전'],
  ])('%i ms ago is shown as %s', (age, text) => {
    expect(getTimeAgo(now - age, now)).toBe(text);
  });

  // 3725 seconds are 1 h 2 min 5 s; without hours, the hour is simply dropped. The last row joins
  // three results for unreadable times, which must all be empty.
  it.each([
    [getStringDate(now, true), '2024년 3월 5일 화요일'],
    [getFullDate(now), '2024-03-05 09:07:03'],
    [getFullDate(now, 'date', true), '2024/03/05'],
    [getFullDate(now, 'hour'), '2024-03-05 09:00:00'],
    [getAmPmTime(new Date(2024, 2, 5, 0, 5)), '오전 12:05'],
    [getAmPmTime(new Date(2024, 2, 5, 13, 7, 9), true), '오후 1:07:09'],
    [getDuration(3725, true), '01:02:05'],
    [getDuration(3725), '02:05'],
    [getDuration(100 * 3600, true), '99:60:60'],
    [getTimeAgo('그때') + getStringDate(undefined) + getFullDate(''), ''],
  ])('formats %s', (text, expected) => {
    expect(text).toBe(expected);
  });
});

describe('numbers', () => {
  // 1.25 is exact in binary and rounds up to 1.3, but 1.95 is stored slightly lower and gives 1.9.
  // `oneDecimal` must still give 4.4 for 4.35, where `toFixed(1)` gives 4.3. 999950 keeps its "k"
  // although it rounds to 1000. From a million won, prices are cut to whole units of 10,000.
  it.each([
    [getComma(1234567), '1,234,567'],
    [getComma(-1234), '-1,234'],
    [getComma(1234.56789), '1,234.56789'],
    [getComma(undefined), '0'],
    [getK(999), '999'],
    [getK(1250), '1.3k'],
    [getK(1950), '1.9k'],
    [oneDecimal(4.35), '4.4'],
    [getK(999950), '1000k'],
    [getK('2500000'), '2.5m'],
    [getK('12a'), '0'],
    [getProductPrice(999999), '999,999원'],
    [getProductPrice(1000000), '100만원'],
    [getProductPrice(undefined), '0원'],
    [getProductPrice(12345678), '1,234만원'],
  ])('formats %s', (text, expected) => {
    expect(text).toBe(expected);
  });
});

// The decimal key of a number pad writes what the phone's region puts there.
it.each([
  ['12.5', '12.5'],
  ['12,', '12.'],
  ['12,5', '12.5'],
  ['١٢٫٥', '12.5'],
  ['1,234.5 km', '1234.5'],
  ['1,234,567', '1234567'],
])('the number %s becomes %s', (text, number) => {
  expect(removeNonNumericComma(text)).toBe(number);
});

// A leading 82 becomes 0, without doubling a 0 that is already there. An 82 further inside, or one
// standing alone, stays.
it.each([
  ['+82 10 1234 5678', '01012345678'],
  ['82-10-1234-5678', '01012345678'],
  ['+82 (0)10-1234-5678', '01012345678'],
  ['+82 2 123 4567', '021234567'],
  ['010-8210-1234', '01082101234'],
  ['82', '82'],
  ['٠١٠ ١٢٣٤ ٥٦٧٨', '01012345678'],
  ['۰۱۰ ۱۲۳۴ ۵۶۷۸', '01012345678'],
  ['０１０－１２３４－５６７８', '01012345678'],
])('the phone number %s becomes %s', (text, digits) => {
  expect(phoneDigits(text)).toBe(digits);
});

// Typed characters are found only if the old number survives around them: 22|99|01 gives 99.
// Otherwise the whole new text is returned.
it.each([
  ['behind it', '22019', '9'],
  ['before it', '92201', '9'],
  ['within it, twice', '229901', '99'],
  ['in its place', '9047', '9047'],
  ['after a deletion', '220', '220'],
  ['as a longer one', '904712', '904712'],
])('finds the characters typed into a number %s', (_, text, typed) => {
  expect(insertedText('2201', text)).toBe(typed);
});

describe('cleaning of typed texts', () => {
  it('treats input of invisible characters as empty', () => {
    // Neither U+3164 nor U+200B is matched by `\s`, so `trim()` would leave them.
    expect(removeSpace('\u3164 \u200B\n')).toBe('');
  });

  // The limit for a run of blanks is 80: 79 spaces stay, 90 line breaks become 80 spaces.
  it.each([
    [replaceSpace('텐트  \n팝니다\t급'), '텐트 팝니다\t급'],
    [replaceDoubleLineBreak('가\n\n\n\n나\n \n다'), '가\n\n나\n \n다'],
    [
      replaceSpaceLimit(`가${' '.repeat(79)}나${'\n'.repeat(90)}`),
      `가${' '.repeat(79)}나${' '.repeat(80)}`,
    ],
  ])('shortens runs of blanks: %j', (text, expected) => {
    expect(text).toBe(expected);
  });

  it('tells emoji from other characters', () => {
    // The variation selector after the tent remains, while the keycap goes along with its digit;
    // the plain 2 stays.
    expect(removeEmoji('텐트🏕️ 2개 1️⃣ ☀ 🇰🇷!')).toBe('텐트\uFE0F 2개   !');
    expect([isNonEmoji(''), isNonEmoji('텐트 #1'), isNonEmoji('☀')]).toEqual([false, true, false]);
  });
});

describe('parsing', () => {
  it('parses JSON with raw line breaks in its strings, and returns other texts unchanged', () => {
    expect(parseJSON('{"a":"한 줄\n두 줄"}')).toEqual({ a: '한 줄\n두 줄' });
    // A break between tokens is escaped as well, which makes the JSON invalid, so the text comes
    // back.
    expect(parseJSON('{\n"a":1}')).toBe('{\n"a":1}');
    expect(parseJSON('아님')).toBe('아님');
  });

  // `-` and `_` are outside the standard Base64 alphabet and Hangul is outside Latin-1, so both
  // conversions fail and return their input.
  it.each([
    [atob('a-b_'), 'a-b_'],
    [btoa('한글'), '한글'],
    [getHostname('HTTPS://gear.kr:80/a?b'), 'gear.kr:80'],
    [matchUri('여기 https://gear.kr/tent?id=1 보세요'), 'gear.kr/tent?id=1'],
    [matchUri('없음'), ''],
  ])('returns %s', (text, expected) => {
    expect(text).toBe(expected);
  });
});
