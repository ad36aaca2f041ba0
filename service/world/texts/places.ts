/*
 * Builds the map of the simulated world from two hand-written tables: `districts` becomes numbered
 * neighbourhoods, and `rows` becomes named outdoor places grouped by ground. Everything is
 * computed once on loading, in an order that matters, since the nearest neighbourhood of each
 * place is looked up among the finished `knownAreas`. Ids come from positions in the tables, so
 * inserting a row in the middle renumbers later entries. The first neighbourhood of a district
 * sits exactly at its middle, because the offset grows with the square root of the index, and the
 * others spiral outwards.
 */
import type { Area, Place } from '../../../src/records';
import { nearest, type Point } from '../../core/positions';

/** The districts where members live, with their positions and neighbourhoods. */
const districts: [address: string, latitude: number, longitude: number, dongs: string][] = [
  ['서울특별시 성동구', 37.551, 127.041, '성수동1가 성수동2가 왕십리동 금호동 옥수동 행당동'],
  ['서울특별시 광진구', 37.545, 127.085, '자양동 구의동 광장동 화양동 중곡동'],
  ['서울특별시 마포구', 37.559, 126.908, '망원동 연남동 합정동 상암동 공덕동 성산동'],
  ['서울특별시 용산구', 37.532, 126.98, '이태원동 한남동 후암동 이촌동 원효로동'],
  ['서울특별시 종로구', 37.595, 126.977, '평창동 부암동 혜화동 청운동 삼청동'],
  ['서울특별시 은평구', 37.618, 126.927, '진관동 불광동 응암동 녹번동'],
  ['서울특별시 강북구', 37.643, 127.011, '우이동 수유동 미아동 번동'],
  ['서울특별시 도봉구', 37.669, 127.032, '도봉동 방학동 창동 쌍문동'],
  ['서울특별시 노원구', 37.652, 127.075, '상계동 중계동 하계동 공릉동'],
  ['서울특별시 송파구', 37.505, 127.115, '잠실동 방이동 문정동 석촌동 가락동'],
  ['서울특별시 강남구', 37.496, 127.063, '역삼동 대치동 삼성동 논현동 개포동'],
  ['서울특별시 서초구', 37.473, 127.031, '양재동 서초동 방배동 반포동 우면동'],
  ['서울특별시 관악구', 37.467, 126.945, '신림동 봉천동 남현동'],
  ['서울특별시 동작구', 37.499, 126.952, '흑석동 상도동 사당동 노량진동'],
  ['서울특별시 영등포구', 37.522, 126.91, '여의도동 문래동 당산동 신길동'],
  ['서울특별시 강서구', 37.561, 126.823, '마곡동 화곡동 가양동 방화동'],
  ['서울특별시 서대문구', 37.578, 126.939, '연희동 홍제동 북아현동'],
  ['서울특별시 성북구', 37.606, 127.018, '정릉동 성북동 길음동 돈암동'],
  ['서울특별시 강동구', 37.55, 127.147, '천호동 둔촌동 암사동 고덕동'],
  ['경기도 성남시 분당구', 37.382, 127.119, '정자동 서현동 판교동 야탑동'],
  ['경기도 수원시 영통구', 37.26, 127.047, '광교동 영통동 매탄동'],
  ['경기도 고양시 일산동구', 37.659, 126.775, '장항동 마두동 정발산동'],
  ['경기도 하남시', 37.539, 127.206, '미사동 신장동 덕풍동'],
  ['경기도 가평군', 37.831, 127.51, '가평읍 청평면 설악면'],
  ['경기도 양평군', 37.492, 127.488, '양평읍 양서면 서종면'],
  ['인천광역시 연수구', 37.39, 126.65, '송도동 연수동 동춘동'],
  ['강원특별자치도 양양군', 37.975, 128.76, '현남면 현북면 강현면'],
  ['강원특별자치도 속초시', 38.19, 128.57, '설악동 조양동 교동'],
  ['강원특별자치도 평창군', 37.677, 128.719, '대관령면 진부면'],
  ['대전광역시 유성구', 36.362, 127.356, '봉명동 노은동 전민동'],
  ['충청남도 태안군', 36.53, 126.33, '안면읍 남면 소원면'],
  ['전북특별자치도 전주시 완산구', 35.812, 127.12, '효자동 중화산동'],
  ['광주광역시 동구', 35.146, 126.932, '지산동 계림동 학동'],
  ['대구광역시 수성구', 35.858, 128.63, '범어동 만촌동 황금동'],
  ['부산광역시 해운대구', 35.172, 129.17, '우동 중동 송정동 좌동'],
  ['제주특별자치도 제주시', 33.47, 126.48, '애월읍 연동 노형동 조천읍'],
  ['제주특별자치도 서귀포시', 33.252, 126.45, '중문동 안덕면 성산읍'],
];

