/*
 * Pins down which reasons need a text before they can be sent, and which text ends up in the
 * request.
 */
import { expect, it } from 'vitest';
import { isComplete, withdrawalOf } from './withdrawal';

const moving = { id: 2, content: '이사해요' };
const service = { id: 5, content: '불편해요', is_need_description: true };
const other = { id: 8, content: '기타', is_need_description: true };

// Reason 5 shows a text area yet may leave it empty, while reason 8 needs visible characters,
// unless its record no longer asks for a description.
it.each([
  [undefined, '글', false],
  [moving, '', true],
  [service, '', true],
  [other, ' \n\u3164 ', false],
  [other, '끝', true],
  [{ ...other, is_need_description: false }, '', true],
])('the reason %j with the text %j is complete: %s', (reason, text, isReady) => {
  expect(isComplete(reason, text)).toBe(isReady);
});

it("sends the user's text only for a reason that requires one", () => {
  const text = '\n첫 줄\n\n\n\n둘째 줄 ';
  expect(withdrawalOf(moving, text)).toEqual({ template_id: 2, withdrawal_reason: '이사해요' });
  // Four line breaks shrink to two, and the outer break and space are trimmed.
  expect(withdrawalOf(other, text).withdrawal_reason).toBe('첫 줄\n\n둘째 줄');
});
