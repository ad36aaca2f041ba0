import { expect, test } from 'vitest';
import type { UserInfo } from '@/records';
import { testEachField } from '../../../../test/testEachField';
import {
  canChange,
  cleanNicknameInput,
  hasForbiddenCharacters,
  normalizedNickname,
  shownVerdict,
} from './nickname';
import { formBody, hasChanged, isNicknameLocked, type ProfileForm, startForm } from './profileForm';

test('the field accepts the characters of nicknames, and those from which keyboards compose Hangul', () => {
  const cases: [typed: string, taken: string, wanted: string][] = [
    ['Mountain-곰 🏔', 'Mountain곰', 'mountain곰'],
    ['ㅎㅏㄴ', 'ㅎㅏㄴ', 'ㅎㅏㄴ'],
    ['ㄱㆍᆢ_.', 'ㄱㆍᆢ_.', 'ㄱ_.'],
    ['-a-b-c-d-e-f-g-h-i-j-k-l-m', 'abcdefghijkl', 'abcdefghijkl'],
  ];
  for (const [typed, taken, wanted] of cases) {
    expect([cleanNicknameInput(typed), normalizedNickname(taken)]).toEqual([taken, wanted]);
    expect(hasForbiddenCharacters(typed)).toBe(/[- ]/.test(typed));
  }
});

test('a verdict holds only for the nickname that was checked', () => {
  const free = { text: 'Bear', checked: 'bear', verdict: 'free' } as const;
  const cases = [
    [free, 'deer', 'free', true],
    [free, 'bear', 'free', false],
    [{ ...free, text: 'bears' }, 'deer', undefined, false],
    [{ ...free, verdict: 'taken' }, 'deer', 'taken', false],
  ] as const;
  for (const [form, current, verdict, isReady] of cases) {
    expect(shownVerdict(form)).toBe(verdict);
    expect(canChange(form, current)).toBe(isReady);
  }
});

test('a nickname is locked for two weeks after a change', () => {
  const now = Date.parse('2026-03-15T00:00:00Z');
  const cases = [
    [undefined, false],
    ['2026-03-02T00:00:00Z', true],
    ['2026-03-01T00:00:00Z', true],
    ['2026-02-28T23:59:59Z', false],
  ] as const;
  for (const [changedAt, isLocked] of cases) {
    expect(isNicknameLocked(changedAt, now)).toBe(isLocked);
  }
});

const user = { weblink: 'https://example.com', description: '산이 좋아요' } as UserInfo;
testEachField<ProfileForm>({
  opened: startForm(user),
  others: { link: 'https://example.org', introduction: '바다도 좋아요' },
  request: (form) => formBody(form),
  hasChanged: (form) => hasChanged(form, user),
});

test('blank texts are saved as empty', () => {
  expect(formBody({ link: ' \u3164', introduction: '\n \n' })).toEqual({
    weblink: '',
    description: '',
  });
});
