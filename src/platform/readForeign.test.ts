import { expect, it, vi } from 'vitest';
import { readForeign } from './readForeign';

it('waits for a picture that comes slowly', async () => {
  vi.useFakeTimers();
  vi.spyOn(globalThis, 'fetch').mockImplementationOnce(async (_, options) => {
    const start = (body: ReadableStreamDefaultController) => {
      options?.signal?.addEventListener('abort', () => body.error('aborted'));
      for (const part of [1, 2, 3])
        setTimeout(() => body.enqueue(new Uint8Array(part)), 40_000 * part);
    };
    return new Response(new ReadableStream({ start }));
  });
  const isLast = ({ length }: Uint8Array) => length === 3;
  const slow = expect(readForeign('a', new AbortController(), isLast)).resolves.toBe('a');
  await vi.advanceTimersByTimeAsync(120_000);
  await slow;
  vi.useRealTimers();
});
