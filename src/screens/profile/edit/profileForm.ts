import { removeSpace, replaceDoubleLineBreak } from '@/foundation/text';
import type { UserInfo } from '@/records';

const DAY = 24 * 60 * 60 * 1000;

/** Whoever has changed their nickname keeps it for two weeks. */
export function isNicknameLocked(changedAt: string | undefined, now: number): boolean {
  return Boolean(changedAt) && now - Date.parse(changedAt ?? '') <= 14 * DAY;
}

export type ProfileForm = { link: string; introduction: string };

export const startForm = (user?: UserInfo): ProfileForm => ({
  link: user?.weblink ?? '',
  introduction: user?.description ?? '',
});

export function hasChanged(form: ProfileForm, user?: UserInfo): boolean {
  const stored = startForm(user);
  return form.link !== stored.link || form.introduction !== stored.introduction;
}

/** The form as it is stored, or nothing when it stands like this already. */
export function formBody({ link, introduction }: ProfileForm, user?: UserInfo) {
  if (link === user?.weblink && introduction === user?.description) return undefined;
  return {
    weblink: removeSpace(link) && link.trim(),
    description: removeSpace(introduction) && replaceDoubleLineBreak(introduction).trim(),
  };
}
