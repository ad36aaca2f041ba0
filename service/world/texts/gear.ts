/*
 * Holds the vocabulary from which market products are put together: kinds and models by activity,
 * the properties a product can have, brands, grades and sentences for descriptions. The tables
 * refer to each other by plain numbers and names: a kind lists ids of `units`, and a condition
 * names the id of a grade. `plain`, `sizeless` and `litres` are keyed by drawing instead, so
 * models that share a drawing also share those limits. `signs` is tied to `gear` by position
 * alone, with 'tent' first for '캠핑' and 'boot' second for '등산', so a new activity needs its icon
 * at the same place.
 */
import { paints } from '../../pictures/color';
import type { GearName } from '../../pictures/gear/gear';

/**
 * A category within an activity. Remarks and units belong to the whole kind, so they are shared by
 * its models: '배낭' lists units 1 and 4, which gives the day pack as well as the large pack a
 * capacity and a colour.
 */
type Kind = {
  /**
   * Also the key under which `makes` in about.ts keeps material, weight and size. Change both
   * together, because a name without a match there silently drops these rows from the table of
   * facts.
   */
  name: string;
  /** Each model with the drawing that shows it. */
  models: Record<string, GearName>;
  /** Sentences for the descriptions of such products. */
  remarks: string[];
  /** Ids of `units`. */
  units?: number[];
};

