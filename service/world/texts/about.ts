/*
 * Supplies the copy for the pictures in which businesses present a product: slogans, selling
 * points and care advice as fixed lists, and a table of facts worked out for one drawing. The
 * drawing is the only thing that identifies the product. `kindWith` searches `gear` for the kind
 * that uses it, and the name of that kind then selects an entry of `makes`. `factsOf` combines
 * both with values drawn from the `random` it is given, while the lookups themselves hold no
 * state.
 */
import type { GearName } from '../../pictures/gear/gear';
import type { Random } from '../random';
import { gear } from './gear';

/** Texts of the tall pictures in which businesses describe their products. */
export const about = {
  openings: [
    '오래 쓰는 물건을 만듭니다',
    '산에서 배운 대로',
    '가볍게, 그러나 튼튼하게',
    '다음 주말을 위해',
  ],
  points: [
    ['한 손에 들리는 무게', '꼭 필요한 것만 남기고 덜어 냈습니다'],
    ['비와 바람에도 든든하게', '이음매까지 하나하나 확인했습니다'],
    ['누구나 쉽게', '설명서 없이도 바로 쓸 수 있어요'],
    ['고쳐서 오래', '부품은 언제든 따로 구할 수 있습니다'],
    ['작게 접혀 가볍게', '트렁크에도 배낭에도 쏙 들어갑니다'],
  ],
  care: [
    '젖었을 때는 그늘에서 완전히 말려 주세요',
    '흙과 모래는 마른 천으로 털어 주세요',
    '날카로운 곳에 닿지 않게 해 주세요',
    '오래 쓰지 않을 때는 눌리지 않게 보관해 주세요',
    '사용 전에 이음새를 한 번 살펴봐 주세요',
  ],
} as const;

type Make = {
  /**
   * Shown as it stands in the table, with a middle dot between several materials.
   */
  material: string;
  /** Minimum and maximum. */
  kilograms: [number, number];
  /** Packed size, in centimetres. */
  size: string;
};

/**
 * Keyed by `Kind.name` from `gear`, not by model, so a light tent and a large one share one weight
 * range. The keys are plain strings, so the type checker doesn't notice when a kind is renamed in
 * only one of the two places.
 */
const makes: Record<string, Make> = {
  텐트: { material: '립스탑 나일론 · 두랄루민 폴대', kilograms: [1.8, 6.5], size: '55 × 20 × 20' },
  타프: { material: '폴리에스터 · 블랙 코팅', kilograms: [1.2, 3.4], size: '45 × 15 × 15' },
  '침낭/매트': { material: '나일론 20D · 폴리에스터', kilograms: [0.6, 1.6], size: '35 × 20 × 20' },
  '테이블/체어': { material: '알루미늄 · 자작나무', kilograms: [1.2, 5.2], size: '60 × 18 × 14' },
  랜턴: { material: '강철 · 내열 유리', kilograms: [0.4, 1.4], size: '14 × 14 × 28' },
  취사도구: { material: '스테인리스 · 티타늄', kilograms: [0.3, 2.4], size: '18 × 18 × 12' },
  등산화: { material: '누벅 가죽 · 고무창', kilograms: [0.8, 1.5], size: '33 × 22 × 13' },
  배낭: { material: '나일론 210D', kilograms: [0.7, 2.1], size: '60 × 32 × 24' },
  의류: { material: '나일론 · 폴리에스터', kilograms: [0.2, 0.6], size: '32 × 25 × 5' },
  '스틱/장비': { material: '카본 · 스테인리스강', kilograms: [0.4, 0.9], size: '62 × 9 × 7' },
  로드: { material: '카본 · 알루미늄', kilograms: [7.4, 10.2], size: '170 × 45 × 100' },
  MTB: { material: '알루미늄', kilograms: [11.5, 14.8], size: '180 × 75 × 110' },
  '헬멧/고글': { material: '폴리카보네이트 · EPS 폼', kilograms: [0.2, 0.4], size: '30 × 22 × 18' },
  '부품/용품': { material: '알루미늄 · 폴리카보네이트', kilograms: [0.1, 0.4], size: '12 × 9 × 5' },
  러닝화: { material: '엔지니어드 메시 · 고무창', kilograms: [0.4, 0.7], size: '33 × 20 × 12' },
  러닝웨어: { material: '폴리에스터 · 스판덱스', kilograms: [0.1, 0.3], size: '28 × 22 × 3' },
  워치: { material: '강화 유리 · 실리콘', kilograms: [0.1, 0.2], size: '10 × 10 × 7' },
  낚싯대: { material: '카본', kilograms: [0.2, 0.5], size: '115 × 5 × 5' },
  릴: { material: '알루미늄', kilograms: [0.2, 0.6], size: '14 × 12 × 9' },
  태클박스: { material: 'EVA · 폴리프로필렌', kilograms: [0.8, 1.9], size: '36 × 24 × 24' },
  '로프/하네스': { material: '나일론 · 알루미늄', kilograms: [0.4, 3.9], size: '38 × 28 × 16' },
  암벽화: { material: '스웨이드 · 고무창', kilograms: [0.4, 0.6], size: '30 × 20 × 11' },
  서프보드: { material: '에폭시 · EPS 폼', kilograms: [3.1, 7.5], size: '275 × 58 × 8' },
  웻슈트: { material: '네오프렌', kilograms: [1.2, 2.3], size: '50 × 40 × 12' },
  스키: { material: '우드 코어 · 강철 엣지', kilograms: [4.2, 6.1], size: '172 × 14 × 12' },
  스노보드: { material: '우드 코어 · 강철 엣지', kilograms: [2.6, 4.4], size: '156 × 30 × 10' },
  '고글/보호대': { material: '폴리카보네이트 · EVA', kilograms: [0.2, 0.9], size: '24 × 16 × 12' },
};

/**
 * Searches the kinds of all activities in the order of `gear` and stops at the first that uses the
 * drawing. A drawing that no model has gives undefined, which both callers handle.
 */
const kindWith = (picture: GearName) =>
  Object.values(gear)
    .flat()
    .find(({ models }) => Object.values(models).includes(picture));

/**
 * Goes from the drawing back to a model name, so the first model wins where several share a
 * drawing: 'tarp' gives '헥사 타프', never '실타프 세트'.
 */
export const nameOf = (picture: GearName): string =>
  Object.entries(kindWith(picture)?.models ?? {}).find(([, drawn]) => drawn === picture)?.[0] ??
  '아웃도어 장비';

/** The rows of the table with a product's data. */
export function factsOf(picture: GearName, random: Random): [label: string, value: string][] {
  const kind = kindWith(picture)?.name ?? '';
  const facts: [string, string][] = [
    ['제품명', nameOf(picture)],
    ['분류', kind],
  ];
  const make = makes[kind];
  // Without an entry the table just lacks the rows for material, weight and size, and `random` is
  // drawn from once instead of twice.
  if (make) {
    const [least, most] = make.kilograms;
    // The range is scaled to tenths before drawing and back afterwards, which leaves one decimal:
    // for '배낭', 0.7 to 2.1 becomes 7 to 21, and a draw of 13 is shown as 1.3kg.
    facts.push(
      ['소재', make.material],
      ['무게', `약 ${random.whole(least * 10, most * 10) / 10}kg`],
      ['크기', `${make.size}cm`],
    );
  }
  return [
    ...facts,
    ['구성', '본품 · 보관 가방 · 설명서'],
    ['제조국', random.one(['대한민국', '베트남'])],
    ['품질보증', '구입일부터 1년'],
  ];
}
