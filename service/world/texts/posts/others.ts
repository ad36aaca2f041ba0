import type { Topic } from './topic';

export const climbing: Topic = {
  ground: 'wall',
  activities: ['클라이밍'],
  sport: 5,
  recordComments: [
    '손바닥 관리 잘하세요!',
    '다음에는 옆에서 응원할게요',
    '영상으로도 보고 싶어요 > 떨어지는 것만 있어요…',
  ],
  posts: [
    {
      category: 'record',
      text: 'V4 드디어 완등! 세 달 걸렸습니다. 손바닥은 사라졌지만 기분은 최고예요.',
      pictures: ['boulderwall', 'climbingshoe'],
      comments: [
        '세 달의 노력, 축하드려요!',
        '마지막 홀드 잡는 순간 소리 지르셨죠? > 온 암장이 들었어요',
        'V5도 금방이겠네요',
      ],
    },
    {
      category: 'record',
      text: '{place}에서 두 시간. 오늘은 발 쓰는 연습만 했어요.',
      pictures: ['boulderwall'],
      comments: [
        '발이 늘면 팔이 쉬죠',
        '조용한 발 연습 추천해요. 소리 안 나게 딛기요',
        '사람은 많았나요? > 평일 낮이라 한산했어요',
      ],
    },
    {
      category: 'record',
      text: '처음으로 줄 걸고 끝까지 올라갔습니다. 내려다보지 말 걸 그랬어요.',
      pictures: ['crag', 'rope'],
      comments: [
        '내려다봐야 진짜 올라간 거죠',
        '빌레이 봐 주신 분께 밥 사셔야 해요 > 벌써 샀습니다',
        '몇 미터였어요? > 15미터요',
      ],
    },
    {
      category: 'record',
      text: '지구력 훈련. 쉬운 문제를 쉬지 않고 스무 개. 전완근이 돌이 됐어요.',
      pictures: ['boulderwall'],
      comments: [
        '병뚜껑 못 여시겠네요',
        '스무 개를 안 쉬고요? > 마지막 두 개는 거의 매달려 있었어요',
      ],
    },
    {
      category: 'place',
      text: '{place} 새 문제 세팅됐어요. 오버행 쪽 빨간 문제 추천합니다.',
      pictures: ['boulderwall'],
      comments: [
        '빨간 문제 시작 홀드가 너무 멀어요',
        '오늘 저녁에 갑니다!',
        '초보용도 바뀌었나요? > 노란 문제가 재밌어요',
      ],
    },
    {
      category: 'question',
      text: '암벽화는 얼마나 꽉 끼게 신으시나요? 처음이라 감이 안 와요.',
      pictures: ['climbingshoe'],
      comments: [
        '아프면 큰 거, 편하면 더 큰 걸 산 겁니다',
        '첫 신발은 발가락이 살짝 굽는 정도면 돼요 > 딱 그 정도네요. 다행이다',
        '세 번째 신발부터 고민하셔도 늦지 않아요',
      ],
    },
    {
      category: 'gear',
      text: '로프는 5년이 지나면 안 쓴 것이라도 바꾸라고 하네요. 오늘 은퇴식을 했습니다. 이제 빨랫줄이에요.',
      pictures: ['rope'],
      comments: [
        '든든한 빨랫줄이네요',
        '은퇴한 로프로 발매트 만들어 보세요!',
        '보관은 어떻게 하셨어요? > 햇볕 안 드는 가방에요',
      ],
    },
  ],
};

export const snow: Topic = {
  ground: 'snow',
  activities: ['스키/보드'],
  recordComments: [],
  posts: [
    {
      category: 'daily',
      text: '지난 시즌 {place} 사진. 무릎까지 쌓인 눈을 밟던 소리가 아직 들려요.',
      pictures: ['snowforest', 'crampons'],
      comments: [
        '그 소리 뭔지 알아요',
        '벌써 다음 시즌을 기다립니다',
        '아이젠은 꼭 필요했나요? > 없으면 못 올라가요',
      ],
    },
    {
      category: 'gear',
      text: '왁싱하고 에지 갈고, 시즌 준비 끝! 이제 눈만 오면 됩니다.',
      pictures: ['boardwithbindings', 'ski', 'slope'],
      comments: [
        '눈은 제가 주문해 두겠습니다',
        '집에서 직접 하세요? > 다리미 하나면 됩니다',
        '에지는 몇 도로 가세요? > 89도요',
      ],
    },
    {
      category: 'question',
      text: '첫 보드는 키에서 얼마를 빼면 되나요? 168cm이고 주로 초급에서 탑니다.',
      pictures: ['snowboard', 'slope'],
      comments: [
        '15에서 20cm 빼시면 무난해요',
        '몸무게도 봐야 해요. 표를 꼭 확인하세요',
        '첫해는 빌려 타시는 게 좋아요 > 그게 제일 싸겠네요',
      ],
    },
    {
      category: 'daily',
      text: '넘어지는 법부터 배웠습니다. 강사님이 저를 보고 천재라고 하셨어요. 넘어지는 데에요.',
      pictures: ['slope'],
      comments: [
        '넘어지는 게 제일 중요해요',
        '다음 날 아침이 진짜 시작입니다 > 지금 누워 있어요',
        '보호대 꼭 하세요!',
      ],
    },
  ],
};
