import type { RouteParams, SCREEN_MODAL_CREW_UPLOAD } from '@/foundation/routes';

/** The selected people: those with these ids, or with `isAll` everybody except them. */
export type Selection = { isAll: boolean; ids: readonly number[] };

type Handed = NonNullable<RouteParams[typeof SCREEN_MODAL_CREW_UPLOAD]>;

export const nobody: Selection = { isAll: false, ids: [] };
const everybody: Selection = { isAll: true, ids: [] };

/**
 * Normalises a selection that names everybody one by one. This needs the complete list: comparing
 * counts isn't enough, since people may have left the list or come from a search.
 */
export const normalised = (
  selection: Selection,
  shown: readonly { id: number }[],
  total: number,
): Selection => {
  if (total <= 0 || selection.ids.length < total) return selection;
  const named = new Set(selection.ids);
  const people = new Set(shown.map(({ id }) => id));
  if (people.size !== total || [...people].some((id) => !named.has(id))) return selection;
  return selection.isAll ? nobody : everybody;
};

export const isChosen = ({ isAll, ids }: Selection, id: number): boolean =>
  isAll !== ids.includes(id);

export const toggled = ({ isAll, ids }: Selection, id: number): Selection => ({
  isAll,
  ids: ids.includes(id) ? ids.filter((each) => each !== id) : [...ids, id],
});

export const isEverybody = ({ isAll, ids }: Selection, total: number): boolean =>
  total > 0 && isAll && ids.length === 0;

export const toggledAll = ({ isAll, ids }: Selection): Selection =>
  isAll && ids.length === 0 ? nobody : everybody;

/** Whether all of these people are selected, such as the results of a search. */
export const areChosen = (selection: Selection, ids: readonly number[]): boolean =>
  ids.length > 0 && ids.every((id) => isChosen(selection, id));

export const withSelected = (
  selection: Selection,
  ids: readonly number[],
  isOn: boolean,
): Selection => ids.filter((id) => isChosen(selection, id) !== isOn).reduce(toggled, selection);

export const countOf = ({ isAll, ids }: Selection, total: number): number =>
  isAll ? Math.max(total - ids.length, 0) : ids.length;

export const isSameSelection = (one: Selection, other: Selection): boolean =>
  one.isAll === other.isAll &&
  one.ids.length === other.ids.length &&
  one.ids.every((id) => other.ids.includes(id));

/** Reads the selection from route parameters. */
export const fromParams = ({ isInviteAll, inviteList, excludeList }: Handed): Selection => ({
  isAll: Boolean(isInviteAll),
  ids: (isInviteAll ? excludeList : inviteList) ?? [],
});
export const toParams = ({ isAll, ids }: Selection, totalMemberCount: number) => ({
  isInviteAll: isAll,
  totalMemberCount,
  inviteList: isAll ? [] : [...ids],
  excludeList: isAll ? [...ids] : [],
});

/** The selection as a request body. */
export const invitationOf = ({ isAll, ids }: Selection) => ({
  suffix: `?is_all=${isAll}` as const,
  body: { user_ids: isAll ? [] : [...ids], exclude_user_ids: isAll ? [...ids] : [] },
});
