import { MAX_LENGTH_PROFILE_NICKNAME } from '@/foundation/config';

/** Hangul letters and syllables, Latin letters, digits, "." and "_". */
const ALLOWED = 'ㄱ-ㅣ가-힣a-zA-Z0-9._';
/** Some Korean keyboards compose vowels from these two characters. */
const TYPED = `${ALLOWED}\u318D\u11A2`;

const keep = (characters: string) => {
  const others = new RegExp(`[^${characters}]`, 'g');
  return (text: string) => text.replace(others, '').slice(0, MAX_LENGTH_PROFILE_NICKNAME);
};

/** Filters the text while the user types. */
export const cleanNicknameInput = keep(TYPED);

/** Whether a text contains characters that nicknames can't have. */
export const hasForbiddenCharacters = (text: string) => new RegExp(`[^${TYPED}]`).test(text);

/** The nickname as it is sent: in lower case. */
export const normalizedNickname = (text: string) => keep(ALLOWED)(text.toLowerCase());

export type Verdict = 'free' | 'taken' | 'refused';

/** The meaning of the check's response status. */
const verdicts: Readonly<Record<number, Verdict>> = { 404: 'free', 400: 'taken', 401: 'refused' };
export const verdictOf = (status?: number): Verdict | undefined => verdicts[status ?? 0];

/** The typed text, and the last verdict, which holds only for the text that was checked. */
export type NicknameForm = { text: string; checked: string; verdict?: Verdict };

export const shownVerdict = ({ text, checked, verdict }: NicknameForm) =>
  text.toLowerCase() === checked ? verdict : undefined;

export const canChange = (form: NicknameForm, current: string): boolean =>
  shownVerdict(form) === 'free' && form.checked !== '' && form.checked !== current;
