import type { FilterScreen } from '@/foundation/filterState';

/** A record is a sport of activity records. */
export type FilterPart = 'category' | 'record' | 'brand' | 'status';
export type FilterChoice = { part: FilterPart; id: number };

/** A filter while the sheet changes it. */
export type FilterDraft = {
  screen: FilterScreen;
  locationIndex: number;
  areaId: number;
  activityId: number;
  /** In the order in which they were made. */
  choices: readonly FilterChoice[];
};

export const chosenIds = ({ choices }: FilterDraft, part: FilterPart): number[] =>
  choices.filter((choice) => choice.part === part).map(({ id }) => id);
