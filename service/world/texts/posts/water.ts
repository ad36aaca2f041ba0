import type { Topic } from './topic';

export const surfing: Topic = {
  ground: 'sea',
  activities: ['서핑'],
  sport: 4,
  recordComments: [
    '바다 다녀오신 날은 얼굴이 다르죠',
    '물 온도는 어땠어요? > 슈트 입으면 괜찮았어요',
    '부이 달고 하신 거죠? 안전이 최고예요',
  ],
  posts: [
    {
      category: 'record',
      text: '{place} 바다 수영 {km}km. 물이 차가웠지만 나오고 나니 몸이 가벼워요.',
      pictures: ['swim', 'beach'],
      distance: [1, 3],
      comments: [
        '나와서 마시는 따뜻한 차가 최고죠',
        '해파리는 없었나요? > 한 마리 봤는데 서로 피했어요',
        '바다에서 {km}km면 수영장의 두 배는 힘들죠',
      ],
    },
    {
      category: 'record',
      text: '부표까지 왕복. 팔보다 눈이 먼저 지쳤어요. 파도 사이로 방향 잡기가 어렵네요.',
      pictures: ['swim'],
      distance: [1, 2],
      comments: [
        '여섯 번에 한 번만 고개를 들어 보세요',
        '산 꼭대기를 목표로 잡으면 덜 흔들려요 > 오, 다음에 해 볼게요',
      ],
    },
    {
      category: 'place',
      text: '{place} 오늘 파도 좋습니다. 초보자 라인업도 여유 있어서 연습하기 좋았어요.',
      pictures: ['wave', 'beach', 'surfboard'],
      comments: [
        '지금 출발하면 늦을까요? > 해 질 때까지는 좋을 것 같아요',
        '보드 빌리는 곳도 가깝나요? > 걸어서 1분이요',
        '사람 적은 날이 최고의 파도죠',
      ],
    },
    {
      category: 'daily',
      text: '서핑 배운 지 한 달, 드디어 혼자 파도를 잡았어요!',
      pictures: ['wave', 'softboard'],
      comments: [
        '그 순간은 평생 갑니다. 축하해요!',
        '이제 못 끊으실 거예요',
        '몇 번 만에 잡으셨어요? > 세다가 포기했어요 ㅎㅎ',
      ],
    },
    {
      category: 'gear',
      text: '웻슈트는 꼭 민물로 헹궈서 그늘에 뒤집어 말리세요. 5년째 새것 같습니다.',
      pictures: ['wetsuit', 'beach'],
      comments: [
        '옷걸이는 굵은 걸 쓰시나요? > 허리에 걸쳐서 말려요',
        '햇볕에 말렸다가 갈라졌어요… 미리 알았더라면',
        '냄새는 어떻게 잡으세요?',
      ],
    },
    {
      category: 'question',
      text: '키 165cm에 첫 보드로 8피트 소프트탑이면 적당할까요? 차에 안 들어가는 게 걱정이에요.',
      pictures: ['softboard'],
      comments: [
        '처음에는 긴 게 무조건 쉬워요',
        '루프 패드랑 스트랩 두 줄이면 됩니다 > 트렁크 걱정은 끝이네요',
        '몇 번은 빌려 타 보고 사세요',
      ],
    },
  ],
};

export const fishing: Topic = {
  ground: 'sea',
  activities: ['낚시'],
  recordComments: [],
  posts: [
    {
      category: 'daily',
      text: '세 시간 동안 한 마리. 그래도 {place} 노을은 공짜였습니다.',
      pictures: ['fishing', 'seacliff'],
      comments: [
        '한 마리도 잡으신 거예요. 저는 세 시간에 미역…',
        '노을 낚으러 가는 거죠',
        '무엇을 잡으셨어요? > 손바닥만 한 우럭, 바로 놓아줬어요',
      ],
    },
    {
      category: 'place',
      text: '{place} 방파제 끝은 바람이 셉니다. 중간 계단 쪽이 아이들과 앉기 좋아요.',
      pictures: ['fishing', 'beach'],
      comments: [
        '구명조끼는 꼭 입히세요!',
        '주차는 어디에 하셨어요? > 항구 공영주차장이요',
        '물때는 몇 시가 좋던가요? > 만조 두 시간 전이요',
      ],
    },
    {
      category: 'gear',
      text: '릴 분해해서 닦고 기름칠했습니다. 나사 하나가 남았는데 잘 돌아가네요.',
      pictures: ['reel'],
      comments: [
        '그 나사는 원래 남는 겁니다',
        '사진 찍어 가면서 풀면 안 남아요 > 다음에는 꼭…',
        '기름은 어떤 걸 쓰세요?',
      ],
    },
    {
      category: 'daily',
      text: '아버지께 물려받은 낚싯대로 첫 고기를 잡았어요. 사진 찍고 바로 돌려보냈습니다.',
      pictures: ['fishing', 'rod'],
      comments: [
        '아버지께서 좋아하셨겠어요 > 저보다 더 좋아하셨어요',
        '돌려보내는 마음이 멋져요',
        '오래 쓰시길 바랍니다',
      ],
    },
    {
      category: 'question',
      text: '루어 입문하려는데 첫 대는 7피트가 무난할까요? 저수지에 주로 갈 것 같아요.',
      pictures: ['rod', 'lake'],
      comments: [
        '저수지면 6.6피트 ML도 좋아요',
        '대보다 줄에 먼저 투자하세요 > 줄은 생각도 못 했네요',
        '빌려드릴 테니 한번 던져 보세요!',
      ],
    },
  ],
};
