/** What a screen reader says for controls that show only a mark. */
export const labels = {
  back: '뒤로',
  clear: '입력 지우기',
  close: '닫기',
  create: '글쓰기',
  delete: '삭제',
  download: '저장하기',
  loading: '불러오는 중',
  more: '더보기',
  mute: '소리 끄기',
  pause: '일시 정지',
  play: '재생',
  search: '검색',
  share: '공유하기',
  unmute: '소리 켜기',
  video: '동영상',
  photo: '사진',
} as const;
