import { expect, it } from 'vitest';
import { handOver, paymentPage, readResult } from './paymentPage';

it.each([
  { merchant_uid: 'Q1' },
  { imp_success: true, imp_uid: 'imp_1' },
  { imp_success: false, error_msg: '한도 초과' },
  { error_code: 'F400' },
])('accepts %j as a payment result', (result) => {
  expect(readResult(JSON.stringify(result))).toEqual(result);
});

it.each(['loaded', 'null', '7', '"imp_uid"', '[]', '{"height":320}'])(
  'ignores the message %j of the gateway page',
  (message) => expect(readResult(message)).toBeUndefined(),
);

it("hands any text over to the gateway's page, and to no other site", () => {
  const payment = JSON.stringify({ name: '"텐트"\\ </script>\n\u2028\u2029' });
  const script = handOver(payment);
  expect(script).not.toMatch(/[\u2028\u2029]/);
  const given: unknown[][] = [];
  const window = { postMessage: (...message: unknown[]) => given.push(message) };
  const run = (address: string) =>
    new Function('window', 'location', script)(window, new URL(address));
  run('https://shop.example/pages/gateway');
  expect(given).toEqual([]);
  run(`${paymentPage}?step=2`);
  expect(given).toEqual([[payment, new URL(paymentPage).origin]]);
});
