import { expect, it } from 'vitest';
import { boxAround, defaultRegion, placesOf } from './mapPlaces';

it('requests an area twice as large as the visible one', () => {
  expect(boxAround(defaultRegion)).toBe('126.66752220000001,37.23609444,127.2675222,37.83609444');
  const world = { latitude: 37, longitude: 127, latitudeDelta: 100, longitudeDelta: 120 };
  expect(boxAround(world)).toBe('7,-63,180,90');
});

it('groups items at the same position, and leaves out those without one', () => {
  const here = { latitude: 37.5, longitude: 127 };
  const crowd = Array.from({ length: 300 }, (_, index) => ({ board_id: index + 1, ...here }));
  const near = { board_id: 400, latitude: 37.5000001, longitude: 127 };
  const lost = [{ board_id: 401 }, { board_id: 402, latitude: 0, longitude: 127 }];
  expect(placesOf([...crowd, near, ...lost])).toEqual([
    { id: 1, ...here, count: 300 },
    { id: 400, latitude: 37.5000001, longitude: 127, count: 1 },
  ]);
  expect(placesOf([{ crew_id: 5, ...here }])).toEqual([{ id: 5, ...here, count: 1 }]);
});