/** All neighbourhoods with their positions. */
export const knownAreas = districts
  .flatMap(([district, latitude, longitude, dongs]) =>
    dongs.split(' ').map((dong, index) => ({
      dong,
      address: `${district} ${dong}`,
      // Places the neighbourhoods about a kilometre apart around the middle of the district.
      latitude: latitude + 0.009 * Math.cos(index * 2.4) * Math.sqrt(index),
      longitude: longitude + 0.011 * Math.sin(index * 2.4) * Math.sqrt(index),
    })),
  )
  .map((area, index) => ({ id: index + 1, ...area }));

/**
 * Drops the coordinates, so that what leaves here as an `Area` has just its three fields and not
 * the position used for measuring.
 */
const area = ({ id, address, dong }: Area): Area => ({ id, address, dong });

/**
 * Has the same order and ids as `knownAreas`, so the area with id 1 is at index 0.
 */
export const areas: Area[] = knownAreas.map(area);

/** The areas within this distance, nearest first. */
export const areasNear = (from: Point, kilometres: number): Area[] =>
  nearest(knownAreas, from, kilometres).map(area);

/** Returns a filter for records near the chosen area; without an area it accepts all. */
export function around(areaId = '', kilometres = '10') {
  // The id arrives as text and is converted for the comparison. Text that isn't a number becomes
  // NaN, which equals no id, and so ends in the filter that accepts everything.
  const chosen = knownAreas.find(({ id }) => id === Number(areaId));
  if (!chosen) return () => true;
  // Measures the distances once, when the filter is made. Each record then costs just a lookup in
  // the set, however many are filtered.
  const inside = new Set(areasNear(chosen, Number(kilometres)).map(({ id }) => id));
  // Ids of areas start at 1, so the 0 that stands in for a missing area is never in the set:
  // records without an area are left out as soon as an area is chosen.
  return (place?: Area) => inside.has(place?.id ?? 0);
}

/**
 * Ties the stories in posts.ts to the places where they can happen. A new kind needs a list in
 * `rows`, which the type checker demands.
 */
export type Ground = 'mountain' | 'path' | 'camp' | 'sea' | 'wall' | 'snow';

