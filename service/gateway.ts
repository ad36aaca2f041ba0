import { page } from './pages';
import { methods } from './world/configuration';

const looks = `<style>
  dl { display: grid; grid-template-columns: auto 1fr; gap: 10px 16px; margin: 16px 0 24px; padding: 20px;
    border-radius: 12px; background: #f5f7fa; font-size: 15px; }
  dt { color: #6b7280; }
  dd { margin: 0; text-align: right; }
  dd.amount { font-size: 20px; font-weight: bold; }
  button, a { box-sizing: border-box; margin-top: 8px; padding: 14px; text-align: center; color: #222;
    text-decoration: none; border: 1px solid #d1d5db; border-radius: 8px; }
  button.pay { color: #fff; font-weight: bold; background: #1d4ed8; border-color: #1d4ed8; }
  button:disabled { opacity: .5; }
  details { margin-top: 32px; font-size: 14px; color: #6b7280; }
</style>`;

/**
 * Shared by both pages, which show nothing before they get a payment: pays an order, and reports that
 * to the address that the app has passed on. A paid order can't be paid again.
 */
const orders = `
  const reasons = { 25113: '이미 판매된 상품입니다', 25115: '상품의 가격이 변동되었습니다', 25117: '재고가 부족합니다' };
  const pay = async ({ notice_url, amount }) => {
    const answer = await fetch(notice_url, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ amount }),
    });
    if (!answer.ok) throw new Error(reasons[(await answer.json()).code] || '결제를 처리하지 못했습니다');
  };
  const won = (amount) => Number(amount).toLocaleString('ko-KR') + '원';
  const fill = (rows) => {
    document.querySelector('dl').replaceChildren(...rows.flatMap(([name, value]) => [
      Object.assign(document.createElement('dt'), { textContent: name }),
      Object.assign(document.createElement('dd'), { textContent: value, className: name === '결제금액' ? 'amount' : '' }),
    ]));
    document.querySelector('main').hidden = false;
  };
`;

const script = `${orders}
  const begin = (request) => {
    const order = request.merchant_uid;
    const { direct } = request.card || {};
    const months = direct && (direct.quota > 1 ? direct.quota + '개월' : '일시불');
    fill([
      ['상품', request.name],
      ['주문번호', order],
      ['결제수단', [${JSON.stringify(methods)}[request.pay_method], months].filter(Boolean).join(' · ')],
      ['결제금액', won(request.amount)],
    ]);

    const buttons = document.querySelectorAll('button');
    const end = (result) => tell(JSON.stringify({ merchant_uid: order, ...result }));
    const succeed = () => end({ imp_success: true, imp_uid: 'imp_' + order });
    const fail = (error_code, error_msg) => end({ imp_success: false, error_code, error_msg });
    const once = (act) => async () => {
      for (const button of buttons) button.disabled = true;
      await act().catch((error) => fail('결제 실패', error.message));
    };
    const acts = {
      pay: async () => { await pay(request); succeed(); },
      cancel: async () => fail('결제 취소', '결제를 취소했습니다'),
      refuse: async () => fail('카드사 거절', '한도를 초과했습니다'),
      silence: () => pay(request),
      other: async () => end({ imp_success: true, merchant_uid: order + '0' }),
    };
    for (const button of buttons) button.onclick = once(acts[button.value]);

    const app = document.querySelector('a');
    // Ends this page if the order was paid elsewhere, in the other app or at an earlier attempt.
    const look = async () => {
      const { isPaid } = await fetch('/gateway/orders/' + encodeURIComponent(order))
        .then((answer) => answer.json())
        .catch(() => ({}));
      if (isPaid) succeed();
      return isPaid;
    };
    look();
    app.onclick = () => {
      // Not in the link, which anybody could write.
      localStorage.payment = JSON.stringify(request);
      const timer = setInterval(async () => { if (await look()) clearInterval(timer); }, 500);
    };
  };
  // Only the app hands over a payment. In a window of its own, the page hears itself ask for one.
  window.onmessage = ({ origin, data }) => {
    if (origin === location.origin && data !== 'ready') begin(JSON.parse(data));
  };
  tell('ready');
`;

/**
 * A stand-in for the payment gateway's page. The app hands it the payment, and gets the result
 * (`src/platform/payment/paymentPage.ts`).
 */
export const drawGateway = () =>
  page(
    '결제',
    `${looks}<main hidden>
<dl></dl>
<button class="pay" value="pay">결제하기</button>
<a href="/pages/payment-app" target="_blank">결제 앱으로 열기</a>
<button value="cancel">결제 취소</button>
<details>
  <summary>다르게 끝내기</summary>
  <button value="refuse">카드사가 거절</button>
  <button value="silence">결제하고 응답하지 않기</button>
  <button value="other">다른 주문으로 응답</button>
</details>
</main>
<script>${script}</script>`,
  );

/** A stand-in for a bank's app, as a web page: pays and returns to the app. */
export const drawPaymentApp = () =>
  page(
    '결제 앱',
    `${looks}<main hidden>
<dl></dl>
<button class="pay">승인하기</button>
<a hidden>쿠아렐로 돌아가기</a>
</main>
<script>${orders}
  const request = JSON.parse(localStorage.payment || '{}');
  localStorage.removeItem('payment');
  const [button, link] = [document.querySelector('button'), document.querySelector('a')];
  if (request.merchant_uid) fill([['주문번호', request.merchant_uid], ['결제금액', won(request.amount)]]);
  button.onclick = async () => {
    button.disabled = true;
    button.textContent = await pay(request).then(() => '승인했습니다', ({ message }) => message);
    Object.assign(link, { href: request.app_scheme, hidden: false });
  };
</script>`,
  );
