/** Banners whose text is part of the picture. */
export const posters = [
  {
    title: ['주말 캠핑', '준비 끝!'],
    content: '텐트부터 랜턴까지 한 번에',
    call: '캠핑 장비 보러 가기',
    scene: 'campfire',
  },
  {
    title: ['산으로 가는', '첫걸음'],
    content: '등산화부터 배낭까지 한 번에',
    call: '등산 장비 모아 보기',
    scene: 'forestpath',
  },
] as const;
