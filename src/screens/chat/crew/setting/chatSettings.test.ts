import { expect, it } from 'vitest';
import { withTexts } from './chatSettings';

const chat = { title: '수다방', welcome_message: '반가워요', is_owner_only: true };
const GREETING = '환영합니다! 인사 부탁 드려요 :)';

it.each([
  ['the same', {}, undefined],
  ['another title', { title: '산악회 ' }, { title: '산악회 ' }],
  ['a title of blanks', { title: ' \n' }, undefined],
  ['a title of blanks beside a new greeting', { title: ' ', welcome: '어서 오세요' }, undefined],
  ['no greeting', { welcome: '' }, { welcome_message: GREETING }],
  ['a greeting of blanks', { welcome: '  ' }, undefined],
  [
    'one beside another title',
    { title: 'A', welcome: ' ' },
    { title: 'A', welcome_message: GREETING },
  ],
  ['a greeting with gaps', { welcome: '\n가\n\n\n\n나 ' }, { welcome_message: '가\n\n나' }],
])('saves %s', (_, typed, changed) => {
  const texts = { title: chat.title, welcome: chat.welcome_message, ...typed };
  expect(withTexts(chat, texts)).toEqual(changed && { ...chat, is_private: false, ...changed });
});
