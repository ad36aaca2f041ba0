/*
 * Checks how route parameters and the location become the requests for posts and crews: defaults,
 * order of ids, distance and participation.
 */
import { expect, it } from 'vitest';
import { communityQueries } from './communityQuery';

/**
 * The distance is set although the area is 0, so the first test also shows that it is left out.
 */
const everywhere = { areaId: 0, crewDistance: 3 };

it('requests everything, latest first, without a filter', () => {
  // The strict comparison also fails on an additional key, such as a distance.
  expect(communityQueries({}, everywhere)).toStrictEqual({
    posts: {
      area_id: '',
      sort: 'latest',
      category_ids: '',
      sport_type_ids: '',
      is_interacted: undefined,
    },
    crews: { area_id: '', sort: 'latest', activity_id: '', is_member: undefined },
  });
});

// The ids are sorted as numbers: 12 and 3 become "3,12", where sorting as text would give "12,3".
it('sorts the chosen ids, and sends the distance only with an area', () => {
  const chosen = { feedCategoryIdList: [12, 3], feedActivityIdList: [2, 1], crewActivityId: 4 };
  const { posts, crews } = communityQueries(chosen, { areaId: 7, crewDistance: 3 });
  expect(posts).toMatchObject({ area_id: 7, category_ids: '3,12', sport_type_ids: '1,2' });
  expect(posts).not.toHaveProperty('distance');
  expect(crews).toMatchObject({ area_id: 7, activity_id: 4, distance: 3 });
});

it.each([
  [1, true],
  [2, false],
])('filters by participation: %i', (joinStatusQuery, takesPart) => {
  const { posts, crews } = communityQueries({ joinStatusQuery }, everywhere);
  expect([posts.is_interacted, crews.is_member]).toEqual([takesPart, takesPart]);
});
