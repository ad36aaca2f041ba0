import type { Topic } from './topic';

export const running: Topic = {
  ground: 'path',
  activities: ['러닝'],
  sport: 2,
  recordComments: [
    '꾸준함이 제일 무섭습니다',
    '같이 뛰고 싶어요! > 언제든 환영입니다',
    '물 많이 드시고 푹 쉬세요',
    '페이스가 안정적이네요',
    '저도 오늘 나가려고 신발 신었어요',
  ],
  posts: [
    {
      category: 'record',
      text: '{place} {km}km. 바람이 시원해서 마지막 2km는 오히려 빨라졌어요.',
      pictures: ['riverrun', 'watch'],
      distance: [8, 12],
      comments: [
        '마지막에 빨라지는 게 진짜 실력이죠',
        '오늘 바람 정말 좋았어요. 저도 뛰었습니다',
        '{km}km를 이 페이스로요? > 바람이 밀어 줬어요 ㅎㅎ',
      ],
    },
    {
      category: 'record',
      text: '첫 하프 완주했습니다! 비가 와서 걱정했는데 덕분에 기록이 잘 나왔어요. 응원해 주신 분들 감사합니다.',
      pictures: ['race', 'watch'],
      distance: [21.1, 21.1],
      comments: [
        '첫 하프 축하드려요!!',
        '비 오는 날이 오히려 기록은 좋더라고요',
        '다음은 풀코스인가요? > 일단 계단부터 내려가 볼게요…',
        '완주 메달 사진도 보여 주세요',
      ],
    },
    {
      category: 'record',
      text: '아침 러닝 30일째. 오늘은 {place}에서 오리 가족을 만났어요.',
      pictures: ['ducks', 'riverrun'],
      distance: [4, 6],
      comments: [
        '오리 가족 몇 마리였나요? > 아기 오리만 일곱 마리요!',
        '30일이면 이제 안 뛰면 허전하시겠어요',
        '내일은 저도 오리 보러 갑니다',
      ],
    },
    {
      category: 'record',
      text: '무릎이 살짝 불편해서 {km}km만 가볍게 조깅. 쉬는 것도 훈련이라고 하니까요.',
      pictures: ['riverrun', 'shoe'],
      distance: [3, 4],
      comments: [
        '무릎은 참으면 안 돼요. 푹 쉬세요',
        '저도 욕심내다 한 달 쉬었어요 > 그래서 바로 줄였습니다',
        '신발 바꿀 때가 된 건 아닐까요?',
      ],
    },
    {
      category: 'record',
      text: '크루와 함께 {place} 한 바퀴. 수다 떨면서 뛰었더니 {km}km가 금방이네요.',
      pictures: ['riverrun', 'rivernight'],
      distance: [5, 8],
      comments: [
        '말이 나오는 속도가 제일 좋은 속도래요',
        '다음 모임은 언제인가요? > 목요일 저녁 8시요!',
        '단체 사진에 제가 눈을 감았네요',
      ],
    },
    {
      category: 'record',
      text: '인터벌 400m 열 개. 여덟 번째에서 집에 가고 싶었지만 끝까지 했습니다.',
      pictures: ['race', 'watch'],
      distance: [7, 9],
      comments: [
        '여덟 번째가 늘 고비죠',
        '쉬는 구간은 얼마나 두세요? > 200m 조깅이요',
        '숫자만 봐도 숨이 찹니다',
      ],
    },
    {
      category: 'record',
      text: '출근 전 {place}. 해 뜨는 걸 보면서 뛰면 하루가 길어진 기분이에요.',
      pictures: ['riverrun'],
      distance: [5, 7],
      comments: [
        '몇 시에 일어나세요? > 5시 20분이요. 알람은 세 개…',
        '아침에 뛰는 분들 정말 존경합니다',
        '해 뜨는 강변은 반칙이죠',
      ],
    },
    {
      category: 'record',
      text: '긴 거리 훈련 {km}km. 마지막 3km는 젤 하나로 버텼어요. 집에 와서 라면 두 개 먹었습니다.',
      pictures: ['riverrun', 'racingshoe', 'watch'],
      distance: [24, 31],
      comments: [
        '라면 두 개는 인정입니다',
        '젤은 몇 km마다 드세요? > 8km마다 하나씩이요',
        '이 정도면 풀코스 준비 끝이네요',
      ],
    },
    {
      category: 'record',
      text: '비 오는 날의 {place}, 아무도 없어서 좋습니다. 신발은 신문지 넣어 말리는 중.',
      pictures: ['rivernight', 'shoe'],
      distance: [5, 9],
      comments: ['신문지 팁 감사해요', '우중런은 시작이 어렵지 뛰면 신나죠', '감기 조심하세요!'],
    },
    {
      category: 'place',
      text: '{place} 야간 조명이 새로 바뀌었어요. 밤에 뛰기 훨씬 안전해졌습니다.',
      pictures: ['rivernight'],
      comments: [
        '드디어! 어두워서 못 갔거든요',
        '몇 시까지 켜져 있나요? > 11시까지요',
        '사진으로 봐도 밝네요',
      ],
    },
    {
      category: 'place',
      text: '거리 표시가 200m마다 있어서 {place}에서는 페이스 연습하기 좋아요. 화장실과 물 마실 곳도 가깝습니다.',
      pictures: ['riverrun', 'race'],
      comments: [
        '화장실 위치가 제일 중요한 정보입니다',
        '짐 맡길 곳도 있을까요? > 입구에 무인 보관함이 있어요',
        '주말에는 붐비나요? > 9시 전에는 한산해요',
      ],
    },
    {
      category: 'question',
      text: '러닝화 수명은 보통 몇 km로 보시나요? 600km 넘으니 발바닥이 바로 알아채네요.',
      pictures: ['shoe'],
      comments: [
        '저는 700km에서 산책용으로 보내 줍니다',
        '두 켤레 번갈아 신으면 더 오래가요 > 하나 더 살 핑계가 생겼네요',
        '밑창보다 중창이 먼저 죽더라고요',
        '발바닥이 맞습니다. 바꾸세요!',
      ],
    },
    {
      category: 'question',
      text: '5km는 뛰는데 10km가 안 늘어요. 거리와 속도 중에 무엇을 먼저 올려야 할까요?',
      pictures: ['riverrun'],
      comments: [
        '거리 먼저요. 속도는 따라옵니다',
        '일주일에 한 번만 1km씩 늘려 보세요 > 이번 주는 6km로 해 볼게요',
        '천천히 뛰면 10km도 됩니다. 정말로 천천히요',
      ],
    },
    {
      category: 'daily',
      text: '같이 뛰면 멀리 간다는 말, 오늘 알았습니다. 혼자였으면 5km에서 멈췄을 거예요.',
      pictures: ['riverrun'],
      comments: [
        '끝까지 따라와 주셔서 고마웠어요',
        '다음에는 제가 앞에서 끌어 드릴게요',
        '이래서 크루를 못 끊습니다',
      ],
    },
    {
      category: 'gear',
      text: '시계 없이 한 달을 뛰어 봤어요. 페이스 대신 숨소리를 듣게 되네요. 그래도 다시 차긴 했습니다.',
      pictures: ['watch', 'riverrun'],
      comments: [
        '결국 다시 차셨군요 ㅎㅎ > 기록이 궁금해서요…',
        '숨소리로 뛰는 연습, 저도 해 볼게요',
        '시계가 꺼진 날이 제일 즐거웠던 기억이 나요',
      ],
    },
  ],
};
