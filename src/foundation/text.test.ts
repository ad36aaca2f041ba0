import { expect, it } from 'vitest';
import { splitByMatch } from './text';

const marked = (text: string, searched: string) =>
  splitByMatch(text, searched)
    .map((part) => (part.isEmphasised ? `[${part.text}]` : part.text))
    .join('');

it.each([
  ['원터치 텐트', '텐', '원터치 [텐]트'],
  ['MSR 텐트 msr', 'msr', '[MSR] 텐트 [msr]'],
  ['aaa', 'aa', '[aa]a'],
  ['1.5L (2인) 1x5L', '1.5', '[1.5]L (2인) 1x5L'],
  ['a((b+*[', '((b+*[', 'a[((b+*[]'],
  ['텐트', '', '텐트'],
  ['텐트', '침낭', '텐트'],
])('highlights in %j the matches of %j', (text, searched, shown) => {
  expect(marked(text, searched)).toBe(shown);
});
