import type { Topic } from './topic';

export const riding: Topic = {
  ground: 'path',
  activities: ['자전거'],
  sport: 3,
  recordComments: [
    '안라하셨네요! 고생하셨습니다',
    '평속이 대단하세요 > 순풍이었습니다',
    '코스 공유해 주실 수 있나요? > 채팅으로 보내 드릴게요',
    '자전거가 반짝반짝하네요',
    '다음에는 저도 끼워 주세요',
  ],
  posts: [
    {
      category: 'record',
      text: '{place} 찍고 왕복 {km}km. 중간에 마신 커피가 꿀맛이었습니다.',
      pictures: ['ride', 'bike'],
      distance: [38, 62],
      comments: [
        '커피집이 어디예요? > 다리 건너 오른쪽 첫 번째 집이요',
        '커피 마시러 자전거 타는 거 맞죠',
        '왕복으로 타면 뿌듯하죠',
      ],
    },
    {
      category: 'record',
      text: '맞바람 40분, 순풍 20분. 인생이네요.',
      pictures: ['ride'],
      distance: [20, 30],
      comments: ['명언입니다', '맞바람은 늘 돌아올 때 불어요', '그래도 순풍 20분은 날아가셨겠네요'],
    },
    {
      category: 'record',
      text: '올해 누적 3,000km 돌파! 자전거야 고맙다.',
      pictures: ['bike', 'ride', 'computer'],
      distance: [45, 80],
      comments: [
        '축하드려요! 체인은 몇 번 가셨어요? > 딱 한 번이요',
        '3,000km면 서울에서 부산을 몇 번 간 거죠',
        '저는 이제 800km인데 반성합니다',
      ],
    },
    {
      category: 'record',
      text: '업힐 {height}m. 기어는 더 없고 다리도 없었지만 끌바는 안 했습니다.',
      pictures: ['ride', 'mountainbike'],
      distance: [35, 55],
      comments: [
        '끌바 안 한 것만으로 이긴 겁니다',
        '어디 고개였어요? > 북악 세 번이요…',
        '내리막 사진이 없는 걸 보니 즐기셨군요',
      ],
    },
    {
      category: 'record',
      text: '아이를 뒤에 태우고 {place}까지. 속도는 느려도 노래를 열 곡 불렀어요.',
      pictures: ['ride'],
      distance: [8, 14],
      comments: [
        '아이가 나중에 꼭 기억할 거예요',
        '어린이 안장은 어떤 거 쓰세요? > 뒤에 다는 등받이형이요',
        '노래 열 곡이면 운동이 두 배네요',
      ],
    },
    {
      category: 'record',
      text: '새벽 라이딩 {km}km. 차도 사람도 없는 {place}, 통째로 빌렸습니다.',
      pictures: ['ride', 'bike'],
      distance: [28, 45],
      comments: [
        '전조등은 꼭 켜셨죠? > 앞뒤로 두 개씩이요',
        '새벽 공기 상상만 해도 시원해요',
        '몇 시에 나가셨어요? > 5시요!',
      ],
    },
    {
      category: 'place',
      text: '{place} 공사 구간이 생겼어요. 우회로가 좁으니 속도 줄이고 지나가세요.',
      pictures: ['ride'],
      comments: [
        '어제 모르고 갔다가 내려서 걸었어요',
        '언제까지 공사한대요? > 안내판에는 다음 달 말까지래요',
        '정보 감사합니다. 안라하세요!',
      ],
    },
    {
      category: 'place',
      text: '바람 쐬기 좋은 {place}. 공기 주입기와 작은 수리대가 있어서 초보에게 추천해요.',
      pictures: ['ride', 'ducks'],
      comments: [
        '수리대가 있는 줄 몰랐어요',
        '프레스타 밸브도 되나요? > 둘 다 됩니다',
        '주말에 가족이랑 가 볼게요',
      ],
    },
    {
      category: 'gear',
      text: '체인 청소만 했을 뿐인데 새 자전거가 됐습니다. 준비물은 칫솔, 디그리서, 그리고 인내심.',
      pictures: ['mountainbike'],
      comments: [
        '인내심은 어디서 파나요',
        '얼마나 자주 하세요? > 300km마다 한 번이요',
        '칫솔은 헌것으로 충분하죠 ㅎㅎ',
      ],
    },
    {
      category: 'gear',
      text: '페달을 바꾸고 한 달. 처음 사흘은 넘어지고, 지금은 이게 없으면 못 탑니다.',
      pictures: ['pedals', 'bike'],
      comments: [
        '세 번 넘어져야 졸업이라죠 > 저는 네 번이요…',
        '신호등 앞에서 조심하세요',
        '신발까지 다 해서 얼마 드셨어요?',
      ],
    },
    {
      category: 'question',
      text: '로드 입문하려고 하는데 첫 자전거로 중고도 괜찮을까요? 키는 172cm예요.',
      pictures: ['alloybike'],
      comments: [
        '그럼요. 남은 돈으로 헬멧이랑 라이트 사세요 > 바로 장바구니에 담았어요',
        '172면 52나 54 사이즈를 직접 앉아 보세요',
        '체인과 브레이크 패드만 꼭 확인하고 사세요',
        '저도 중고로 시작해서 3년째 잘 타요',
      ],
    },
    {
      category: 'daily',
      text: '자전거 도로에서 모르는 분이 펑크를 때워 주셨어요. 이름도 안 알려 주고 가셨습니다. 고맙습니다!',
      pictures: ['ride', 'alloybike'],
      comments: [
        '아직 세상은 살 만하네요',
        '저도 예비 튜브 하나 더 들고 다녀야겠어요',
        '혹시 노란 헬멧이셨나요? > 맞아요! 아시는 분이에요?',
      ],
    },
  ],
};
