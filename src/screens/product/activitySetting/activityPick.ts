import type { RootParams, SCREEN_MODAL_ACTIVITY_SETTING } from '@/foundation/routes';
import type { Activity, Category, FeedCategory } from '@/records';

/** The picker's route parameters. */
export type PickRequest = RootParams[typeof SCREEN_MODAL_ACTIVITY_SETTING];
export type PickKind = NonNullable<PickRequest['type']>;

const NONE = -1;

/**
 * The displayed activity (`shownId`) can differ from the one that the chosen categories belong to
 * (`ownerId`).
 */
export type ActivityPick = {
  kind: PickKind;
  shownId: number;
  ownerId: number;
  categoryIds: readonly number[];
};

type PickLists = {
  readonly activityCategoryList: readonly Activity[];
  readonly feedCategoryList: readonly FeedCategory[];
};

export type PickAction =
  | { type: 'kind'; kind: PickKind }
  | { type: 'activity'; id: number }
  | { type: 'category'; id: number; isSingle: boolean; firstActivityId: number };

export function initialPick({
  type,
  activityId = NONE,
  categoryId = 0,
}: PickRequest): ActivityPick {
  return {
    kind: type ?? 'product',
    shownId: activityId,
    ownerId: activityId,
    categoryIds: categoryId > 0 ? [categoryId] : [],
  };
}

export function pickReducer(pick: ActivityPick, action: PickAction): ActivityPick {
  switch (action.type) {
    case 'kind':
      return { kind: action.kind, shownId: NONE, ownerId: NONE, categoryIds: [] };
    case 'activity':
      return {
        ...pick,
        shownId: action.id,
        ownerId: pick.kind === 'crew' ? action.id : pick.ownerId,
      };
    case 'category': {
      const { id, isSingle } = action;
      const shownId = pick.shownId === NONE ? action.firstActivityId : pick.shownId;
      const isNewOwner = shownId !== pick.ownerId;
      const chosen = isNewOwner ? [] : pick.categoryIds;
      const others = isSingle ? [] : chosen.filter((other) => other !== id);
      const categoryIds = chosen.includes(id) ? others : [...others, id];
      return { ...pick, shownId, ownerId: shownId, categoryIds };
    }
  }
}

/** Falls back to the first activity. */
export const activityAt = ({ activityCategoryList }: PickLists, id: number): Activity | undefined =>
  activityCategoryList.find((activity) => activity.id === id) ?? activityCategoryList[0];

/** The categories to choose from. */
export function offeredCategories(
  { kind, shownId }: Pick<ActivityPick, 'kind' | 'shownId'>,
  lists: PickLists,
): readonly (Category | FeedCategory)[] {
  if (kind === 'feed') return lists.feedCategoryList;
  return activityAt(lists, shownId)?.categories ?? [];
}

const keyOf = (ids: readonly number[]) => [...ids].sort((one, other) => one - other).join();

/** Whether there is a changed selection to return. */
export function canApply(pick: ActivityPick, request: PickRequest, lists: PickLists): boolean {
  const { activityId = NONE, categoryId = 0, isUpload } = request;
  const { kind, shownId, ownerId, categoryIds } = pick;
  if (kind === 'feed') return true;
  if (kind === 'crew') return ownerId !== NONE && ownerId !== activityId;
  if (isUpload) {
    return categoryIds.length > 0 && keyOf(categoryIds) !== keyOf(initialPick(request).categoryIds);
  }
  const opened = offeredCategories({ kind, shownId: activityId }, lists).filter(
    ({ id }) => id === categoryId,
  );
  const isSame = keyOf(categoryIds) === keyOf(opened.map(({ id }) => id));
  return shownId > 0 && (shownId !== activityId || !isSame);
}

/** The route parameters to return, and the names of the selection in the statistics. */
export function pickResult(pick: ActivityPick, { isUpload }: PickRequest, lists: PickLists) {
  const { kind, shownId, ownerId } = pick;
  const activityId = isUpload && kind !== 'crew' ? ownerId : shownId;
  const offered = offeredCategories({ kind, shownId: activityId }, lists);
  const chosen = isUpload || ownerId === shownId ? pick.categoryIds : [];
  const isPart = chosen.length > 0 && chosen.length !== offered.length;

  const categoryIdList = isUpload ? chosen.slice(0, 1) : chosen.filter(() => isPart);
  const params = {
    type: kind,
    activityId,
    ...(kind !== 'crew' && { categoryIdList }),
    ...(isUpload && kind === 'product' && { isSetActivityByModal: true }),
  };

  const named = offered.filter(({ id }) => chosen.includes(id)).map(({ name }) => name);
  const names = isPart ? named : ['all'];
  if (kind === 'feed') return { params, product: names.join(), tag: names.join() };
  const activity = activityAt(lists, activityId)?.name ?? '';
  return {
    params,
    product: kind === 'crew' ? activity : `${activity}_${names}`,
    tag: names.map((name) => `${activity}_${name}`).join(),
  };
}
