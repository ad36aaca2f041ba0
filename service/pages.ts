import { APP_SCHEME, notices } from './world/configuration';

type Link = [address: string, text: string];

const titles: Record<string, string> = {
  terms: '이용약관',
  privacy: '개인정보 처리방침',
  'terms-pay': '결제대행 서비스 이용약관',
  'pay-agree-1': '개인정보 수집 및 이용 동의',
  'pay-agree-2': '개인정보 제3자 제공 동의',
  business: '사업자 정보',
  'customer-service': '고객센터',
  faq: '자주 묻는 질문',
  research: '쿠아렐 리서치',
  delivery: '택배 접수',
  'store-ios': '쿠아렐 내려받기 (iOS)',
  'store-android': '쿠아렐 내려받기 (Android)',
  event: '이번 주말, 어디로 갈까요?',
};

/** One of every kind that the app's web view tells apart. */
const links = (origin: string): Link[] => [
  [`${APP_SCHEME}goods/12`, '앱에서 상품 보기'],
  [`${origin}/web/feed/12`, '게시글 보기'],
  [`${origin}/web/crew/3`, '크루 보기'],
  [
    `https://link.quarel.example/?link=${encodeURIComponent(`${APP_SCHEME}goods/5`)}`,
    '공유된 상품',
  ],
  ['https://go.quarel.example/invite', '초대장 열기'],
  [`${origin}/pages/terms`, '이용약관'],
  ['https://example.com/outdoor', '다른 사이트'],
  ['tel:0000-0000', '전화 걸기'],
  ['mailto:help@quarel.example', '메일 쓰기'],
  ['intent://pay#Intent;scheme=otherapp;package=com.example.otherapp;end', '다른 앱 열기'],
];

const safe = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** `tell` hands a text to the app: to the web view on a phone, to the page around it in a browser. */
const page = (title: string, content: string) => `<!doctype html>
<html lang="ko">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${safe(title)}</title>
<meta property="og:title" content="${safe(title)}">
<meta property="og:description" content="쿠아렐, 아웃도어를 좋아하는 이웃들">
<meta property="og:image" content="/pictures/mountain-3.JPEG">
<style>
  body { margin: 0; padding: 24px 20px 48px; font: 16px/1.7 sans-serif; color: #222; }
  h1 { font-size: 22px; }
  a, button { display: block; width: 100%; padding: 12px 0; color: #c2410c; font: inherit;
    text-align: left; background: none; border: 0; border-bottom: 1px solid #eee; }
</style>
<script>
  const tell = (text) => (window.ReactNativeWebView || window.parent).postMessage(text, '*');
</script>
<h1>${safe(title)}</h1>
${content}
</html>`;

/** Texts of the operator, and the links with which the app's web view has to cope. */
export function drawPage(name: string, origin: string): string | undefined {
  const title = titles[name];
  if (!title) return undefined;
  const sample =
    '로컬 서비스가 보여 주는 견본 페이지입니다. 실제 서비스에서는 운영자가 쓴 글이 이 자리에 들어갑니다.';
  const shown = links(origin).map(([href, text]) => `<a href="${safe(href)}">${text}</a>`);
  return page(title, `<p>${sample}</p>\n${shown.join('\n')}`);
}

/** A notice hands the addresses that it names to the app. */
export function drawNotice(id: number, origin: string): string | undefined {
  const title = notices[id - 1];
  const open = `tell('${origin}/pages/event')`;
  return (
    title &&
    page(title, `<p>자세한 내용을 알려 드립니다.</p><button onclick="${open}">자세히 보기</button>`)
  );
}

const addresses = [
  ['04790', '서울 성동구 성수이로 12', '서울 성동구 성수동1가 656-1', '성수빌딩'],
  ['06236', '서울 강남구 테헤란로 100', '서울 강남구 역삼동 700-10', ''],
  ['25006', '강원특별자치도 양양군 현남면 인구길 20', '강원특별자치도 양양군 현남면 인구리 1', ''],
];

/** Stands in for the search of postal addresses: "loaded" first, then the chosen one as JSON. */
export function drawPostcodes(): string {
  const buttons = addresses.map(([zonecode, roadAddress, jibunAddress, buildingName]) => {
    const chosen = JSON.stringify({ zonecode, roadAddress, jibunAddress, buildingName });
    return `<button onclick="tell(${safe(JSON.stringify(chosen))})">(${zonecode}) ${roadAddress}</button>`;
  });
  return page('우편번호 찾기', `${buttons.join('\n')}<script>tell('loaded');</script>`);
}

/** Stands in for the gateway's pages: pays the order or gives up, and tells the app how it ended. */
export function drawGateway(orderNumber: string): string {
  const order = JSON.stringify(orderNumber).replaceAll('<', '\\u003c');
  return page(
    '결제',
    `<p>주문번호 ${safe(orderNumber)}</p>
<button onclick="pay()">결제하기</button>
<button onclick="end({ imp_success: false, error_code: 'PAY_CANCEL', error_msg: '결제를 취소했습니다' })">취소</button>
<script>
  const order = ${order};
  const end = (result) => tell(JSON.stringify({ merchant_uid: order, ...result }));
  const pay = async () => {
    await fetch('/gateway/orders/' + encodeURIComponent(order) + '/paid', { method: 'POST' });
    end({ imp_success: true, imp_uid: 'imp_' + order });
  };
</script>`,
  );
}
