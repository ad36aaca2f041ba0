import type { GearName } from '../../pictures/gear/gear';
import type { Random } from '../random';
import { gear } from './gear';

/** What shops write on the tall pictures below their goods. */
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
    '세탁기와 건조기는 피해 주세요',
    '날카로운 곳에 닿지 않게 해 주세요',
    '오래 쓰지 않을 때는 눌리지 않게 보관해 주세요',
    '사용 전에 이음새를 한 번 살펴봐 주세요',
  ],
} as const;

const materials: Record<string, string> = {
  텐트: '립스탑 나일론 · 두랄루민 폴대',
  타프: '폴리에스터 · 블랙 코팅',
  '침낭/매트': '나일론 20D · 구스다운',
  '테이블/체어': '알루미늄 · 자작나무',
  랜턴: '강철 · 내열 유리',
  취사도구: '스테인리스 · 티타늄',
  등산화: '누벅 가죽 · 고무창',
  배낭: '나일론 210D',
  '스틱/장비': '카본 · 스테인리스강',
};

const kindWith = (picture: GearName) =>
  Object.values(gear)
    .flat()
    .find(({ models }) => Object.values(models).includes(picture));

export const nameOf = (picture: GearName): string =>
  Object.entries(kindWith(picture)?.models ?? {}).find(([, drawn]) => drawn === picture)?.[0] ??
  '아웃도어 장비';

/** The rows of its table. */
export function factsOf(picture: GearName, random: Random): [label: string, value: string][] {
  const kind = kindWith(picture)?.name ?? '';
  return [
    ['제품명', nameOf(picture)],
    ['분류', kind],
    ['소재', materials[kind] ?? '나일론 · 폴리에스터'],
    ['무게', `약 ${random.whole(3, 28) / 10}kg`],
    [
      '크기',
      `${random.whole(3, 21) * 10} × ${random.whole(2, 13) * 10} × ${random.whole(1, 11) * 10}cm`,
    ],
    ['구성', '본품 · 보관 가방 · 설명서'],
    ['제조국', random.one(['대한민국', '베트남'])],
    ['품질보증', '구입일부터 1년'],
  ];
}
