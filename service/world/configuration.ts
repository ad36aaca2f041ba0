/*
 * Assembles what the app reads to set itself up: the configuration behind its forms and pickers,
 * home sections, banners, notices and remote switches. Most ids aren't stored but follow from
 * positions in the imported texts, and the lookup functions near the top reverse the same
 * arithmetic to turn an id back into a name. Reordering those texts therefore changes the meaning
 * of ids already handed out. `appConfig` and `banners` take the server's origin because their
 * pictures and pages need full addresses; the remaining exports are constants.
 */
import type { AppConfig, Banner, Category, HomeModule, Picture } from '../../src/records';
import { pictureAt } from '../pictures/address';
import type { PictureKind } from '../pictures/draw';
import { gear, grades, signs } from './texts/gear';
import { posters } from './texts/posters';
import { postCategories } from './texts/posts/topic';
import { sports } from './texts/sports';

/**
 * Links with this prefix open a screen of the app, others a web page. Paths are appended directly,
 * so the slashes at the end must stay.
 */
export const APP_SCHEME = 'duzuvarirared://';

/**
 * Takes its parameters in the order in which `map` passes them, so it can be handed over as a bare
 * callback, as the cancel reasons do. Ids start at 1.
 */
const named = (name: string, index: number) => ({ id: index + 1, name });
/**
 * Numbers the texts consecutively from `first`: 11 with four texts gives 11 to 14. The report
 * groups start ten apart, so a group of more than ten would run into the next one's ids. The
 * withdrawal reasons have less room, since 8 is taken by the free-text reason.
 */
const reasons = (first: number, texts: string[]) =>
  texts.map((content, index) => ({ id: first + index, content }));

/**
 * The position in this list plus one is the activity's id. Object keys keep their insertion order
 * as long as they don't look like integers. The fixed ids in `homeModules` and `banners` (1 for
 * camping, 3 for cycling) depend on that order too.
 */
export const activityNames = Object.keys(gear);

/** Category ids contain their activity: 101 is the first category of activity 1. */
export const categoryId = (activityId: number, index: number) => activityId * 100 + index + 1;

/**
 * An unknown id yields an empty name instead of an error, and the id comes back unchanged. The
 * other lookups below do likewise.
 */
export const activityNamed = (id: number) => ({ id, name: activityNames[id - 1] ?? '' });
export const categoryNamed = (activityId: number, id: number): Category => {
  // Undoes `categoryId`: for activity 2 and id 203, the first category is 201, and 203 - 201 = 2
  // picks the third kind. An id of another activity lands outside the list and finds nothing. This
  // holds for up to 100 kinds per activity; the 101st of activity 1 would get 201, the first id of
  // activity 2.
  const kind = gear[activityNames[activityId - 1] ?? '']?.[id - categoryId(activityId, 0)];
  return { id, name: kind?.name ?? '', units: kind?.units ?? [], is_brand_used: true };
};
/**
 * Searches by the grade's own id, so unlike activities and categories, grades can be reordered
 * freely.
 */
export const gradeNamed = (id: number) => ({
  id,
  name: grades.find((grade) => grade.id === id)?.name ?? '',
});
/**
 * Counts positions in the same order as `board_categories` in `appConfig`, which numbers the same
 * values from 1. The first is also the one flagged there for activity statistics.
 */
export const categoryOfPost = (id: number) => ({
  id,
  name: Object.values(postCategories)[id - 1] ?? '',
});

/**
 * The keys are the payment codes sent to the app. `isByTransfer` in orders.ts compares with
 * 'vbank', so renaming that key would separate the two.
 */
export const methods = {
  card: '신용카드',
  naverpay: '네이버페이',
  kakaopay: '카카오페이',
  tosspay: '토스페이',
  payco: '페이코',
  vbank: '가상계좌',
};
/**
 * Codes are strings because their leading zeros count: as a number, '004' would become 4 and no
 * longer match the filter for `vbanks`.
 */
const bankNames: Record<string, string> = {
  '004': '국민은행',
  '088': '신한은행',
  '020': '우리은행',
  '081': '하나은행',
  '011': '농협은행',
  '003': '기업은행',
  '090': '카카오뱅크',
  '092': '토스뱅크',
  '089': '케이뱅크',
  '023': 'SC제일은행',
  '027': '씨티은행',
  '031': 'iM뱅크',
  '032': '부산은행',
  '039': '경남은행',
  '034': '광주은행',
  '037': '전북은행',
  '071': '우체국',
};
/**
 * Sorted by Korean collation once at load. `vbanks` is filtered from this list and so keeps its
 * order.
 */
