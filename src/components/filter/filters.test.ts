/*
 * Tests the filter logic without rendering anything. `use` opens a draft, runs the actions through
 * the reducer, and derives chips, result and reports from that one draft, so a case can check any
 * of them. The chips of the bar are tested apart, because `chipsOf` takes the stored filter
 * instead of a draft. All cases share the lists and the user below, so a changed id or name there
 * affects expectations throughout.
 */
import { describe, expect, it } from 'vitest';
import type { FilterResult, FilterScreen, FilterSheetProps } from '@/foundation/filterState';
import { chipsOf } from './chipsOf';
import { type FilterLists, filterKinds } from './filterKinds';
import { filterReports } from './filterReports';
import {
  addedFilters,
  type FilterAction,
  filterReducer,
  isFull,
  openedDraft,
  toFilterState,
} from './sheet/filterDraft';

/**
 * Object keys come back as strings, hence `Number`. Integer keys are also enumerated in ascending
 * order, so the options are sorted by id however they are written.
 */
const named = (names: Record<number, string>) =>
  Object.entries(names).map(([id, name]) => ({ id: Number(id), name }));

/**
 * Ids repeat across the lists: 1 is an activity, a post category, a sport, a brand and a grade.
 * Matching an id without its part therefore shows up in the cases. Activity 3 is `list_only`, so
 * the crew sheet leaves it out, while products still get a section for it, with no options.
 */
const lists: FilterLists = {
  activityCategoryList: [
    { id: 1, name: '캠핑', categories: named({ 9: '텐트', 10: '타프', 11: '랜턴' }) },
    { id: 2, name: '등산', categories: named({ 20: '등산화', 21: '배낭' }) },
    { id: 3, name: '기타', list_only: true, categories: [] },
  ],
  // The service numbers both from 1.
  feedCategoryList: named({ 1: '활동기록', 2: '일상', 3: '질문' }).map((category) => ({
    ...category,
    is_activity_stats: category.id === 1,
  })),
  sportTypeList: named({ 1: '등산', 2: '러닝' }).map((sport) => ({
    ...sport,
    metrics: [],
    metrics_for_list: [],
  })),
  brandList: named({ 1: 'Alpha', 2: 'beta' }),
  productGradeList: named({ 1: '중고', 2: '미개봉' }),
};

const area = (id: number) => ({ id, dong: `${id}동`, address: `서울 ${id}동` });
/**
 * By location index, 0 is all areas, 1 is area 5, and 2, 3 and 4 are the interest areas 6, 7 and
 * 8.
 */
const user = { area: area(5), interest_area: [area(6), area(7), area(8)] };

/**
 * Finds a section by its heading and throws on a wrong title, so that a typing error can't slip
 * into an action as undefined. The sections are built anew on each call, so the reducer has to
 * compare them by content and not by identity.
 */
const section = (screen: FilterScreen, title: string) => {
  const found = filterKinds[screen].sections(lists).find((one) => one.title === title);
  if (!found) throw new Error(title);
  return found;
};
const option = (screen: FilterScreen, title: string, id: number): FilterAction => ({
  type: 'option',
  section: section(screen, title),
  id,
});
const allOf = (screen: FilterScreen, title: string): FilterAction => ({
  type: 'allOptions',
  section: section(screen, title),
});

/** Opens the sheet, dispatches the actions and applies the filter. */
function use(props: FilterSheetProps, actions: FilterAction[] = [], locationIndex = 0) {
  // The index is a separate argument because `FilterSheetProps` has no `locationIndex`. `opened`
  // is kept as the baseline for the reports: a reducer that modified it in place would make the
  // changes disappear from them.
  const opened = openedDraft(props, locationIndex, lists);
  const draft = actions.reduce(filterReducer, opened);
  return {
    draft,
    chips: addedFilters(draft, lists, props.productBrand).map(({ name }) => name),
    result: toFilterState(draft, user),
    reports: filterReports(opened, draft, lists, user),
  };
}

type Case = [
  name: string,
  props: FilterSheetProps,
  actions: FilterAction[],
  chips: string[],
  result: Partial<FilterResult>,
];

/**
 * The ids are deliberately out of order, so an ascending result proves that they were sorted.
 */
const camping = { screen: 'product', activityId: 1, categoryIdList: [11, 9] } as const;
/**
 * Id 2 is both the post category 일상 and the sport 러닝.
 */
const posts = { screen: 'feed', categoryIdList: [2], feedActivityIdList: [2, 1] } as const;