/** Outdoor places, by the kind of ground. */
const rows: Record<Ground, [name: string, address: string, latitude: number, longitude: number][]> =
  {
    mountain: [
      ['북한산 백운대', '경기도 고양시 덕양구 북한동 산1-1', 37.6587, 126.9779],
      ['북한산 족두리봉', '서울특별시 은평구 불광동 산42', 37.6219, 126.9418],
      ['도봉산 신선대', '서울특별시 도봉구 도봉동 산31', 37.6993, 127.0152],
      ['관악산 연주대', '경기도 과천시 중앙동 산12-1', 37.4452, 126.9639],
      ['청계산 매봉', '서울특별시 서초구 원지동 산4', 37.4292, 127.0456],
      ['인왕산 정상', '서울특별시 종로구 무악동 산3', 37.5852, 126.9581],
      ['아차산 해맞이광장', '서울특별시 광진구 광장동 370-2', 37.5539, 127.1019],
      ['수락산 주봉', '서울특별시 노원구 상계동 산154', 37.6992, 127.0812],
      ['남산 팔각정', '서울특별시 중구 예장동 산5-6', 37.5515, 126.9882],
      ['설악산 울산바위', '강원특별자치도 속초시 설악동 산1', 38.1945, 128.4796],
      ['지리산 천왕봉', '경상남도 산청군 시천면 중산리 산208', 35.3369, 127.7306],
      ['한라산 윗세오름', '제주특별자치도 제주시 애월읍 광령리 산183', 33.3627, 126.5162],
      ['무등산 입석대', '광주광역시 동구 용연동 산354', 35.1243, 127.0037],
      ['계룡산 관음봉', '충청남도 공주시 반포면 학봉리 산18', 36.3463, 127.2056],
    ],
    path: [
      ['반포한강공원', '서울특별시 서초구 반포동 115-5', 37.5096, 126.9949],
      ['뚝섬한강공원', '서울특별시 광진구 자양동 427-1', 37.5298, 127.0698],
      ['여의도한강공원', '서울특별시 영등포구 여의도동 8', 37.5284, 126.9327],
      ['망원한강공원', '서울특별시 마포구 망원동 205-4', 37.5553, 126.8946],
      ['잠실한강공원', '서울특별시 송파구 잠실동 1-1', 37.5187, 127.0873],
      ['이촌한강공원', '서울특별시 용산구 이촌동 302-17', 37.5172, 126.9706],
      ['서울숲', '서울특별시 성동구 성수동1가 678-1', 37.5444, 127.0374],
      ['올림픽공원', '서울특별시 송파구 방이동 88', 37.5207, 127.1216],
      ['석촌호수', '서울특별시 송파구 잠실동 47', 37.5091, 127.1002],
      ['양재천 산책로', '서울특별시 강남구 개포동 1265', 37.4831, 127.0528],
      ['북악스카이웨이 팔각정', '서울특별시 종로구 평창동 6-94', 37.6021, 126.9806],
      ['두물머리', '경기도 양평군 양서면 양수리 697', 37.5339, 127.3175],
      ['팔당대교 자전거길', '경기도 하남시 창우동 520', 37.5463, 127.2431],
    ],
    camp: [
      ['난지캠핑장', '서울특별시 마포구 상암동 495-81', 37.5669, 126.8763],
      ['노을캠핑장', '서울특별시 마포구 상암동 478-1', 37.5732, 126.8795],
      ['중랑캠핑숲', '서울특별시 중랑구 망우동 241-20', 37.6051, 127.1083],
      ['자라섬 캠핑장', '경기도 가평군 가평읍 달전리 산7', 37.8195, 127.5204],
      ['중미산 자연휴양림', '경기도 양평군 옥천면 신복리 산201', 37.5772, 127.4582],
      ['몽산포 캠핑장', '충청남도 태안군 남면 신장리 358-3', 36.6713, 126.2892],
    ],
    sea: [
      ['죽도해변', '강원특별자치도 양양군 현남면 시변리 17-1', 37.9716, 128.7609],
      ['하조대해변', '강원특별자치도 양양군 현북면 하광정리 59', 38.0234, 128.7268],
      ['송정해수욕장', '부산광역시 해운대구 송정동 712-2', 35.1786, 129.2003],
      ['중문색달해변', '제주특별자치도 서귀포시 색달동 3039', 33.2449, 126.4112],
      ['꽃지해변', '충청남도 태안군 안면읍 승언리 산29', 36.4979, 126.3349],
      ['궁평항', '경기도 화성시 서신면 궁평리 689', 37.1167, 126.6811],
    ],
    wall: [
      ['성수 볼더링 센터', '서울특별시 성동구 성수동2가 289-10', 37.5427, 127.0561],
      ['인수봉', '서울특별시 강북구 우이동 산68', 37.6613, 126.9822],
      ['난지 인공암벽장', '서울특별시 마포구 상암동 495', 37.5651, 126.8812],
      ['양재 클라이밍장', '서울특별시 서초구 양재동 237', 37.4706, 127.0379],
    ],
    snow: [
      ['대관령 눈꽃마을', '강원특별자치도 평창군 대관령면 차항리 266', 37.6907, 128.6962],
      ['선자령', '강원특별자치도 평창군 대관령면 횡계리 산1-134', 37.7316, 128.7461],
      ['덕유산 향적봉', '전북특별자치도 무주군 설천면 심곡리 산60', 35.8599, 127.7463],
    ],
  };

