import { streamingFetch } from './streamingFetch';

/** Without another part: on a slow network a picture takes as long as it needs. */
const TIME_LIMIT = 60_000;
/** 8 MB come in 1,000 to 6,000. Each takes the app's time, however short it is. */
const MAX_PARTS = 10_000;

/**
 * Reads what a link leads to, and returns its address. Members can post any link, so neither size nor
 * content can be trusted.
 */
export async function readForeign(
  link: string,
  abort: AbortController,
  /** Returns whether that is enough. */
  onPart: (part: Uint8Array) => boolean,
  /** Of the content type, which is wrong for many pictures. */
  type = /^/,
): Promise<string> {
  const stop = () => abort.abort();
  let timer = setTimeout(stop, TIME_LIMIT);
  try {
    const answer = await streamingFetch(link, { signal: abort.signal, credentials: 'omit' });
    const found = answer.headers.get('content-type') ?? '';
    if (!answer.ok || !answer.body || !type.test(found))
      throw new Error(`Unexpected: ${answer.status} ${found}`);
    const reader = answer.body.getReader();
    for (let parts = 0; parts < MAX_PARTS; parts += 1) {
      const { value, done } = await reader.read();
      if (done || onPart(value)) break;
      clearTimeout(timer);
      timer = setTimeout(stop, TIME_LIMIT);
    }
    return answer.url || link;
  } finally {
    clearTimeout(timer);
    // The rest isn't needed.
    abort.abort();
  }
}
