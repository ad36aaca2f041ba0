/*
 * Provides the raw material for posts: the sports that can be recorded, the categories, and texts
 * with fitting pictures, grouped by the ground they take place on. A story's `ground` leads to the
 * places whose names can stand in for "{place}", its `activities` use the names of the activities
 * in `gear`, and its `sport` points into `sports`. Each group keeps texts about an activity just
 * done apart from general ones, since the first category is meant for the former alone. Not every
 * text contains "{place}", so a post can't be assumed to mention where it was written.
 */
import type { PictureKind } from '../../pictures/draw';
import type { Ground } from './places';

/**
 * Stories refer to these by position, counted from 1: `sport: 3` means the third entry, '자전거', at
 * index 2. Reordering the list would silently attach records to the wrong sport, so new sports
 * belong at the end. `metrics` is a single string with names separated by spaces and has to be
 * split before use; climbing has just the time, while running also has distance and pace.
 */
export const sports = [
  { name: '등산', picture: 'boot', metrics: 'moving_time distance elevation' },
  { name: '러닝', picture: 'shoe', metrics: 'moving_time distance pace_per_1km' },
  { name: '자전거', picture: 'bike', metrics: 'moving_time distance speed elevation' },
  { name: '수영', picture: 'surfboard', metrics: 'moving_time distance pace_per_100m' },
  { name: '클라이밍', picture: 'rope', metrics: 'moving_time' },
] as const;

/** The first one is for records of an activity. */
export const postCategories = ['활동기록', '일상', '장소 추천', '장비 이야기', '질문'];

/** A text and what its pictures show, the most telling first. */
type Tale = [text: string, ...pictures: PictureKind[]];