const banks = Object.entries(bankNames)
  .map(([code, name]) => ({ code, name }))
  .sort((one, other) => one.name.localeCompare(other.name, 'ko'));

/** The lists behind pickers, filters, forms, reports and payment. */
export function appConfig(origin: string): AppConfig {
  const paymentMethods = Object.entries(methods).map(([code, name]) => ({ code, name }));
  // Activities and their categories take their ids from the same index, so `categoryNamed` finds
  // the very kind being mapped. An activity without a sign of its own gets the tent.
  return {
    activities: Object.entries(gear).map(([name, kinds], index) => ({
      ...named(name, index),
      image: pictureAt(origin, `sign_${signs[index] ?? 'tent'}`, index),
      list_only: false,
      categories: kinds.map((_, place) => categoryNamed(index + 1, categoryId(index + 1, place))),
    })),
    product_grades: grades,
    quick_message_group: { product_inquiries: quickMessages },
    template_group: {
      withdrawal_reasons: [
        ...reasons(1, ['자주 사용하지 않아요', '원하는 상품이 없어요', '알림이 너무 많아요']),
        { id: 8, content: '기타', is_need_description: true },
      ],
      product_reports: reasons(11, [
        '거래 금지 물품이에요',
        '사기가 의심돼요',
        '같은 상품을 여러 번 올렸어요',
        '상품 설명이 사실과 달라요',
      ]),
      user_reports: reasons(21, [
        '욕설이나 비방을 해요',
        '사기를 시도했어요',
        '약속을 지키지 않아요',
      ]),
      board_reports: reasons(31, [
        '광고성 글이에요',
        '불쾌한 내용이에요',
        '개인정보가 담겨 있어요',
      ]),
      board_comment_reports: reasons(41, ['욕설이나 비방이 있어요', '도배 댓글이에요']),
    },
    board_categories: Object.values(postCategories).map((name, index) => ({
      ...named(name, index),
      is_activity_stats: index === 0,
    })),
    sport_types: sports.map(({ name, picture, metrics }, index) => {
      // The metrics arrive as one string with single spaces between the names. The cast silences
      // the compiler, so a misspelt metric would reach the app unnoticed.
      const shown = metrics.split(' ') as NonNullable<AppConfig['sport_types']>[number]['metrics'];
      // Lists show the first three metrics, so the order of the words in the string decides which
      // ones.
      return {
        ...named(name, index),
        image: pictureAt(origin, `sign_${picture}`, index + 20),
        metrics: shown,
        metrics_for_list: shown.slice(0, 3),
      };
    }),
    payment_group: {
      methods: { aos: paymentMethods, ios: paymentMethods },
      cards: [
        { code: '365', name: '가나카드' },
        { code: '366', name: '다라카드' },
        { code: '368', name: '마바카드' },
        { code: '371', name: '사아카드' },
      ],
      card_quotas: [1, 2, 3, 6, 12],
      banks,
      vbanks: banks.filter(({ code }) => ['004', '088', '020', '081', '011'].includes(code)),
      cancel_reasons: {
        seller: ['상품에 문제가 생겼어요', '다른 분께 판매했어요', '기타'].map(named),
        buyer: ['마음이 바뀌었어요', '배송이 늦어요', '상품이 설명과 달라요', '기타'].map(named),
      },
    },
  };
}

/**
 * Declared after `appConfig`, which reads it when called; a call while this module is still
 * loading would fail.
 */
export const quickMessages = [
  '아직 판매 중인가요?',
  '직거래 가능할까요?',
  '안전결제로 사고 싶어요',
  '사진을 더 볼 수 있을까요?',
].map((message, index) => ({ id: index + 1, message }));

/** The sections of the home, unsorted on purpose: the app sorts them by `index`. */
export const homeModules: HomeModule[] = [
  { index: 1, type: 'recent_viewed_products', title: '최근 본 상품', max_limit: 12 },
  { index: 0, type: 'popular_products', title: '지금 인기 있는 상품', max_limit: 18, per_slide: 6 },
  { index: 3, type: 'boards', title: '아웃도어 이야기', max_limit: 9, per_slide: 3 },
  { index: 2, type: 'products', title: '방금 올라온 상품', max_limit: 18, per_slide: 6 },
  {
    index: 4,
    type: 'products_by_activity',
    title: '캠핑 떠나기 전에',
    max_limit: 12,
    per_slide: 6,
    activity: { id: 1 },
  },
  {
    index: 6,
    type: 'products_related_to_recent_viewed_products',
    title: '최근 본 상품과 비슷해요',
    max_limit: 12,
    per_slide: 6,
  },
  { index: 5, type: 'crews', title: '함께할 크루를 찾아보세요', max_limit: 9, per_slide: 3 },
];

