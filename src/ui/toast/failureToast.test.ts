import { describe, expect, it, vi } from 'vitest';
import { failureToast } from './failureToast';

const refusal = (status: number, code?: number) => ({ response: { status, data: { code } } });
const texts = { refused: 'errorAccessFail', gone: 'errorNotfoundPost' } as const;

describe('failureToast for a request', () => {
  it.each([
    ['that was forbidden', refusal(403, 1), 'errorAccessFail'],
    ['for a missing record', refusal(404), 'errorNotfoundPost'],
    ['of any other kind', refusal(500), 'errorFailed'],
    ['without a response', { message: 'Network Error' }, 'errorFailed'],
    ['that was cancelled', { message: 'canceled' }, undefined],
    ['of a blocked account, which the app reports elsewhere', refusal(403, 55501), undefined],
  ])('%s', (_, error, key) => {
    const toast = { show: vi.fn(), hideAll: vi.fn() };
    failureToast(toast, error, texts);
    expect(toast.show.mock.calls.map(([shown]) => shown)).toEqual(key ? [key] : []);
  });
});
