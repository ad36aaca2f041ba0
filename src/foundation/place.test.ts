import { describe, expect, it } from 'vitest';
import { placeCopyText, placeDetail, placeLabel, placeMapLabel } from './place';

const name = '노을캠핑장';
const road_address = '하늘공원로 108-2';
const jibun_address = '상암동 478-1';
const address = '서울 마포구 상암동';

describe('the texts of a place', () => {
  it.each([
    [{ name, road_address, jibun_address, address }, name, road_address],
    [{ name, road_address: '', jibun_address }, name, jibun_address],
    [{ name }, name, ''],
    [{ name: '', road_address, jibun_address }, road_address, jibun_address],
    [{ jibun_address }, jibun_address, ''],
    [{ address }, '', ''],
  ])('%o', (place, label, detail) => {
    expect([placeLabel(place), placeDetail(place)]).toEqual([label, detail]);
  });

  it('use the plain address only on maps, and never copy it', () => {
    expect(placeMapLabel({ address })).toBe(address);
    expect(placeCopyText({ address })).toBe('');
    expect(placeCopyText({ name, road_address: '', jibun_address })).toBe(
      `${name}\n${jibun_address}`,
    );
  });
});