/**
 * These carry no `index`, unlike the home's sections, so their order in the array is the only one
 * given.
 */
export const productDetailModules = [
  { type: 'seller_products', title: '판매자의 다른 상품', per_slide: 6 },
  { type: 'related_products', title: '비슷한 상품', per_slide: 6 },
  { type: 'related_vendor_products', title: '브랜드 스토어 상품', per_slide: 6 },
  { type: 'related_boards', title: '함께 읽으면 좋은 글', per_slide: 6 },
];

/** By `banner_type`: 0 is a popup at the start, 2 is on the home, 3 on the user's own profile. */
export function banners(origin: string): Record<string, Banner[]> {
  // The texts are positional: title, content, link. The compiler doesn't count them, so an omitted
  // one moves the next into its place and leaves the link undefined.
  const banner = (id: number, image: Picture, ...texts: string[]): Banner => {
    const [title, content, weblink] = texts;
    return { id, title, content, weblink, image };
  };
  const picture = (kind: PictureKind, id: number) => pictureAt(origin, kind, id);
  // Just the first poster is used. Its title is a list of pieces, joined here with spaces, and its
  // link is fixed to activity 1, so the poster placed first should be the one on camping.
  const [camping] = posters;
  const event = `${origin}/pages/event`;
  // A type without an entry, such as 1, gives undefined rather than an empty list. Banner ids are
  // distinct across all the groups.
  return {
    // The app draws no text over this picture.
    0: [
      banner(
        6,
        picture('poster', 0),
        camping.title.join(' '),
        camping.content,
        `${APP_SCHEME}secondlist?activity=1`,
      ),
    ],
    2: [
      banner(
        21,
        picture('cover_mountain', 10),
        '가벼운 산행 모음',
        '이번 주말, 어디로 갈까요?',
        event,
      ),
      banner(
        24,
        picture('cover_ride', 10),
        '라이더를 위한 중고 장터',
        '점검받은 자전거 모음',
        `${APP_SCHEME}secondlist?activity=3`,
      ),
      banner(
        27,
        picture('cover_crew', 10),
        '새로운 크루를 만나보세요',
        '처음이어도 괜찮아요',
        `${APP_SCHEME}crewlist`,
      ),
    ],
    3: [
      banner(
        30,
        picture('cover_starcamp', 10),
        '안전결제가 처음이라면',
        '5분이면 알 수 있어요',
        `${origin}/pages/faq`,
      ),
      banner(
        33,
        picture('cover_forestpath', 20),
        '같이 걸을 사람을 찾나요?',
        '동네 크루를 둘러보세요',
        `${APP_SCHEME}crewlist`,
      ),
      banner(
        36,
        picture('cover_campsite', 20),
        '잠든 장비를 깨워 주세요',
        '사진 한 장이면 팔 수 있어요',
        `${APP_SCHEME}secondupload`,
      ),
    ],
  };
}

/** Latest first. */
export const notices = [
  '안전결제 점검 안내 (새벽 2시~4시)',
  '새로워진 크루 채팅을 소개합니다',
  '개인정보 처리방침 변경 안내',
  '겨울 산행 안전 캠페인',
  ...Array.from(
    { length: 36 },
    (_, index) => `${36 - index}번째 클린 하이킹에 함께해 주셔서 고맙습니다`,
  ),
];

/** The remote switches and limits. */
export const remoteConfig = {
  isRemoteConfigOn: true,
  isServiceOn: true,
  newestAppVersion: JSON.stringify({ version: '3.0.0', build: 300 }),
  minimumAppVersion: JSON.stringify({ version: '1.0.0', build: 1 }),
  blockAppBuild: '',
  locationDistance: 10,
  crewLocationDistance: 20,
  uploadImageQuality: JSON.stringify({ 0: 100, 1: 70, 2: 40, 4: 20, 8: 10 }),
  uploadVideoQuality: JSON.stringify({ 360: 1, 480: 1.25, 720: 2.5, 1080: 4 }),
  abTestType: 0,
  abTestTypeActivity: 1,
  abTestTypeFilter: 0,
  abTestTypeUploadOption: 0,
  config: '{}',
};
