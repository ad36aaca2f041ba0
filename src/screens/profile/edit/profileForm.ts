import { removeSpace, replaceDoubleLineBreak } from '@/foundation/text';
import type { UserInfo } from '@/records';
import { hasChanges } from '@/ui/form/hasChanges';

const DAY = 24 * 60 * 60 * 1000;

/** After a change, the nickname is locked for two weeks. */
export function isNicknameLocked(changedAt: string | undefined, now: number): boolean {
  return Boolean(changedAt) && now - Date.parse(changedAt ?? '') <= 14 * DAY;
}

export type ProfileForm = { link: string; introduction: string };

export const startForm = (user?: UserInfo): ProfileForm => ({
  link: user?.weblink ?? '',
  introduction: user?.description ?? '',
});

export const hasChanged = (form: ProfileForm, user?: UserInfo): boolean =>
  hasChanges(form, startForm(user));

/** The request body, or undefined if nothing has changed. */
export function formBody(form: ProfileForm, user?: UserInfo) {
  const stored = { link: user?.weblink, introduction: user?.description };
  if (!hasChanges<Partial<ProfileForm>>(form, stored)) return undefined;
  const { link, introduction } = form;
  return {
    weblink: removeSpace(link) && link.trim(),
    description: removeSpace(introduction) && replaceDoubleLineBreak(introduction).trim(),
  };
}
