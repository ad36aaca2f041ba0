/*
 * Supplies the fixed vocabulary of an outdoor marketplace as plain data: goods by activity,
 * measuring units, brand names, phrases on condition, sports and post categories. Everything is
 * built once when the module loads; just the size options and the brand names are computed, the
 * rest is literal. Goods refer to units by id and to drawings by kind, so those two links must
 * stay intact when entries are edited. The arrays are shared by whoever imports them, so a change
 * made in place would show everywhere.
 */
import type { PictureKind } from '../pictures/draw';

/**
 * One category of goods within an activity. The price tuple puts the lower bound first in every
 * entry below, and a reader of it may count on that order.
 */
type Kind = {
  name: string;
  /**
   * Checked against the drawable kinds at compile time, so a misspelt picture doesn't build.
   * Categories may share one: both kinds of bicycle use 'bike', and clothing, running wear and
   * wetsuits all use 'jacket'.
   */
  picture: PictureKind;
  /** From and to, in won. */
  price: [number, number];
  /**
   * Each text has to make sense under its category, because the category's price range and units
   * apply to all its models alike.
   */
  models: string[];
  /** Ids of `units`. */
  units?: number[];
};

/** What is traded, by activity and category. */
export const gear: Record<string, Kind[]> = {
  캠핑: [
    {
      name: '텐트',
      picture: 'tent',
      price: [60_000, 780_000],
      models: ['2인용 백패킹 텐트', '4인용 거실형 텐트', '원터치 텐트', '에어 텐트', '티피 텐트'],
      units: [1],
    },
    {
      name: '타프',
      picture: 'tarp',
      price: [30_000, 260_000],
      models: ['헥사 타프', '렉타 타프', '실타프 세트'],
    },
    {
      name: '침낭/매트',
      picture: 'sleepingbag',
      price: [20_000, 420_000],
      models: ['구스다운 침낭 800g', '에어 매트', '자충 매트', '3계절 침낭'],
    },
    {
      name: '테이블/체어',
      picture: 'chair',
      price: [15_000, 190_000],
      models: ['롤 테이블', '경량 체어 2개', '릴렉스 체어', '우드 테이블'],
    },
    {
      name: '랜턴',
      picture: 'lantern',
      price: [12_000, 150_000],
      models: ['충전식 LED 랜턴', '가솔린 랜턴', '감성 오일 랜턴'],
    },
    {
      name: '취사도구',
      picture: 'stove',
      price: [10_000, 220_000],
      models: ['경량 버너', '티타늄 코펠 세트', '화로대', '더치오븐'],
    },
  ],
  등산: [
    {
      name: '등산화',
      picture: 'boot',
      price: [30_000, 320_000],
      models: ['중등산화', '경등산화', '트레킹화'],
      units: [2],
    },
    {
      name: '배낭',
      picture: 'backpack',
      price: [25_000, 380_000],
      models: ['30L 당일 배낭', '55L 종주 배낭', '18L 경량 배낭'],
      units: [1],
    },
    {
      name: '의류',
      picture: 'jacket',
      price: [20_000, 450_000],
      models: ['방수 재킷', '경량 패딩', '기능성 바지', '플리스'],
      units: [3],
    },
    {
      name: '스틱/장비',
      picture: 'pole',
      price: [15_000, 140_000],
      models: ['카본 스틱 한 쌍', '아이젠', '스패츠'],
    },
  ],
  자전거: [
    {
      name: '로드',
      picture: 'bike',
      price: [250_000, 3_900_000],
      models: ['카본 로드 자전거', '알로이 로드 자전거', '입문용 로드'],
      units: [3],
    },
    {
      name: 'MTB',
      picture: 'bike',
      price: [200_000, 2_900_000],
      models: ['하드테일 MTB', '풀서스펜션 MTB'],
      units: [3],
    },
    {
      name: '헬멧/고글',
      picture: 'helmet',
      price: [20_000, 260_000],
      models: ['에어로 헬멧', '변색 고글', '어반 헬멧'],
      units: [3],
    },
    {
      name: '부품/용품',
      picture: 'light',
      price: [8_000, 350_000],
      models: ['속도계', '전조등 후미등 세트', '클릿 페달'],
    },
  ],
  러닝: [
    {
      name: '러닝화',
      picture: 'shoe',
      price: [25_000, 230_000],
      models: ['카본 레이싱화', '데일리 쿠션화', '트레일 러닝화'],
      units: [2],
    },
    {
      name: '러닝웨어',
      picture: 'jacket',
      price: [10_000, 120_000],
      models: ['바람막이', '러닝 쇼츠', '긴팔 티셔츠'],
      units: [3],
    },
    {
      name: '워치',
      picture: 'watch',
      price: [60_000, 680_000],
      models: ['GPS 러닝 워치', '심박 센서 세트'],
    },
  ],
  낚시: [
    {
      name: '낚싯대',
      picture: 'rod',
      price: [20_000, 480_000],
      models: ['루어 낚싯대 7피트', '원투대 세트', '민물 대 3칸'],
    },
    {
      name: '릴',
      picture: 'reel',
      price: [20_000, 520_000],
      models: ['스피닝 릴 2500번', '베이트 릴', '전동 릴'],
    },
    {
      name: '태클박스',
      picture: 'box',
      price: [10_000, 160_000],
      models: ['루어 세트 포함 태클박스', '살림통', '보조 가방'],
    },
  ],
  클라이밍: [
    {
      name: '암벽화',
      picture: 'shoe',
      price: [30_000, 210_000],
      models: ['볼더링 암벽화', '입문용 암벽화'],
      units: [2],
    },
    {
      name: '로프/하네스',
      picture: 'rope',
      price: [20_000, 260_000],
      models: ['60m 다이나믹 로프', '하네스', '퀵드로 12개'],
    },
  ],
  서핑: [
    {
      name: '서프보드',
      picture: 'surfboard',
      price: [120_000, 980_000],
      models: ['9피트 롱보드', '소프트탑 보드', '숏보드'],
    },
    {
      name: '웻슈트',
      picture: 'jacket',
      price: [30_000, 320_000],
      models: ['3/2mm 웻슈트', '5/4mm 겨울 웻슈트'],
      units: [3],
    },
  ],
  스키보드: [
    {
      name: '스키',
      picture: 'ski',
      price: [80_000, 890_000],
      models: ['올라운드 스키 세트', '카빙 스키'],
    },
    {
      name: '스노보드',
      picture: 'snowboard',
      price: [70_000, 720_000],
      models: ['프리스타일 데크', '바인딩 포함 데크'],
    },
    {
      name: '고글/보호대',
      picture: 'goggles',
      price: [15_000, 210_000],
      models: ['미러 고글', '보호대 세트'],
    },
  ],
};

