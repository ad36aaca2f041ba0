import { expect, it } from 'vitest';
import { readResult } from './paymentPage';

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
