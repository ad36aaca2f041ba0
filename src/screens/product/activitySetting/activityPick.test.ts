import { expect, it } from 'vitest';
import type { SCREEN_PRODUCT } from '@/foundation/routes';
import {
  canApply,
  initialPick,
  type PickAction,
  type PickRequest,
  pickReducer,
  pickResult,
} from './activityPick';

const lists = {
  activityCategoryList: [
    {
      id: 1,
      name: '캠핑',
      categories: [
        { id: 11, name: '텐트' },
        { id: 12, name: '타프' },
        { id: 13, name: '랜턴' },
      ],
    },
    { id: 2, name: '등산', categories: [{ id: 21, name: '등산화' }] },
  ],
  feedCategoryList: [
    { id: 1, name: '일상', is_activity_stats: false },
    { id: 2, name: '질문', is_activity_stats: false },
  ],
};
const returnScreen: typeof SCREEN_PRODUCT = 'Product';

const activity = (id: number): PickAction => ({ type: 'activity', id });
const category = (id: number, isSingle = false): PickAction => ({
  type: 'category',
  id,
  isSingle,
  firstActivityId: 1,
});

function use(request: Omit<PickRequest, 'returnScreen'>, actions: PickAction[]) {
  const opened = { ...request, returnScreen };
  const pick = actions.reduce(pickReducer, initialPick(opened));
  return { canApply: canApply(pick, opened, lists), ...pickResult(pick, opened, lists) };
}

type Case = [string, Omit<PickRequest, 'returnScreen'>, PickAction[], object, string, string];

it.each<Case>([
  [
    'another activity without the categories of the last one',
    { activityId: 1, categoryId: 11 },
    [activity(2)],
    { type: 'product', activityId: 2, categoryIdList: [] },
    '등산_all',
    '등산_all',
  ],
  [
    'some categories, in the order of the taps',
    { activityId: 1, categoryId: 12 },
    [category(11)],
    { type: 'product', activityId: 1, categoryIdList: [12, 11] },
    '캠핑_텐트,타프',
    '캠핑_텐트,캠핑_타프',
  ],
  [
    'all categories as none',
    { activityId: 0 },
    [activity(1), category(11), category(12), category(13)],
    { type: 'product', activityId: 1, categoryIdList: [] },
    '캠핑_all',
    '캠핑_all',
  ],
  [
    'the last category of an upload',
    { activityId: 1, categoryId: 11, isUpload: true },
    [category(12, true)],
    { type: 'product', activityId: 1, categoryIdList: [12], isSetActivityByModal: true },
    '캠핑_타프',
    '캠핑_타프',
  ],
  [
    'an activity of crews',
    { type: 'crew', activityId: 1 },
    [activity(2)],
    { type: 'crew', activityId: 2 },
    '등산',
    '등산_all',
  ],
  [
    'a category of posts with the first activity',
    { type: 'feed' },
    [category(2)],
    { type: 'feed', activityId: 1, categoryIdList: [2] },
    '질문',
    '질문',
  ],
])('returns %s', (_, request, actions, params, product, tag) => {
  expect(use(request, actions)).toEqual({ canApply: true, params, product, tag });
});

it.each<[string, Omit<PickRequest, 'returnScreen'>, PickAction[]]>([
  ['without an activity', { activityId: 0 }, []],
  ['what it was opened with', { activityId: 1, categoryId: 11 }, [activity(2), activity(1)]],
  ['nothing after another tab', { activityId: 1 }, [{ type: 'kind', kind: 'product' }]],
  [
    'an upload without its category',
    { activityId: 1, categoryId: 11, isUpload: true },
    [category(11, true)],
  ],
  ['the same activity of crews', { type: 'crew', activityId: 1 }, [activity(2), activity(1)]],
])('does not return %s', (_, request, actions) => {
  expect(use(request, actions).canApply).toBe(false);
});
