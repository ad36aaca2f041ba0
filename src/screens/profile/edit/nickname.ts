import { MAX_LENGTH_PROFILE_NICKNAME } from '@/foundation/config';

/** Letters and vowels of Hangul alone or in syllables, Latin letters, digits, "." and "_". */
const ALLOWED = 'ㄱ-ㅣ가-힣a-zA-Z0-9._';
/** Keyboards with few keys put vowels together from these two. */
const TYPED = `${ALLOWED}\u318D\u11A2`;

const keep = (characters: string) => {
  const others = new RegExp(`[^${characters}]`, 'g');
  return (text: string) => text.replace(others, '').slice(0, MAX_LENGTH_PROFILE_NICKNAME);
};

/** What the field takes of a text while somebody types. */
export const typedNickname = keep(TYPED);

/** Whether something is in a text that no nickname may hold. */
export const hasOthers = (text: string) => new RegExp(`[^${TYPED}]`).test(text);

/** Nicknames have no capitals. */
export const wantedNickname = (text: string) => keep(ALLOWED)(text.toLowerCase());

export type Verdict = 'free' | 'taken' | 'refused';

/** The service's answer about a nickname, by its status. */
const verdicts: Readonly<Record<number, Verdict>> = { 404: 'free', 400: 'taken', 401: 'refused' };
export const verdictOf = (status?: number): Verdict | undefined => verdicts[status ?? 0];

/** What is typed, and what the last answer was about. It holds for that text alone. */
export type NicknameForm = { text: string; asked: string; verdict?: Verdict };

export const shownVerdict = ({ text, asked, verdict }: NicknameForm) =>
  text.toLowerCase() === asked ? verdict : undefined;

export const canChange = (form: NicknameForm, current: string): boolean =>
  shownVerdict(form) === 'free' && form.asked !== '' && form.asked !== current;
