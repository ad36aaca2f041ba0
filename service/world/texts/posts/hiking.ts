import type { Topic } from './topic';

export const hiking: Topic = {
  ground: 'mountain',
  activities: ['등산'],
  sport: 1,
  recordComments: [
    '고생하셨습니다. 무릎 찜질 꼭 하세요!',
    '사진만 봐도 공기가 다르네요',
    '저도 이번 주말에 산으로 갑니다',
    '하산이 더 힘들죠 > 맞아요, 스틱이 살렸어요',
    '어느 코스로 오르셨어요? > 제일 무난한 쪽으로요',
  ],
  posts: [
    {
      category: 'record',
      text: '{place} 일출 산행 완료! 새벽 4시에 출발했는데 정상에서 보는 운해가 피로를 싹 잊게 하네요. 내려와서 먹은 국수까지 완벽한 하루였습니다.',
      pictures: ['sunrise', 'summit', 'mountain'],
      distance: [6, 9],
      comments: [
        '운해라니, 운이 좋으셨네요! > 세 번째 도전에 처음 봤어요',
        '새벽 4시 출발이라니 대단하세요',
        '국숫집이 어디인지 궁금해요 > 입구 버스 정류장 바로 옆이에요',
        '해 뜨는 순간은 사진보다 실제가 더 멋지죠',
      ],
    },
    {
      category: 'record',
      text: '퇴근하고 {place} 야간 산행. 헤드랜턴 불빛만 따라 걷다 보면 머리가 맑아져요.',
      pictures: ['nightmountain'],
      distance: [4, 6],
      comments: [
        '밤에 혼자 가시는 건 아니죠? > 늘 셋이서 다닙니다',
        '헤드랜턴은 몇 루멘 쓰세요? > 400이면 충분해요',
        '야경은 역시 산에서 봐야죠',
        '내일 출근은 괜찮으세요? ㅎㅎ',
      ],
    },
    {
      category: 'record',
      text: '비 온 다음 날이라 {place} 공기가 정말 좋았어요. 바위가 미끄러우니 조심하세요.',
      pictures: ['mistforest', 'mountain'],
      distance: [5, 8],
      comments: [
        '안개 낀 숲 사진 정말 좋아요',
        '비 때문에 미뤘는데 그냥 갈 걸 그랬네요',
        '미끄러운 바위 구간이 길었나요? > 정상 바로 아래 오십 미터쯤이요',
      ],
    },
    {
      category: 'record',
      text: '오늘은 천천히 걸었습니다. 기록보다 풍경!\n\n#{place}',
      pictures: ['mountain', 'forestpath', 'summit'],
      distance: [5, 9],
      comments: ['천천히 걸으면 안 보이던 게 보이죠', '기록보다 풍경, 제 좌우명으로 삼겠습니다'],
    },
    {
      category: 'record',
      text: '{place} 처음 도전했는데 생각보다 가파르네요. 그래도 정상석 앞에서 김밥 먹으니 다 잊혀요 ㅎㅎ',
      pictures: ['summit', 'mountain'],
      distance: [5, 8],
      comments: [
        '정상 김밥은 못 참죠',
        '첫 도전에 정상까지, 축하드려요!',
        '초보도 갈 만한가요? > 쉬엄쉬엄 가면 괜찮아요',
      ],
    },
    {
      category: 'record',
      text: '누적 고도 {height}m. 숫자로 보니 다리가 왜 이런지 알겠네요. 내일은 계단 말고 승강기를 타겠습니다.',
      pictures: ['mountain', 'boot'],
      distance: [8, 14],
      comments: [
        '내일이 아니라 모레가 더 아플 거예요',
        '승강기 타셔도 됩니다. 자격 있으세요',
        '이 정도면 종주 준비하시는 건가요? > 들켰네요…',
      ],
    },
    {
      category: 'record',
      text: '아버지와 {place}. 예전에는 제가 뒤에서 따라갔는데 오늘은 아버지가 뒤에 계셨어요. 자주 와야겠습니다.',
      pictures: ['forestpath', 'mountain'],
      distance: [3, 5],
      comments: [
        '읽다가 아버지께 전화드렸어요',
        '오래오래 같이 걸으시길 바랍니다',
        '저도 다음 달에 엄마 모시고 가려고요',
      ],
    },
    {
      category: 'record',
      text: '{km}km 능선 종주. 물 2리터를 다 마셨습니다. 중간에 샘이 없으니 넉넉히 챙기세요.',
      pictures: ['mountain', 'bigpack', 'summit'],
      distance: [14, 20],
      comments: [
        '물 정보 감사합니다. 저는 1리터로 갈 뻔했어요',
        '종주 배낭은 몇 리터 메셨어요? > 30리터에 딱 맞았어요',
        '능선 길은 바람 맛이죠',
      ],
    },
    {
      category: 'record',
      text: '쓰레기봉투 하나 들고 {place}에 다녀왔어요. 오늘은 3kg. 지난달보다 줄어서 기분이 좋습니다.',
      pictures: ['forestpath', 'mountain'],
      distance: [4, 7],
      comments: [
        '덕분에 깨끗한 길을 걷습니다',
        '다음에는 저도 봉투 들고 갈게요',
        '같이 줍는 모임이 있나요? > 매달 첫째 토요일에 모여요!',
      ],
    },
    {
      category: 'place',
      text: '{place} 가시는 분들, 주차장은 아침 7시면 꽉 찹니다. 대중교통으로 가면 내려와서 막걸리도 한잔할 수 있어요.',
      pictures: ['mountain', 'summit'],
      comments: [
        '막걸리 때문에 버스 타러 갑니다',
        '버스는 몇 번 타면 되나요? > 역 앞에서 마을버스가 바로 올라가요',
        '지난주에 주차하느라 30분 돌았어요. 공감합니다',
      ],
    },
    {
      category: 'place',
      text: '집 근처에도 이렇게 예쁜 길이 있었네요. {place} 쪽으로 오르는 샛길인데 사람도 거의 없어요.',
      pictures: ['forestpath', 'mistforest'],
      comments: [
        '이런 길은 혼자만 알고 싶죠 ㅎㅎ',
        '강아지랑 가도 되나요? > 네, 목줄만 해 주세요',
        '저장해 뒀다가 주말에 가 볼게요',
      ],
    },
    {
      category: 'daily',
      text: '작년 가을에 찍은 사진을 이제야 정리했어요. {place} 단풍, 올해도 꼭 보러 가야겠습니다.',
      pictures: ['autumn'],
      comments: [
        '색이 정말 곱네요',
        '작년에 저도 거기 있었는데 스쳐 지나갔을지도요',
        '몇 월쯤이었나요? > 10월 넷째 주였어요',
      ],
    },
    {
      category: 'gear',
      text: '10년 신은 등산화 밑창을 갈았습니다. 버리려다 수선집에 맡겼는데 새 신발 같아요. 앞으로 10년 더 부탁해.',
      pictures: ['boot'],
      comments: [
        '밑창 갈이 비용은 얼마나 들었나요? > 6만 원 정도요',
        '고쳐 쓰는 마음, 멋집니다',
        '어디에 맡기셨어요? > 동대문 쪽 오래된 수선집이에요',
      ],
    },
    {
      category: 'gear',
      text: '스틱을 쓰고 나서 무릎이 달라졌어요. 오르막에서는 짧게, 내리막에서는 5cm 길게. 이것만 지켜도 다릅니다.',
      pictures: ['pole', 'mountain'],
      comments: [
        '내리막에서 길게! 반대로 알고 있었네요',
        '한 개만 써도 되나요? > 두 개가 훨씬 편해요',
        '스틱 끝 고무촉은 바위에서 빼시나요? > 흙길에서만 빼요',
      ],
    },
    {
      category: 'question',
      text: '초보 백패커 질문 있어요. 배낭 무게는 보통 몇 kg으로 맞추시나요? 저는 아무리 줄여도 14kg이네요…',
      pictures: ['bigpack', 'tent'],
      comments: [
        '몸무게의 5분의 1을 넘기지 말라고 배웠어요 > 그럼 3kg은 더 빼야겠네요',
        '물과 음식 빼고 8kg이 목표예요',
        '일단 안 쓴 물건을 적어 보세요. 다음에는 그걸 빼면 됩니다',
        '의자부터 빼세요… 라고 말하고 저는 들고 갑니다',
      ],
    },
    {
      category: 'question',
      text: '발볼이 넓은데 등산화는 한 치수 크게 사는 게 맞나요? 내리막에서 발톱이 자꾸 아파요.',
      pictures: ['boot', 'lowboot'],
      comments: [
        '두꺼운 양말 신고 저녁에 신어 보세요. 발이 부었을 때요',
        '5mm만 크게, 대신 끈을 발목에서 한 번 묶어 주세요 > 끈 묶는 법부터 바꿔 볼게요!',
        '발볼 넓게 나오는 모델로 바꾸니 해결됐어요',
      ],
    },
  ],
};