/** The products on the market, by activity and category. */
export const gear: Record<string, Kind[]> = {
  캠핑: [
    {
      name: '텐트',
      models: {
        '2인용 백패킹 텐트': 'tent',
        '4인용 거실형 텐트': 'tunneltent',
        '원터치 텐트': 'popuptent',
        '에어 텐트': 'airtent',
        '티피 텐트': 'tipi',
      },
      remarks: [
        '설치는 혼자서도 10분이면 충분해요. 팩과 스트링 모두 있습니다.',
        '심실링 상태 좋고 비 올 때도 새지 않았어요.',
      ],
    },
    {
      name: '타프',
      models: { '헥사 타프': 'tarp', '렉타 타프': 'squaretarp', '실타프 세트': 'tarp' },
      remarks: ['폴대 두 개 포함입니다.', '블랙 코팅이라 한여름에도 그늘이 진해요.'],
    },
    {
      name: '침낭/매트',
      models: {
        '구스다운 침낭 800g': 'downbag',
        '발포 매트': 'foammat',
        '자충 매트': 'airmat',
        '3계절 침낭': 'sleepingbag',
      },
      remarks: [
        '세탁해서 보관 중이에요. 냄새 없습니다.',
        '작년 겨울 영하 5도에서도 따뜻하게 잤어요.',
      ],
    },
    {
      name: '테이블/체어',
      models: {
        '롤 테이블': 'rolltable',
        '경량 체어 2개': 'chair',
        '릴렉스 체어': 'relaxchair',
        '우드 테이블': 'woodtable',
      },
      remarks: ['수납 가방 함께 드려요.', '흔들림 없고 접으면 트렁크에 쏙 들어갑니다.'],
      units: [4],
    },
    {
      name: '랜턴',
      models: {
        '충전식 LED 랜턴': 'lantern',
        '가솔린 랜턴': 'gaslantern',
        '감성 오일 랜턴': 'oillantern',
      },
      remarks: ['밝기 조절 잘 되고 배터리 오래가요.', '유리 깨짐 없습니다. 여분 심지도 드릴게요.'],
    },
    {
      name: '취사도구',
      models: {
        '경량 버너': 'stove',
        '티타늄 코펠 세트': 'pots',
        화로대: 'firepit',
        더치오븐: 'dutchoven',
      },
      remarks: ['화력 좋고 불꽃 고르게 나와요.', '그을음은 있지만 사용에는 문제없습니다.'],
    },
  ],
  등산: [
    {
      name: '등산화',
      models: { 중등산화: 'boot', 경등산화: 'lowboot', 트레킹화: 'trekkingshoe' },
      remarks: ['밑창 마모 거의 없어요.', '발볼 넓은 분께 추천합니다. 방수도 잘 돼요.'],
      units: [2],
    },
    {
      name: '배낭',
      models: { '당일 배낭': 'backpack', '종주 배낭': 'bigpack', '경량 배낭': 'lightpack' },
      remarks: ['레인커버 포함이에요.', '등판 길이 조절돼서 누구나 잘 맞아요.'],
      units: [1, 4],
    },
    {
      name: '의류',
      models: {
        '방수 재킷': 'jacket',
        '경량 패딩': 'downjacket',
        '기능성 바지': 'trousers',
        플리스: 'fleece',
      },
      remarks: ['세탁 후 한 번도 안 입었어요.', '정사이즈로 나온 제품입니다.'],
      units: [3, 4],
    },
    {
      name: '스틱/장비',
      models: { '카본 스틱 한 쌍': 'pole', 아이젠: 'crampons', 스패츠: 'gaiters' },
      remarks: [
        '촉 마모 조금 있어요. 새 고무촉 드립니다.',
        '무릎 안 좋으신 분께 꼭 필요한 장비예요.',
      ],
    },
  ],
  자전거: [
    {
      name: '로드',
      models: {
        '카본 로드 자전거': 'bike',
        '알로이 로드 자전거': 'alloybike',
        '입문용 로드': 'alloybike',
      },
      remarks: ['지난달에 정비 받았습니다. 바로 타셔도 돼요.', '실내 보관해서 녹 없어요.'],
      units: [3],
    },
    {
      name: 'MTB',
      models: { '하드테일 MTB': 'mountainbike', '풀서스펜션 MTB': 'fullsuspension' },
      remarks: ['서스펜션 오버홀 완료했어요.', '임도 위주로만 탔습니다.'],
      units: [3],
    },
    {
      name: '헬멧/고글',
      models: { '에어로 헬멧': 'helmet', '변색 고글': 'sportglasses', '어반 헬멧': 'cityhelmet' },
      remarks: ['낙차나 충격 없던 제품이에요.', '내피 세탁했습니다.'],
      units: [3],
    },
    {
      name: '부품/용품',
      models: { 속도계: 'computer', '전조등 후미등 세트': 'light', '클릿 페달': 'pedals' },
      remarks: ['거치대까지 다 드려요.', '작동 확인했고 충전 케이블 포함입니다.'],
    },
  ],
  러닝: [
    {
      name: '러닝화',
      models: {
        '카본 레이싱화': 'racingshoe',
        '데일리 쿠션화': 'shoe',
        '트레일 러닝화': 'trailshoe',
      },
      remarks: ['30km 정도 뛰었어요.', '사이즈 미스로 내놓습니다. 쿠션 살아 있어요.'],
      units: [2],
    },
    {
      name: '러닝웨어',
      models: { 바람막이: 'windbreaker', '러닝 쇼츠': 'shorts', '긴팔 티셔츠': 'shirt' },
      remarks: ['반사 프린트 멀쩡해요.', '대회 기념품인데 사이즈가 안 맞네요.'],
      units: [3, 4],
    },
    {
      name: '워치',
      models: { 'GPS 러닝 워치': 'watch', '심박 센서 세트': 'heartsensor' },
      remarks: ['액정에 필름 붙여 썼어요. 스크래치 없습니다.', '배터리 일주일 가요. 충전기 포함.'],
    },
  ],
  낚시: [
    {
      name: '낚싯대',
      models: { '루어 낚싯대 7피트': 'rod', '원투대 세트': 'surfrod', '민물 대 3칸': 'longrod' },
      remarks: ['가이드 링 깨짐 없어요.', '케이스까지 드립니다.'],
    },
    {
      name: '릴',
      models: { '스피닝 릴 2500번': 'reel', '베이트 릴': 'baitreel', '전동 릴': 'electricreel' },
      remarks: ['오일링 완료. 감는 느낌 부드러워요.', '합사 감긴 채로 드려요.'],
    },
    {
      name: '태클박스',
      models: { '루어 포함 태클박스': 'box', 살림통: 'fishtub', '보조 가방': 'sidebag' },
      remarks: ['안에 든 루어까지 한 번에 가져가세요.', '손잡이 튼튼합니다.'],
    },
  ],
  클라이밍: [
    {
      name: '로프/하네스',
      models: { '60m 다이나믹 로프': 'rope', 하네스: 'harness', '퀵드로 12개': 'quickdraws' },
      remarks: ['추락 충격 받은 적 없습니다.', '실내에서만 사용했어요.'],
    },
    {
      name: '암벽화',
      models: { '볼더링 암벽화': 'climbingshoe', '입문용 암벽화': 'climbingshoe' },
      remarks: ['창갈이 한 번 했어요.', '세 번 신었는데 발이 너무 아프네요.'],
      units: [2],
    },
  ],
  서핑: [
    {
      name: '서프보드',
      models: { '9피트 롱보드': 'surfboard', '소프트탑 보드': 'softboard', 숏보드: 'shortboard' },
      remarks: ['딩 수리 한 곳 있고 물 안 먹어요.', '리쉬와 핀 포함입니다.'],
    },
    {
      name: '웻슈트',
      models: { '3/2mm 웻슈트': 'wetsuit', '5/4mm 겨울 웻슈트': 'winterwetsuit' },
      remarks: ['찢어진 곳 없어요. 민물 세척 후 보관했습니다.', '170cm 65kg에 잘 맞았어요.'],
      units: [3],
    },
  ],
  '스키/보드': [
    {
      name: '스키',
      models: { '올라운드 스키 세트': 'ski', '카빙 스키': 'carvingski' },
      remarks: ['왁싱과 에지 정비 끝났어요.', '바인딩 조절 가능합니다.'],
    },
    {
      name: '스노보드',
      models: { '프리스타일 데크': 'snowboard', '바인딩 포함 데크': 'boardwithbindings' },
      remarks: ['한 시즌 탔고 베이스 깨끗해요.', '155cm입니다.'],
    },
    {
      name: '고글/보호대',
      models: { '미러 고글': 'goggles', '보호대 세트': 'guards' },
      remarks: ['렌즈 기스 없습니다.', '여분 렌즈 하나 드려요.'],
      units: [3],
    },
  ],
};

