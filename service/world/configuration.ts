import type { AppConfig, Banner, HomeModule } from '../../src/api/types';
import { EVENING } from '../pictures/draw';
import { brandNames, gear, grades, postCategories, sports } from './catalogue';

export type Address = { origin: string };

export const picture = (origin: string, kind: string, seed: number) => ({
  id: seed,
  url: `${origin}/pictures/${kind}-${seed}.JPEG`,
});

const numbered = (first: number) => (content: string, index: number) => ({
  id: first + index,
  content,
});
const named = (name: string, index: number) => ({ id: index + 1, name });

export const activityNames = Object.keys(gear);

/** Categories are numbered by their activity: 101 is the first of the first. */
export const categoryId = (activity: number, index: number) => activity * 100 + index + 1;

export const brands = brandNames.map((name, index) => ({
  ...named(name, index),
  product_count: 0,
  vendor_product_count: 0,
}));

export function appConfig(origin: string): AppConfig {
  return {
    activities: Object.entries(gear).map(([name, kinds], index) => ({
      ...named(name, index),
      image: picture(origin, kinds[0]?.picture ?? 'tent', index),
      list_only: false,
      categories: kinds.map((kind, place) => ({
        id: categoryId(index + 1, place),
        name: kind.name,
        units: kind.units ?? [],
        is_brand_used: true,
      })),
    })),
    product_grades: grades.map(named),
    quick_message_group: {
      product_inquiries: [
        '아직 판매 중인가요?',
        '직거래 가능할까요?',
        '안전결제로 사고 싶어요',
      ].map((message, index) => ({ id: index + 1, message })),
    },
    template_group: {
      withdrawal_reasons: [
        ...['사용 빈도가 낮아요', '원하는 상품이 없어요', '알림이 너무 많아요'].map(numbered(1)),
        { id: 4, content: '기타', is_need_description: true },
      ],
      product_reports: ['거래 금지 물품이에요', '사기가 의심돼요', '중복 게시물이에요'].map(
        numbered(11),
      ),
      user_reports: ['욕설이나 비방을 해요', '사기를 시도했어요', '약속을 지키지 않아요'].map(
        numbered(21),
      ),
      board_reports: ['광고성 글이에요', '불쾌한 내용이에요', '개인정보가 있어요'].map(
        numbered(31),
      ),
      board_comment_reports: ['욕설이나 비방이 있어요', '도배 댓글이에요'].map(numbered(41)),
    },
    board_categories: postCategories.map((category, index) => ({ id: index + 1, ...category })),
    sport_types: sports.map(({ name, picture: kind, metrics, list }, index) => ({
      ...named(name, index),
      image: picture(origin, kind, index),
      metrics: [...metrics],
      metrics_for_list: [...list],
    })),
    payment_group: {
      methods: {
        aos: [
          { code: 'card', name: '신용카드' },
          { code: 'kakaopay', name: '간편결제' },
          { code: 'vbank', name: '가상계좌' },
        ],
        ios: [
          { code: 'card', name: '신용카드' },
          { code: 'vbank', name: '가상계좌' },
        ],
      },
      cards: ['가나카드', '다라카드', '마바카드'].map((name, index) => ({
        code: `0${index + 1}`,
        name,
      })),
      card_quotas: [0, 2, 3, 6, 12],
      banks: ['가나은행', '다라은행', '마바은행', '사아은행'].map((name, index) => ({
        code: `00${index + 1}`,
        name,
      })),
      vbanks: ['가나은행', '다라은행'].map((name, index) => ({ code: `00${index + 1}`, name })),
      cancel_reasons: {
        seller: ['상품에 문제가 생겼어요', '다른 분께 판매했어요', '기타'].map(named),
        buyer: ['단순 변심이에요', '배송이 늦어요', '기타'].map(named),
      },
    },
  };
}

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
    title: '최근 본 상품과 비슷한 상품',
    max_limit: 12,
    per_slide: 6,
  },
  { index: 5, type: 'crews', title: '함께할 크루를 찾아보세요', max_limit: 9, per_slide: 3 },
];

export const productDetailModules = [
  { type: 'seller_products', title: '판매자의 다른 상품', per_slide: 6 },
  { type: 'related_products', title: '비슷한 상품', per_slide: 6 },
  { type: 'related_vendor_products', title: '브랜드 상품', per_slide: 6 },
  { type: 'related_boards', title: '관련 게시글', per_slide: 6 },
];

export function banners(origin: string, scheme: string): Record<string, Banner[]> {
  const banner = (id: number, kind: string, title: string, content: string, weblink: string) => ({
    id,
    title,
    content,
    weblink,
    image: picture(origin, kind, EVENING + id),
  });
  return {
    0: [banner(5, 'tent', '가을 캠핑 준비 끝!', '텐트부터 랜턴까지 한 번에', `${scheme}goods/12`)],
    2: [
      banner(
        21,
        'mountain',
        '단풍 산행 특집',
        '이번 주말, 어디로 갈까요?',
        `${origin}/pages/event`,
      ),
      banner(22, 'bike', '라이더를 위한 중고 장터', '검증된 자전거 모음', `${scheme}goods/103`),
      banner(23, 'crew', '새로운 크루를 만나보세요', '처음이어도 괜찮아요', `${scheme}crew/3`),
    ],
    3: [
      banner(31, 'lantern', '안전결제 수수료 무료', '이번 달 모든 거래', `${origin}/pages/event`),
    ],
  };
}

export const remoteConfig = {
  isRemoteConfigOn: true,
  isServiceOn: true,
  newestAppVersion: JSON.stringify({ version: '3.0.0', build: 300 }),
  minimumAppVersion: JSON.stringify({ version: '1.0.0', build: 1 }),
  blockAppBuild: '',
  locationDistance: 30,
  crewLocationDistance: 50,
  uploadImageQuality: JSON.stringify({ 1: 90, 3: 80, 5: 70, 10: 60 }),
  uploadVideoQuality: JSON.stringify({ 720: 2, 1080: 4 }),
  abTestType: 0,
  abTestTypeActivity: 1,
  abTestTypeFilter: 0,
  abTestTypeUploadOption: 0,
  config: '{}',
};