/** What people write about, in "{place}" of its kind; `records` tell of an activity just done. */
export const stories: {
  /**
   * Not a unique key: 'path' occurs twice, once for running and once for cycling, so a search by
   * ground alone would find the runners and miss the cyclists. The activities have to be
   * considered too.
   */
  ground: Ground;
  /** Crews of these write them. */
  activities: string[];
  /** Counted from 1; records are of this one. */
  sport?: number;
  /**
   * Empty for the two groups without a `sport`, camping and snow, while each group with a sport
   * has at least one. Keep the two in step: a record without a sport would have no metrics to
   * show, and picking from an empty list yields nothing.
   */
  records: Tale[];
  /**
   * Advice, questions and memories that don't depend on measured values. Unlike `records`, this
   * list is filled for every group, so it can serve as the source of a post whatever the activity
   * is.
   */
  tales: Tale[];
}[] = [
  {
    ground: 'mountain',
    activities: ['등산'],
    sport: 1,
    records: [
      [
        '{place} 일출 산행 완료! 새벽 4시에 출발했는데 정상에서 보는 운해가 피로를 싹 잊게 하네요. 내려와서 먹은 국수까지 완벽한 하루였습니다.',
        'sunrise',
        'summit',
        'mountain',
      ],
      [
        '퇴근하고 {place} 야간 산행. 헤드랜턴 불빛만 따라 걷다 보면 머리가 맑아져요.',
        'nightmountain',
      ],
      [
        '비 온 다음 날이라 {place} 공기가 정말 좋았어요. 바위가 미끄러우니 조심하세요.',
        'mistforest',
        'mountain',
      ],
      ['오늘은 천천히 걸었습니다. 기록보다 풍경!\n\n#{place}', 'mountain', 'forestpath', 'summit'],
      [
        '{place} 처음 도전했는데 생각보다 가파르네요. 그래도 정상석 앞에서 김밥 먹으니 다 잊혀요 ㅎㅎ',
        'summit',
        'mountain',
      ],
    ],
    tales: [
      [
        '{place} 가시는 분들, 지금 단풍이 딱 절정이에요. 이번 주말이 마지막일 것 같습니다.\n\n주차장은 아침 7시면 꽉 차니 대중교통을 추천해요.',
        'autumn',
      ],
      [
        '집 근처에도 이렇게 예쁜 길이 있었네요. {place} 쪽으로 오르는 샛길인데 사람도 거의 없어요.',
        'forestpath',
        'mistforest',
      ],
      [
        '10년 신은 등산화 밑창을 갈았습니다. 버리려다 수선집에 맡겼는데 새 신발 같아요. 앞으로 10년 더 부탁해.',
        'boot',
      ],
      [
        '초보 백패커 질문 있어요. 배낭 무게는 보통 몇 kg으로 맞추시나요? 저는 아무리 줄여도 14kg이네요…',
        'bigpack',
        'tent',
      ],
    ],
  },
  {
    ground: 'path',
    activities: ['러닝'],
    sport: 2,
    records: [
      ['{place} 10km. 바람이 시원해서 마지막 2km는 오히려 빨라졌어요.', 'riverrun', 'watch'],
      [
        '첫 하프 완주했습니다! 비가 와서 걱정했는데 덕분에 기록이 잘 나왔어요. 응원해 주신 분들 감사합니다.',
        'race',
        'watch',
      ],
      ['아침 러닝 30일째. 오늘은 {place}에서 오리 가족을 만났어요.', 'ducks', 'riverrun'],
      ['무릎이 살짝 불편해서 가볍게 조깅만. 쉬는 것도 훈련이라고 하니까요.', 'riverrun', 'shoe'],
    ],
    tales: [
      ['{place} 야간 조명이 새로 바뀌었어요. 밤에 뛰기 훨씬 안전해졌습니다.', 'rivernight'],
      ['러닝화 수명은 보통 몇 km로 보시나요? 600km 넘으니 발바닥이 바로 알아채네요.', 'shoe'],
      ['같이 뛰면 멀리 간다는 말, 오늘 알았습니다. 혼자였으면 5km에서 멈췄을 거예요.', 'riverrun'],
    ],
  },
  {
    ground: 'path',
    activities: ['자전거'],
    sport: 3,
    records: [
      ['{place} 찍고 왕복. 중간에 마신 커피가 꿀맛이었습니다.', 'ride', 'bike'],
      ['맞바람 40분, 순풍 20분. 인생이네요.', 'ride'],
      ['올해 누적 3,000km 돌파! 자전거야 고맙다.', 'bike', 'ride', 'computer'],
    ],
    tales: [
      ['{place} 공사 구간이 생겼어요. 우회로가 좁으니 속도 줄이고 지나가세요.', 'ride'],
      [
        '체인 청소만 했을 뿐인데 새 자전거가 됐습니다. 준비물은 칫솔, 디그리서, 그리고 인내심.',
        'mountainbike',
      ],
      ['로드 입문하려고 하는데 첫 자전거로 중고도 괜찮을까요? 키는 172cm예요.', 'alloybike'],
    ],
  },
  {
    ground: 'camp',
    activities: ['캠핑'],
    records: [],
    tales: [
      [
        '아이와 함께한 첫 캠핑, {place}. 텐트 치는 데 두 시간 걸렸지만 별을 보며 잠든 아이 얼굴이 모든 걸 보상해 주네요.',
        'starcamp',
        'campsite',
        'tent',
      ],
      [
        '겨울 캠핑 준비하시는 분들, 난로 쓸 때 일산화탄소 경보기 꼭 두 개 챙기세요. 하나는 낮은 곳, 하나는 높은 곳에요.',
        'snowforest',
        'tipi',
      ],
      [
        '{place} 평일 1박. 옆 사이트가 비어서 숲을 통째로 빌린 기분이었습니다.',
        'campsite',
        'chair',
      ],
      ['불멍하다가 고구마를 태웠어요. 그래도 맛있었습니다.', 'campfire', 'firepit'],
      [
        '미니멀 캠핑 짐 공개합니다. 텐트, 침낭, 매트, 버너, 의자. 끝! 이렇게 해도 하룻밤은 충분하더라고요.',
        'tent',
        'sleepingbag',
        'foammat',
        'stove',
        'chair',
      ],
      [
        '타프 치는 법 아직도 헷갈리시는 분? 폴대는 안쪽으로 살짝 기울이고 줄은 45도. 이것만 기억하세요.',
        'tarp',
        'raincamp',
      ],
    ],
  },
  {
    ground: 'sea',
    activities: ['서핑', '낚시'],
    sport: 4,
    records: [
      ['{place} 바다 수영 1km. 물이 차가웠지만 나오고 나니 몸이 가벼워요.', 'swim', 'beach'],
    ],
    tales: [
      [
        '{place} 오늘 파도 좋습니다. 초보자 라인업도 여유 있어서 연습하기 좋았어요.',
        'wave',
        'beach',
        'surfboard',
      ],
      ['세 시간 동안 한 마리. 그래도 {place} 노을은 공짜였습니다.', 'fishing', 'seacliff'],
      ['서핑 배운 지 한 달, 드디어 혼자 파도를 잡았어요!', 'wave', 'softboard'],
    ],
  },
  {
    ground: 'wall',
    activities: ['클라이밍'],
    sport: 5,
    records: [
      [
        'V4 드디어 완등! 세 달 걸렸습니다. 손바닥은 사라졌지만 기분은 최고예요.',
        'boulderwall',
        'climbingshoe',
      ],
      ['{place}에서 두 시간. 오늘은 발 쓰는 연습만 했어요.', 'boulderwall'],
    ],
    tales: [
      ['{place} 새 문제 세팅됐어요. 오버행 쪽 빨간 문제 추천합니다.', 'boulderwall'],
      ['암벽화는 얼마나 꽉 끼게 신으시나요? 처음이라 감이 안 와요.', 'climbingshoe'],
    ],
  },
  {
    ground: 'snow',
    activities: ['스키/보드'],
    records: [],
    tales: [
      ['{place} 눈이 무릎까지 쌓였어요. 아이젠 없이는 못 올라갑니다.', 'snowforest', 'crampons'],
      [
        '시즌 준비 끝! 왁싱하고 에지 갈고 이제 눈만 오면 됩니다.',
        'boardwithbindings',
        'ski',
        'slope',
      ],
    ],
  },
];