describe('the filter sheet', () => {
  // Chips and result are ordered differently. The opened choices stand in list order and later
  // ones are appended, while the result is ascending: 텐트 and 랜턴, then 타프 added and 텐트 removed,
  // show as 랜턴, 타프 but return [10, 11]. An id that is no longer offered, such as 99, has no chip
  // yet stays in the result. Removing the categories one by one keeps the activity, whereas a
  // second tap on "all" clears it to 0.
  it.each<Case>([
    [
      'sorts the chosen options like the lists, and keeps ids that are no longer offered',
      { ...camping, categoryIdList: [11, 99, 9], brandIdList: [7, 2], productGradeId: 2 },
      [],
      ['텐트', '랜턴', 'beta', '미개봉'],
      { activityId: 1, categoryIdList: [9, 11, 99], brandIdList: [2, 7], productGradeId: 2 },
    ],
    [
      'adds and removes categories of one activity',
      camping,
      [option('product', '캠핑', 10), option('product', '캠핑', 9)],
      ['랜턴', '타프'],
      { activityId: 1, categoryIdList: [10, 11] },
    ],
    [
      'replaces the categories when one of another activity is chosen',
      camping,
      [option('product', '등산', 21)],
      ['배낭'],
      { activityId: 2, categoryIdList: [21] },
    ],
    [
      'selects all categories of an activity, which stays selected when they are removed one by one',
      camping,
      [allOf('product', '캠핑'), ...[9, 10, 11].map((id) => option('product', '캠핑', id))],
      [],
      { activityId: 1, categoryIdList: [] },
    ],
    [
      'selects a whole activity, then deselects it',
      { ...camping, screen: 'search' },
      [allOf('search', '등산'), allOf('search', '등산')],
      [],
      { activityId: 0, categoryIdList: [] },
    ],
    [
      'distinguishes a post category from the sport with the same id',
      posts,
      [{ type: 'remove', choice: { part: 'record', id: 2 } }, option('feed', '게시글', 3)],
      ['일상', '등산', '질문'],
      { activityId: 0, categoryIdList: [2, 3], feedActivityIdList: [1] },
    ],
    [
      'clears one section of posts and keeps the other',
      { ...posts, activityId: 4 },
      [allOf('feed', '활동기록')],
      ['일상'],
      { activityId: 0, categoryIdList: [2], feedActivityIdList: [] },
    ],
    [
      'allows a single activity for crews',
      { screen: 'crew', activityId: 1, categoryIdList: [1] },
      [option('crew', '액티비티', 2)],
      ['등산'],
      { activityId: 2, categoryIdList: [2] },
    ],
    [
      'clears the activity of crews with a second tap',
      { screen: 'crew', activityId: 1 },
      [option('crew', '액티비티', 1)],
      [],
      { activityId: 0, categoryIdList: [] },
    ],
    [
      'clears the activity of crews when its chip is removed, also by a double tap',
      { screen: 'crew', activityId: 1, categoryIdList: [1], joinStatusQuery: 2 },
      [
        { type: 'remove', choice: { part: 'category', id: 1 } },
        { type: 'remove', choice: { part: 'category', id: 1 } },
      ],
      ['미참여'],
      { activityId: 0, categoryIdList: [], joinStatusQuery: 2 },
    ],
    [
      'holds one status, and none for "all"',
      { screen: 'feed', joinStatusQuery: 1 },
      [
        { type: 'status', id: 2 },
        { type: 'status', id: 2 },
        { type: 'status', id: 0 },
      ],
      [],
      { joinStatusQuery: 0 },
    ],
    [
      'keeps the condition in the brand hall without showing it',
      { screen: 'product', productBrand: 'brand', productGradeId: 1 },
      [{ type: 'brand', id: 2 }],
      ['beta'],
      { productGradeId: 1, brandIdList: [2] },
    ],
    [
      'resets everything at once',
      { ...camping, locationId: 6, brandIdList: [1], productGradeId: 1 },
      [{ type: 'reset' }],
      [],
      { locationIndex: 0, locationId: 0, activityId: 0, categoryIdList: [], brandIdList: [] },
    ],
  ])('%s', (_, props, actions, chips, result) => {
    const used = use(props, actions);
    expect(used.chips).toEqual(chips);
    // Fields that a case doesn't list are ignored, but arrays must match completely.
    expect(used.result).toMatchObject(result);
  });

  // The second column holds the fields that a screen has besides the four common ones. The sheet
  // is opened without any filter here, so the fields must be present even when nothing is chosen.
  it.each<[FilterScreen, string[]]>([
    ['product', ['productGradeId', 'brandIdList']],
    ['search', ['productGradeId', 'brandIdList']],
    ['crew', ['joinStatusQuery']],
    ['feed', ['feedActivityIdList', 'joinStatusQuery']],
  ])('returns only the fields of %s filters', (screen, own) => {
    const common = ['locationIndex', 'locationId', 'activityId', 'categoryIdList'];
    // Both sides are sorted because the order of the keys doesn't matter.
    expect(Object.keys(use({ screen }).result).sort()).toEqual([...common, ...own].sort());
  });

  it('marks a section as full when all of it is chosen, in its own activity', () => {
    // Choosing all of 등산 replaces the camping categories that the draft was opened with.
    const { draft } = use(camping, [allOf('product', '등산')]);
    expect(isFull(draft, section('product', '등산'))).toBe(true);
    expect(isFull(draft, section('product', '캠핑'))).toBe(false);
    // This section has no options: none chosen out of none must not count as full.
    expect(isFull(draft, section('product', '기타'))).toBe(false);
  });
});

