import type { Activity, Area, UserInfo } from '@/records';
import { initializeStore } from '@/stores/root';
import { missingPicture, picture } from './pictures';

const numbered = (first: number, names: string) =>
  names.split(', ').map((name, index) => ({ id: first + index, name }));

const gear = {
  캠핑: '텐트, 타프, 침낭/매트, 테이블/체어, 랜턴, 화로대, 기타 캠핑용품',
  등산: '등산화, 배낭, 스틱, 아이젠/게이터, 의류',
  '백패킹과 장거리 트레킹': '초경량 1인용 텐트와 비비색, 배낭, 버너/코펠',
  클라이밍: '암벽화, 하네스, 로프, 퀵드로우, 초크',
  자전거: '로드, MTB, 휠셋/타이어, 의류, 헬멧',
  러닝: '러닝화, 트레일 러닝화, 시계, 의류',
  서핑: '보드, 웻슈트, 리쉬',
  '스키/보드': '스키, 스노우보드, 부츠, 고글',
};

const activities: Activity[] = Object.entries(gear).map(([name, categories], index) => ({
  id: index + 1,
  name,
  image: { url: index === 2 ? missingPicture : picture(96, 96) },
  list_only: index === 7,
  categories: numbered((index + 1) * 100, categories),
}));

const area = (id: number, dong: string): Area => ({ id, dong, address: `서울특별시 ${dong}` });

/** Fills the store with the lists of the service and the user's areas, which filters offer. */
export function fillLists(): void {
  const { AuthStore, DataStore } = initializeStore();
  initializeStore({
    DataStore: {
      ...DataStore,
      activityCategoryList: activities,
      productGradeList: numbered(1, '미개봉, 거의 새것, 사용감 적음, 사용감 있음'),
      feedCategoryList: numbered(1, '활동기록, 일상, 장소 추천, 장비 이야기, 질문').map(
        (category) => ({ ...category, is_activity_stats: category.id === 1 }),
      ),
      sportTypeList: numbered(1, '등산, 러닝, 자전거, 수영, 클라이밍').map((sport) => ({
        ...sport,
        metrics: ['moving_time', 'distance', 'elevation'] as const,
        metrics_for_list: ['moving_time', 'distance', 'elevation'] as const,
      })),
      brandList: Array.from({ length: 250 }, (_, index) => ({
        id: index + 1,
        name: index === 1 ? '히말라야 원정대와 함께 만든 아웃도어 장비' : `Ridge ${index + 1}`,
        product_count: index % 10 === 3 ? 0 : 5,
      })),
    },
    AuthStore: {
      ...AuthStore,
      userInfo: {
        id: 1,
        nickname: '산들',
        area: area(11, '성수동1가'),
        interest_area: [area(12, '망원동'), area(13, '신사동가로수길상가')],
      } satisfies UserInfo,
    },
  });
}
