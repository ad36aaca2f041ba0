import type { Topic } from './topic';

export const camping: Topic = {
  ground: 'camp',
  activities: ['캠핑'],
  recordComments: [],
  posts: [
    {
      category: 'daily',
      text: '아이와 함께한 첫 캠핑, {place}. 텐트 치는 데 두 시간 걸렸지만 별을 보며 잠든 아이 얼굴이 모든 걸 보상해 주네요.',
      pictures: ['starcamp', 'campsite', 'tent'],
      comments: [
        '두 시간이면 선방하셨어요. 저는 세 시간…',
        '아이가 몇 살이에요? > 다섯 살이요!',
        '다음에는 아이가 팩을 박을 거예요 ㅎㅎ',
        '별 사진은 휴대폰으로 찍으셨나요? > 네, 돌 위에 올려놓고요',
      ],
    },
    {
      category: 'gear',
      text: '난로를 쓰시는 분들, 일산화탄소 경보기 꼭 두 개 챙기세요. 하나는 낮은 곳, 하나는 높은 곳에요.',
      pictures: ['tipi', 'lantern'],
      comments: [
        '이 글은 고정해야 합니다',
        '배터리도 출발 전에 확인하세요!',
        '환기구는 얼마나 여세요? > 주먹 두 개만큼은 늘 열어 둬요',
      ],
    },
    {
      category: 'place',
      text: '{place} 평일 1박. 옆 사이트가 비어서 숲을 통째로 빌린 기분이었습니다.',
      pictures: ['campsite', 'chair'],
      comments: [
        '평일 캠핑이 진짜죠. 부럽습니다',
        '예약은 어렵지 않으셨어요? > 평일은 전날에도 자리가 있었어요',
        '화장실은 깨끗한가요? > 매일 아침 청소하시더라고요',
      ],
    },
    {
      category: 'daily',
      text: '불멍하다가 고구마를 태웠어요. 그래도 맛있었습니다.',
      pictures: ['campfire', 'firepit'],
      comments: [
        '탄 부분이 제일 맛있죠',
        '호일은 두 겹으로 감싸세요 > 다음에는 꼭 그럴게요',
        '고구마보다 불이 더 예쁘네요',
      ],
    },
    {
      category: 'gear',
      text: '미니멀 캠핑 짐 공개합니다. 텐트, 침낭, 매트, 버너, 의자. 끝! 이렇게 해도 하룻밤은 충분하더라고요.',
      pictures: ['tent', 'sleepingbag', 'foammat', 'stove', 'chair'],
      comments: [
        '의자가 살아남았네요 > 의자는 못 버립니다',
        '다 합쳐서 몇 kg이에요? > 7kg 조금 넘어요',
        '테이블 없이 어떻게 드세요? > 무릎이 있잖아요',
        '저는 이 사진에 열두 개를 더 얹습니다',
      ],
    },
    {
      category: 'gear',
      text: '타프 치는 법 아직도 헷갈리시는 분? 폴대는 안쪽으로 살짝 기울이고 줄은 45도. 이것만 기억하세요.',
      pictures: ['tarp', 'raincamp'],
      comments: [
        '폴대를 안쪽으로! 늘 반대로 했네요',
        '비 올 때 물이 고이면요? > 한쪽 줄을 더 낮게 잡아 주세요',
        '혼자서도 칠 수 있나요? > 팩부터 박으면 됩니다',
      ],
    },
    {
      category: 'daily',
      text: '비 소식에 다들 취소했지만 저는 갔습니다. 타프 아래에서 듣는 빗소리가 제일 좋은 음악이에요.',
      pictures: ['raincamp', 'tarp'],
      comments: [
        '우중 캠핑의 맛을 아시는 분이네요',
        '철수할 때는 어떻게 하셨어요? > 젖은 채로 싸서 베란다에 널었어요',
        '빗소리 녹음해서 올려 주세요',
      ],
    },
    {
      category: 'place',
      text: '밤에 별이 잘 보이는 곳을 찾으시면 {place} 안쪽 자리를 추천해요. 매점 불빛이 안 닿습니다.',
      pictures: ['starcamp'],
      comments: [
        '몇 번 자리인가요? > 끝에서 세 번째 줄이요',
        '달 없는 날에 맞춰 가 볼게요',
        '은하수도 보이나요? > 여름에는 어렴풋이 보여요',
      ],
    },
    {
      category: 'place',
      text: '{place}에 다녀왔어요. 아이들 놀 곳이 넓고 수달이 산다는 개울도 있습니다. 수달은 못 봤어요.',
      pictures: ['campsite', 'lake'],
      comments: [
        '수달 보신 분 나와 주세요!',
        '물놀이도 할 수 있나요? > 발목 깊이라 아이들도 괜찮아요',
        '매점은 몇 시까지 하나요? > 9시요',
      ],
    },
    {
      category: 'question',
      text: '2인용 텐트에 둘이 자면 짐은 어디에 두시나요? 배낭이 밤새 제 발밑에 있었어요.',
      pictures: ['tent', 'bigpack'],
      comments: [
        '전실 있는 텐트로 바꾸니 살 것 같아요',
        '2인용은 1.5인용입니다…',
        '배낭 커버 씌워서 밖에 둬요 > 비만 안 오면 그렇게 해 볼게요',
      ],
    },
    {
      category: 'question',
      text: '침낭은 내한 온도보다 얼마나 여유 있게 사야 하나요? 표시대로 믿었다가 밤새 떨었어요.',
      pictures: ['downbag', 'sleepingbag'],
      comments: [
        '5도는 여유를 두세요',
        '침낭보다 매트가 먼저예요. 냉기는 아래에서 올라옵니다 > 매트가 범인이었네요!',
        '뜨거운 물 담은 물병 하나면 천국입니다',
      ],
    },
    {
      category: 'gear',
      text: '오래된 오일 랜턴을 닦았더니 빛이 돌아왔어요. 심지는 비스듬히 말고 평평하게 자르세요.',
      pictures: ['oillantern', 'campfire'],
      comments: [
        '이런 빛은 LED가 못 따라오죠',
        '심지는 얼마나 올리세요? > 1mm 정도만요',
        '유리는 무엇으로 닦으셨어요? > 신문지와 식초요',
      ],
    },
    {
      category: 'daily',
      text: '배 타고 들어가 하룻밤. 파도 소리에 잠들고 갈매기 소리에 깼습니다.',
      pictures: ['seacliff', 'starcamp', 'tent'],
      comments: [
        '어느 섬이에요? > 인천에서 한 시간 거리예요',
        '바람이 세지 않았나요? > 팩을 두 배로 박았어요',
        '갈매기 알람은 끌 수가 없죠',
      ],
    },
    {
      category: 'daily',
      text: '커피 내리는 동안 안개가 걷혔어요. 캠핑은 이 10분을 위해 갑니다.',
      pictures: ['lake', 'stove', 'campsite'],
      comments: [
        '그 10분을 위해 짐을 두 시간 싸죠',
        '원두는 직접 갈아 가세요? > 손으로 돌려야 맛있어요',
        '사진에서 커피 향이 나요',
      ],
    },
  ],
};
