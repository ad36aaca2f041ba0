const SCHEME = 'duzuvarirared://';

const titles: Record<string, string> = {
  terms: '이용약관',
  privacy: '개인정보 처리방침',
  'terms-pay': '결제 이용약관',
  'pay-agree-1': '개인정보 수집 및 이용 동의',
  'pay-agree-2': '개인정보 제3자 제공 동의',
  business: '사업자 정보',
  'customer-service': '고객센터',
  faq: '자주 묻는 질문',
  research: '리서치 패널',
  delivery: '택배 접수',
  'store-ios': '앱 스토어',
  'store-android': '앱 마켓',
  event: '이번 주말, 어디로 갈까요?',
};

/** A web page of the service, with links into the app and out of it. */
export function drawPage(name: string, origin: string): string | undefined {
  const title = titles[name];
  if (!title) return undefined;
  const links = [
    [`${SCHEME}goods/5`, '앱에서 상품 보기'],
    [`${origin}/web/feed/12`, '게시글 보기'],
    [`${origin}/web/crew/3`, '크루 보기'],
    [`${origin}/pages/terms`, '이용약관'],
    ['https://example.com/outdoor', '다른 사이트'],
  ];
  return `<!doctype html>
<html lang="ko">
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<title>${title}</title>
<style>
  body { margin: 0; padding: 24px 20px 48px; font: 16px/1.7 sans-serif; color: #222; }
  h1 { font-size: 22px; }
  a { display: block; padding: 12px 0; color: #e8622c; }
</style>
<h1>${title}</h1>
<p>쿠아렐의 로컬 서비스가 보여 주는 견본 페이지입니다. 실제 서비스에서는 이 자리에 운영자가 쓴 글이 들어갑니다.</p>
${links.map(([href, text]) => `<a href="${href}">${text}</a>`).join('\n')}
</html>`;
}
