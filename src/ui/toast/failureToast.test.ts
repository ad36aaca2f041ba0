import { describe, expect, it, vi } from 'vitest';
import { failureToast } from './failureToast';

const refusal = (status: number, code?: number) => ({ response: { status, data: { code } } });
const texts = { refused: 'errorAccessFail', gone: 'errorNotfoundPost' } as const;

describe('a failed request', () => {
  it.each([
    ['that the service refused', refusal(403, 1), 'errorAccessFail'],
    ['for something that is gone', refusal(404), 'errorNotfoundPost'],
    ['of any other kind', refusal(500), 'errorFailed'],
    ['without an answer', { message: 'Network Error' }, 'errorFailed'],
    ['that was cancelled', { message: 'canceled' }, undefined],
    ['of a blocked account, which the app tells itself', refusal(403, 55501), undefined],
  ])('%s', (_, error, key) => {
    const toast = { show: vi.fn(), hideAll: vi.fn() };
    failureToast(toast, error, texts);
    expect(toast.show.mock.calls.map(([shown]) => shown)).toEqual(key ? [key] : []);
  });
});