/** The icon of each activity. */
export const signs: GearName[] = [
  'tent',
  'boot',
  'bike',
  'shoe',
  'reel',
  'rope',
  'surfboard',
  'boardwithbindings',
];

/**
 * Turns a list separated by spaces into options numbered from 1: 'XS S M L XL 2XL' gives XS the id
 * 1 and 2XL the id 6. The ids are mere positions, so inserting a title renumbers those after it,
 * and appending keeps the earlier ones stable. A title can't contain a space, since it would be
 * split into two options.
 */
const choices = (texts: string) =>
  texts.split(' ').map((title, index) => ({ id: index + 1, title }));

/**
 * The properties that kinds refer to by id. Those with `input_type` 1 carry a symbol to go with a
 * number, and those with `input_type` 2 carry a list of options. The colours start with the names
 * of `paints`, followed by black and white: with ten paints these two would get the ids 11 and 12.
 * Another paint therefore moves both, so look them up by title rather than by a fixed id.
 */
export const units = [
  { id: 1, title: '용량', symbol: 'L', input_type: 1, data_type: 2 },
  { id: 2, title: '발 길이', symbol: 'mm', input_type: 1, data_type: 2 },
  { id: 3, title: '사이즈', symbol: undefined, input_type: 2, options: choices('XS S M L XL 2XL') },
  {
    id: 4,
    title: '색상',
    symbol: undefined,
    input_type: 2,
    options: choices([...paints.map(({ name }) => name), '검정', '흰색'].join(' ')),
  },
];

/**
 * Twenty first halves, which are joined to the endings without a space. A word that occurred twice
 * here would give fifteen duplicate brands, one for each ending.
 */
const brandBeginnings =
  '솔 바람 노을 너른 하얀 푸른 깊은 높은 고요 들꽃 새벽 별빛 이슬 구름 물결 바위 숲길 능선 계곡 모래';
/**
 * Fifteen second halves, which with the twenty beginnings make the three hundred names. The ending
 * is the outer loop, so the first twenty brands all end in '기어' and '솔아웃도어' comes twenty-first.
 * Adding a beginning shifts the position of every brand after the first twenty, whereas an ending
 * added last only appends names.
 */
