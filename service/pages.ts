/*
 * Builds the HTML pages that the app opens in its web view: information pages by name, notices by
 * number, an event page and one for missing content. They all go through page, which adds the
 * head, the styles and the script with tell. drawPage and drawNotice return undefined for what
 * they don't know, leaving the answer to the caller. Titles are escaped by page, but content is
 * inserted as it is, so whoever builds it has to escape what needs it.
 */
import { APP_SCHEME, notices } from './world/configuration';

type Link = [address: string, text: string];

/**
 * The keys are the names that drawPage accepts; the values serve as both title and heading. A new
 * information page needs no more than an entry here.
 */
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
};

/** One link of every kind that the app's web view handles differently. */
const links = (origin: string): Link[] => [
  [`${APP_SCHEME}goods/30`, '앱에서 상품 보기'],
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

/**
 * Replaces four signs with numeric references, so & becomes &#38; and a quote &#34;. Single quotes
 * stay as they are, so attributes that hold the result need double quotes.
 */
export const safe = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** The text and the buttons of all pages. */
export const looks = `<style>
  /* Not every machine has a Korean font. */
  @font-face { font-family: page; src: url(/fonts/Pretendard-Regular.subset.woff2); }
  @font-face { font-family: page; src: url(/fonts/Pretendard-Bold.subset.woff2); font-weight: bold; }
  body { margin: 0; padding: 24px 20px 48px; font: 16px/1.7 page, sans-serif; color: #222;
    word-break: keep-all; }
  h1 { font-size: 22px; }
  h2 { margin: 32px 0 0; font-size: 18px; }
  p { margin: 8px 0 24px; }
  a, button { display: block; width: 100%; padding: 12px 0; color: #c2410c; font: inherit;
    text-align: left; background: none; border: 0; border-bottom: 1px solid #eee; }
</style>`;

/**
 * `tell` passes a text to the app: to the web view on phones, to the surrounding page in browsers.
 */
export const page = (
  title: string,
  content: string,
  image = '/pictures/mountain-3.JPEG',
) => `<!doctype html>
<html lang="ko">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${safe(title)}</title>
<meta property="og:title" content="${safe(title)}">
<meta property="og:description" content="쿠아렐, 아웃도어를 좋아하는 이웃들">
<meta property="og:image" content="${image}">
${looks}
<script>
  // Android's web view refuses a second argument.
  const tell = (text) =>
    window.ReactNativeWebView ? ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*');
</script>
<h1>${safe(title)}</h1>
${content}
</html>`;

/**
 * Name, duration and description, in the order in which drawEvent unpacks them. They go into the
 * markup unescaped, so a literal & or < has to be written as a reference here.
 */
const walks = [
  [
    '북한산 의상능선',
    '3시간 30분',
    '능선에 서면 서울이 발아래로 펼쳐집니다. 바위 구간이 있으니 장갑을 챙기세요.',
  ],
  ['오대산 선재길', '3시간', '계곡을 따라 걷는 평탄한 숲길입니다. 물소리가 끝까지 따라옵니다.'],
  [
    '내장산 서래봉',
    '4시간',
    '주말에는 아침 일찍 도착해야 주차할 수 있습니다. 만일을 위해 헤드랜턴은 꼭 넣으세요.',
  ],
] as const;

/** The page behind the first banner of the home. */
function drawEvent(): string {
  const shown = walks.map(
    ([name, time, text]) => `<h2>${name}</h2>\n<p><b>왕복 ${time}</b><br>${text}</p>`,
  );
  // Hides the function of the same name within this method. These addresses use the app's own
  // scheme and don't depend on the origin, which is why drawEvent needs no parameter.
  const links = [
    [`${APP_SCHEME}goods/5`, '산행에 어울리는 장비 보기'],
    [`${APP_SCHEME}crew/9`, '함께 걸을 크루 보기'],
  ].map(([href, text]) => `<a href="${href}">${text}</a>`);
  const start =
    '<p>멀리 가지 않아도, 높이 오르지 않아도 좋습니다. 이번 주말에 걷기 좋은 세 곳을 골랐습니다.</p>';
  return page('이번 주말, 어디로 갈까요?', [start, ...shown, ...links].join('\n'));
}

/** Shown for unknown or deleted pages. */
export const missingPage = page(
  '존재하지 않는 게시물입니다',
  '<p>주소가 바뀌었거나 글이 지워졌을 수 있어요.</p>',
);

/** The operator's texts, with links that try out the app's web view. */
export function drawPage(name: string, origin: string): string | undefined {
  // Has to come before the lookup: titles has no entry for the event, so it would count as
  // unknown.
  if (name === 'event') return drawEvent();
  const title = titles[name];
  if (!title) return undefined;
  const sample =
    '로컬 서비스가 보여 주는 견본 페이지입니다. 실제 서비스에서는 운영자가 쓴 글이 이 자리에 들어갑니다.';
  // Only the addresses are escaped; the texts are the fixed ones from links.
  const shown = links(origin).map(([href, text]) => `<a href="${safe(href)}">${text}</a>`);
  return page(title, `<p>${sample}</p>\n${shown.join('\n')}`);
}

/** A notice with pictures. It passes the addresses of its links to the app. */
export function drawNotice(id: number, origin: string): string | undefined {
  // Numbers start at 1: notice 1 is the first entry, while 0 or a number past the end finds
  // nothing and gives undefined.
  const title = notices[id - 1];
  if (!title) return undefined;
  // Notice 2 shows crew-2.JPEG and mountain-2.JPEG, so each notice needs a picture of both kinds
  // under its number.
  const pictures = ['crew', 'mountain'].map(
    (kind) => `<img src="/pictures/${kind}-${id}.JPEG" alt="" style="width: 100%">`,
  );
  // The button relies on tell from the script in page. It hands the address over as a text and
  // doesn't navigate by itself.
  return page(
    title,
    `<p>늘 함께해 주셔서 고맙습니다. 자세한 내용을 알려 드립니다.</p>
${pictures.join('\n')}
<p>궁금한 점은 고객센터로 물어봐 주세요.</p>
<button onclick="tell('${origin}/pages/event')">자세히 보기</button>`,
  );
}