describe('a chosen interest area', () => {
  const chosen = { screen: 'crew', locationId: 7 } as const;
  // The columns after the name are the remaining interest areas, the index before the change, and
  // the expected index and id. With area 6 deleted, area 7 moves from index 3 to 2.
  it.each([
    ['moves to its new index when an earlier one is deleted', [7, 8], 3, 2, 7],
    ['is replaced by all areas when it is deleted itself', [6, 8], 3, 0, 0],
    ['stays when another is added', [6, 7, 8, 9], 3, 3, 7],
  ])('%s', (_, ids, index, locationIndex, locationId) => {
    const changed = { ...user, interest_area: ids.map(area) };
    const { draft } = use(chosen, [{ type: 'areasChanged', user: changed }], index);
    // The result is made again with the changed areas, since `use` makes its own with the original
    // user.
    expect(toFilterState(draft, changed)).toMatchObject({ locationIndex, locationId });
  });
});

describe('reports of an applied filter', () => {
  // Index 1 is the user's activity area, which the event calls "current".
  const near: FilterAction = { type: 'area', index: 1, id: 5 };
  const status = (id: number): FilterAction => ({ type: 'status', id });
  // In the second to last group of changes, tapping the post category 2 again removes the only
  // one, so the name becomes "all"; the removed sport leaves no trace. For the whole activity, 20
  // and 21 are all that 등산 offers, which gives "등산_all".
  it.each<[string, FilterSheetProps, FilterAction[], object]>([
    ['nothing for a change that was undone', camping, [status(1), status(0)], {}],
    ['nothing for brands', camping, [{ type: 'brand', id: 1 }], {}],
    [
      'the area, the categories by name, and the grade',
      { ...camping, categoryIdList: [] },
      [near, option('product', '캠핑', 11), option('product', '캠핑', 9), status(2)],
      {
        filter_location: {
          place: 'store',
          content: 'store',
          type: 'current',
          location: '서울 5동',
        },
        filter_category: { place: 'store', content: 'store', activity_product: '캠핑_텐트,랜턴' },
        filter_condition: { place: 'store', status: 'new' },
      },
    ],
    [
      'a whole activity, and all areas',
      { ...camping, locationId: 6 },
      [{ type: 'reset' }, allOf('product', '등산')],
      {
        filter_location: { place: 'store', content: 'store', type: 'all', location: 'all' },
        filter_category: { place: 'store', content: 'store', activity_product: '등산_all' },
      },
    ],
    [
      'the categories of posts, but not their sports',
      posts,
      [option('feed', '게시글', 2), option('feed', '활동기록', 1), status(2)],
      {
        filter_category: { place: 'find', content: 'feed', activity_product: 'all' },
        filter_condition: { place: 'find', status: 'notjoined' },
      },
    ],
    [
      'the activity of crews',
      { screen: 'crew' },
      [option('crew', '액티비티', 2)],
      { filter_category: { place: 'crew', content: 'crew', activity_product: '등산' } },
    ],
  ])('contain %s', (_, props, actions, reports) => {
    // `toEqual` also fails on an additional event, which `toMatchObject` would let pass.
    expect(use(props, actions).reports).toEqual(reports);
  });
});

describe('the chips of the bar', () => {
  // A chip names the first id as stored and counts the others: [11, 9] gives "랜턴 외 1". For posts
  // the sports 2 and 1 come before category 2, hence 러닝 and two more. Location index 3 is the
  // second interest area, 7동, while index 9 has no area and falls back to the tab title. Crew
  // activity 3 is missing from the sheet but still gets its name.
  it.each<[string, Parameters<typeof chipsOf>[0], string[]]>([
    [
      'a summary of the filter',
      { ...camping, locationIndex: 3, brandIdList: [2, 1], productGradeId: 1 },
      ['7동', '랜턴 외 1', 'beta 외 1', '중고'],
    ],
    [
      'neither area nor condition in the brand hall',
      { screen: 'product', productBrand: 'brand', locationIndex: 1, productGradeId: 1 },
      ['카테고리', '브랜드'],
    ],
    [
      'sports before post categories, and the tab title for an area that no longer exists',
      { ...posts, locationIndex: 9, joinStatusQuery: 1 },
      ['지역', '러닝 외 2', '참여'],
    ],
    [
      'the activity of crews, even if the sheet does not offer it',
      { screen: 'crew', locationIndex: 0, activityId: 3, categoryIdList: [3] },
      ['전 지역', '기타', '참여상태'],
    ],
  ])('show %s', (_, filter, texts) => {
    expect(chipsOf(filter, lists, user).map(({ text }) => text)).toEqual(texts);
  });
});