/** The road addresses of places in towns; other places have none. */
const streets: Record<string, string> = {
  반포한강공원: '서울특별시 서초구 신반포로11길 40',
  뚝섬한강공원: '서울특별시 광진구 강변북로 139',
  여의도한강공원: '서울특별시 영등포구 여의동로 330',
  망원한강공원: '서울특별시 마포구 마포나루길 467',
  서울숲: '서울특별시 성동구 뚝섬로 273',
  올림픽공원: '서울특별시 송파구 올림픽로 424',
  난지캠핑장: '서울특별시 마포구 한강난지로 28',
  노을캠핑장: '서울특별시 마포구 하늘공원로 108-2',
  '성수 볼더링 센터': '서울특별시 성동구 연무장길 53',
  '양재 클라이밍장': '서울특별시 서초구 매헌로 99',
};

export type KnownPlace = Place & { id: number };

/**
 * The order of the kinds in `rows` decides the ids, so add a new kind at the end to keep the
 * existing ones.
 */
const grounds = Object.entries(rows).map(([ground, list], index) => {
  const places = list.map(([name, address, latitude, longitude], place): KnownPlace => {
    // Each ground gets its own hundred: mountains start at 100, paths at 200, and '서울숲', the
    // seventh path, is 206. A ground can thus hold a hundred places before its ids run into those
    // of the next, and a tenth ground would reach the range of `neighbourhoods`.
    const id = (index + 1) * 100 + place;
    // The lookup goes by the exact name, so renaming a place in `rows` alone loses its road
    // address.
    const road_address = streets[name] ?? '';
    return { id, name, address, jibun_address: address, road_address, latitude, longitude };
  });
  // Keeps the pair a tuple. As an ordinary array its elements would have the mixed type of name or
  // list, and the destructuring below wouldn't type-check.
  return [ground, places] as const;
});

/**
 * The cast restores the keys, which `Object.entries` has widened to plain strings.
 */
export const placesOn = Object.fromEntries(grounds) as Record<Ground, KnownPlace[]>;
export const places = grounds.flatMap(([, list]) => list);

/**
 * The radius of 1,000 km is wide enough to span the whole country, so even a remote summit gets a
 * neighbourhood. It is chosen by distance and not by address: '관악산 연주대' lies in 과천시, which
 * `districts` doesn't list, and still receives one.
 */
const areaOfPlace = new Map(places.map((place) => [place.id, areasNear(place, 1_000)[0]]));
/**
 * Knows the named places only. An entry of `neighbourhoods` has the same type, but its id isn't in
 * the map, so the result is undefined.
 */
export const areaAround = ({ id }: KnownPlace) => areaOfPlace.get(id);

/**
 * Gives neighbourhoods the shape of places, so that a search can return both. Adding 1,000 keeps
 * their ids clear of the named places, which currently end at 602: area 1 becomes place 1001.
 */
const neighbourhoods = knownAreas.map(({ id, address, latitude, longitude }) => ({
  id: 1_000 + id,
  name: '',
  address,
  jibun_address: address,
  road_address: '',
  latitude,
  longitude,
}));
/**
 * Compares addresses because the ids differ by the offset above. The full address includes the
 * district, so neighbourhoods of the same name in two districts wouldn't be confused. Without an
 * area nothing matches and the result is undefined.
 */
export const middleOf = (area?: Area): KnownPlace | undefined =>
  neighbourhoods.find(({ address }) => address === area?.address);

/** What the location search finds: named places, and the addresses of neighbourhoods. */
export const findablePlaces: KnownPlace[] = [...places, ...neighbourhoods];
