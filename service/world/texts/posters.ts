/** Banners whose picture says it all. */
export const posters = [
  {
    title: ['가을 캠핑', '준비 끝!'],
    content: '텐트부터 랜턴까지 한 번에',
    call: '캠핑 장비 보러 가기',
    scene: 'campfire',
  },
  {
    title: ['첫눈 오기 전', '겨울 산행 준비'],
    content: '아이젠과 패딩을 미리 챙겨 두세요',
    call: '겨울 장비 모아 보기',
    scene: 'snowforest',
  },
] as const;
