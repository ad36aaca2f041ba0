/** The first nickname is that of the demo member. */
const written = `
산타는고라니 minji.kim 준호아빠 캠핑하는민수 trail_jay 한강라이더 바다건너온곰 서연이네 등산초보99 zero_gram
노을수집가 배낭여행자 윤슬 hyunwoo_run 도토리묵 새벽다섯시 파도타는은지 오늘도정상 텐트치는여자 roadbike_lee
강아지랑캠핑 불멍전문가 김대리 숲속작은집 mong_climbs 느린거북이 별헤는밤 양양사람 커피와산 jiho.outdoor
릴감는아저씨 주말엔산으로 민트초코 설악산다람쥐 유진 하프마라토너 둘레길산책 sup_jeju 장비병환자 평일라이딩
`
  .trim()
  .split(/\s+/);

/**
 * Ten words that serve two lists: `nicknames` pairs them with `animals`, and `newcomers` with
 * twelve other animals. Keep those two sets of animals apart, because an animal in both would give
 * ten nicknames that occur in both lists.
 */
const moods = '달리는 걷는 웃는 졸린 용감한 느긋한 부지런한 배고픈 씩씩한 수줍은'.split(' ');
const animals = '너구리 두루미 수달 참새 토끼 청설모 고양이 오소리'.split(' ');

/**
 * The forty written names come first and keep their positions, followed by eighty combinations,
 * 120 in all. The mood is the outer loop, so '달리는' with each of the eight animals fills places 41
 * to 48, and '걷는너구리' is the 49th.
 */
export const nicknames = [
  ...written,
  ...moods.flatMap((mood) => animals.map((animal) => `${mood}${animal}`)),
];

/**
 * Joins every first word with every second one, keeping the seconds together under each first: '망원
 * 연남' and '러너 라이더' give 망원러너, 망원라이더, 연남러너, 연남라이더. Both arguments are split at single spaces, which
 * is why `moods`, already an array, is joined again before it is passed in.
 */
const pairs = (firsts: string, seconds: string, between = '') =>
  firsts
    .split(' ')
    .flatMap((first) => seconds.split(' ').map((second) => `${first}${between}${second}`));

/** The nicknames of members who signed up last. */
export const newcomers = [
  ...pairs(
    'minjun yuna subin taeho sora woojin haneul gaeun doyun yejin dain',
    'run hike camp 88',
    '_',
  ),
  ...pairs(
    '망원 연남 잠실 옥수 상암 수유 정릉 광교 송도 판교 목동 평창',
    '러너 라이더 캠퍼 백패커 산책',
  ),
  ...pairs(moods.join(' '), '반달곰 사슴 제비 고래 거북이 여우 담비 노루 물범 왜가리 다람쥐 딱새'),
  ...pairs('산속 바닷가 강변 숲속 골목', '도서관 우체부 목수 빵집 사진관 라디오'),
  ...pairs('봄날의 여름밤 가을하늘 첫눈', '산책자 달리기 캠핑 자전거 낚시 배낭'),
];

export const introductions = [
  '주말마다 산에 갑니다. 장비는 아껴 쓰고 깨끗하게 내놓아요.',
  '캠핑 5년차, 미니멀을 꿈꾸는 맥시멀리스트입니다.',
  '한강 새벽 라이딩을 좋아해요. 같이 달려요!',
  '천천히, 오래 달리고 싶은 사람.',
  '아이 둘과 함께하는 가족 캠퍼예요. 직거래는 저녁 8시 이후에 편합니다.',
  '쓰지 않는 장비는 필요한 분께 보내는 게 맞다고 생각합니다.',
  '서핑 배우러 양양 갔다가 눌러앉았습니다.',
  '백두대간 종주 중. 지금까지 23구간 완료!',
  '퇴근하고 볼더링 두 시간이 하루의 낙.',
  '문의는 채팅으로 편하게 주세요. 답장은 늦어도 꼭 드려요.',
  '낚시, 캠핑, 그리고 커피.',
  '작년에 첫 하프를 뛰었고 올해는 풀코스가 목표예요.',
  '산에서 쓰레기 줍는 사람입니다.',
  '',
  '',
];

/** What buyers write about sellers, and sellers about buyers. */
export const reviews = {
  ofSeller: [
    '친절하시고 상품 상태도 설명 그대로였어요.',
    '포장이 꼼꼼해서 감동했어요. 잘 쓰겠습니다.',
    '답장이 조금 늦었지만 좋은 거래였습니다.',
    '사용법까지 자세히 알려 주셔서 첫 나들이를 잘 다녀왔어요.',
    '사진보다 상태가 더 좋네요. 다음에도 거래하고 싶어요.',
    '작은 간식까지 챙겨 주셨어요. 따뜻한 거래였습니다.',
    '결제하고 다음 날 바로 도착했어요. 정말 빨라요!',
    '흠집 난 곳을 미리 사진으로 보여 주셔서 믿음이 갔습니다.',
    '아이가 너무 좋아해요. 좋은 가격에 감사합니다.',
    '만나는 장소까지 배려해 주셨어요. 추천합니다!',
    '깨끗하게 닦아서 주셨네요. 새것인 줄 알았어요.',
    '찾던 물건인데 드디어 만났습니다. 오래오래 쓸게요.',
  ],
  ofBuyer: [
    '시간 약속을 잘 지켜 주셨어요. 추천합니다!',
    '쿨거래 감사합니다 :)',
    '질문이 정확하고 결정도 빠르셨어요.',
    '먼저 도착해서 기다려 주셨어요. 감사합니다.',
    '제가 아끼던 물건인데 좋은 분께 가서 기뻐요.',
    '받자마자 잘 받았다고 알려 주셔서 마음이 놓였습니다.',
    '예의 바르고 편안한 거래였어요.',
    '깎지 않고 바로 결제해 주셨어요. 최고입니다!',
  ],
};