/**
 * Units come in two shapes. Those with `input_type` 1 have a symbol and a `data_type`; the one
 * with `input_type` 2 has no symbol and offers a closed list instead. Units 2 and 3 have the same
 * title, so tell them apart by id: footwear refers to 2, clothing to 3. Option ids follow the
 * position, from 'XS' as 1 to '2XL' as 6, so a size inserted in the middle renumbers those after
 * it.
 */
export const units = [
  { id: 1, title: '용량', symbol: 'L', input_type: 1, data_type: 2 },
  { id: 2, title: '사이즈', symbol: 'mm', input_type: 1, data_type: 2 },
  {
    id: 3,
    title: '사이즈',
    symbol: null,
    input_type: 2,
    options: ['XS', 'S', 'M', 'L', 'XL', '2XL'].map((title, index) => ({ id: index + 1, title })),
  },
];

/**
 * First halves of the brand names. With 20 of these and 15 endings there are 20 × 15 = 300
 * combinations, so adding one here adds 15 brands.
 */
const beginnings = [
  '솔',
  '바람',
  '노을',
  '너른',
  '하얀',
  '푸른',
  '깊은',
  '높은',
  '고요',
  '들꽃',
  '새벽',
  '별빛',
  '이슬',
  '구름',
  '물결',
  '바위',
  '숲길',
  '능선',
  '계곡',
  '모래',
];
/**
 * Second halves, which form the outer loop of `brandNames`: the first 20 names all end in '기어',
 * the next 20 in '아웃도어'. Index 21 is therefore '바람아웃도어' (21 = 1 × 20 + 1). A new ending at the end
 * of this list leaves earlier positions alone, while a new beginning shifts every name from the
 * second ending on.
 */
const endings = [
  '기어',
  '아웃도어',
  '캠프',
  '트레일',
  '웍스',
  '랩',
  '스포츠',
  '컴퍼니',
  '팩토리',
  '상점',
  '클럽',
  '하우스',
  '메이커스',
  '필드',
  '라인',
];

/** Three hundred makers that don't exist. */
export const brandNames = endings.flatMap((end) => beginnings.map((begin) => `${begin}${end}`));

/**
 * Loose remarks in a seller's voice, not a scale: some tell of wear, others just that the seller
 * is clearing out or in a hurry.
 */
export const conditions = [
  '거의 새것이에요',
  '두 번 사용했어요',
  '생활 기스 조금 있어요',
  '정리합니다',
  '급처합니다',
  '미개봉 새상품',
  '상태 아주 좋아요',
  '한 시즌 사용했어요',
];

/**
 * Ordered from unused to visibly worn, unlike the remarks above.
 */
export const grades = ['새상품', '거의 새것', '상태 좋음', '사용감 있음'];

/**
 * In each entry `list` is a subset of `metrics`. It leaves out the moving time except for '헬스',
 * which records nothing else and would otherwise have an empty list. `as const` keeps the metric
 * names as literal types and makes the entries read-only for the compiler.
 */
export const sports = [
  {
    name: '등산',
    picture: 'mountain',
    metrics: ['moving_time', 'distance', 'elevation'],
    list: ['distance', 'elevation'],
  },
  {
    name: '자전거',
    picture: 'bike',
    metrics: ['moving_time', 'distance', 'speed', 'elevation'],
    list: ['distance', 'speed'],
  },
  {
    name: '러닝',
    picture: 'shoe',
    metrics: ['moving_time', 'distance', 'pace_per_1km'],
    list: ['distance', 'pace_per_1km'],
  },
  {
    name: '수영',
    picture: 'surfboard',
    metrics: ['moving_time', 'distance', 'pace_per_100m'],
    list: ['distance', 'pace_per_100m'],
  },
  { name: '헬스', picture: 'watch', metrics: ['moving_time'], list: ['moving_time'] },
] as const;

/**
 * Just the first category carries activity statistics; the others are ordinary posts.
 */
export const postCategories = [
  { name: '활동기록', is_activity_stats: true },
  { name: '일상', is_activity_stats: false },
  { name: '장소 추천', is_activity_stats: false },
  { name: '장비 이야기', is_activity_stats: false },
  { name: '질문', is_activity_stats: false },
];