const brandEndings =
  '기어 아웃도어 캠프 트레일 웍스 랩 스포츠 컴퍼니 팩토리 상점 클럽 하우스 메이커스 필드 라인';

/** Three hundred made-up brands. */
export const brandNames = brandEndings
  .split(' ')
  .flatMap((ending) => brandBeginnings.split(' ').map((beginning) => beginning + ending));

/** Products that exist in a single colour. */
export const plain: Partial<Record<GearName, string>> = {
  rolltable: '회색',
  woodtable: '베이지',
  trousers: '회색',
  fleece: '베이지',
};

/** Products without sizes. */
export const sizeless: GearName[] = ['sportglasses', 'goggles'];

/** The capacity of backpacks, in litres. */
export const litres: Partial<Record<GearName, [least: number, most: number]>> = {
  backpack: [18, 26],
  lightpack: [30, 42],
  bigpack: [50, 68],
};

/** The product grades. */
export const grades = [
  { id: 1, name: '거의 새것' },
  { id: 2, name: '사용감 적음' },
  { id: 4, name: '사용감 있음' },
  { id: 5, name: '사용감 많음' },
  { id: 3, name: '새상품' },
];
/** The grade of everything that businesses sell. */
export const NEW_GRADE = 3;
/**
 * The id of '사용감 많음' in `grades`, where it is the fourth entry: ids don't follow the order of that
 * list, so a grade has to be found by id and not by index. In `conditions` just the last entry,
 * for goods with heavy traces of use, has this grade, and none has `NEW_GRADE`.
 */
export const WORN_GRADE = 5;

/**
 * The words at the end of a title, the first sentence of the description, and the matching grade.
 */
export const conditions: [title: string, opening: string, grade: number][] = [
  ['거의 새것', '두어 번 쓰고 창고에만 있었어요.', 1],
  ['정리해요', '장비가 너무 많아져서 정리합니다.', 2],
  ['급처', '이사 때문에 급하게 내놓아요.', 4],
  ['한 시즌 사용', '딱 한 시즌 사용했습니다.', 2],
  ['상태 좋아요', '아껴 써서 상태 좋아요. 사진으로 확인해 주세요.', 2],
  ['', '잘 쓰던 제품인데 새로 사면서 판매합니다.', 4],
  ['', '선물 받았는데 손이 잘 안 가서 올려요.', 1],
  ['', '생활 기스는 조금 있습니다. 예민하신 분은 피해 주세요.', 4],
  ['', '취미를 바꾸면서 하나씩 정리하고 있어요.', 2],
  ['', '한 사이즈 크게 사는 바람에 몇 번 못 썼습니다.', 1],
  ['', '가족이 쓰던 걸 물려받았는데 저희 집에는 이미 있네요.', 4],
  ['박스 포함', '처음 올 때 상자까지 그대로 보관했어요.', 1],
  ['가격 내림', '자리를 너무 차지해서 가격을 내렸습니다.', 2],
  ['', '비 맞은 적 없이 실내에서만 보관했어요.', 2],
  ['막 쓰실 분', '세월의 흔적이 많지만 쓰는 데는 문제없어요. 그만큼 싸게 드립니다.', WORN_GRADE],
];

/** Sentences for the descriptions of businesses. */
export const promises = [
  '구입일부터 1년 동안 품질을 보증합니다.',
  '오후 2시 전에 주문하시면 당일 출고돼요.',
  '일주일 안에는 무료로 교환해 드립니다.',
  '부품이 필요하실 때 언제든 채팅 주세요.',
];

/**
 * Remarks on meeting, shipping, haggling and payment, in the voice of a person who sells their own
 * things. They mention handovers on weekday evenings, which wouldn't suit the businesses that
 * `promises` is written for.
 */
export const closings = [
  '직거래는 평일 저녁이 좋아요.',
  '택배 거래도 가능합니다.',
  '궁금한 점은 채팅 주세요!',
  '네고는 직접 만났을 때만 조금 가능해요.',
  '안전결제 환영합니다.',
];
