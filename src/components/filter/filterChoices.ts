import type { FilterScreen } from '@/foundation/filterState';

/** "record" stands for the sports of activity records. */
export type FilterPart = 'category' | 'record' | 'brand' | 'status';
export type FilterChoice = { part: FilterPart; id: number };

/** The filter while it is edited in the sheet. */
export type FilterDraft = {
  screen: FilterScreen;
  locationIndex: number;
  areaId: number;
  activityId: number;
  /** In the order in which they were chosen. */
  choices: readonly FilterChoice[];
};

export const chosenIds = ({ choices }: FilterDraft, part: FilterPart): number[] =>
  choices.filter((choice) => choice.part === part).map(({ id }) => id);
