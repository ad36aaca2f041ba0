import { streamingFetch } from '@/platform/streamingFetch';
import type { LinkMetaData } from './storageKeys';

type LinkPreview = Omit<LinkMetaData, 'created_at'>;

// Anybody can write a link, so nothing of what it leads to can be relied on.

const TIME_LIMIT = 10_000;
/** Bytes. What a page tells about itself stands at its start. */
const MOST = 1_000_000;
const LONGEST = 300;

/** Reads what a web page tells about itself, and no more of it than that takes. */
export async function readLinkPreview(link: string, abort: AbortController): Promise<LinkPreview> {
  const timer = setTimeout(() => abort.abort(), TIME_LIMIT);
  try {
    const page = await streamingFetch(link, { signal: abort.signal, credentials: 'omit' });
    const type = page.headers.get('content-type') ?? '';
    if (!page.ok || !page.body || !/^(text\/html|application\/xhtml)/i.test(type)) {
      throw new Error(`No page: ${page.status} ${type}`);
    }
    const head = await createHeadReader();
    const text = new TextDecoder();
    const reader = page.body.getReader();
    let length = 0;
    while (length < MOST && !head.isOver()) {
      const { value, done } = await reader.read();
      if (done) break;
      length += value.length;
      head.read(text.decode(value, { stream: true }));
    }
    return head.preview(page.url || link);
  } finally {
    clearTimeout(timer);
    // The rest of the page isn't wanted.
    abort.abort();
  }
}

async function createHeadReader() {
  const { Parser } = await import('htmlparser2');
  const told = new Map<string, string>();
  let title = '';
  let isInTitle = false;
  let isOver = false;
  const parser = new Parser({
    onopentag: (name, { name: key, property, content }) => {
      isInTitle = name === 'title' && title === '';
      isOver ||= name === 'body';
      const subject = key || property;
      if (name === 'meta' && subject && content && !told.has(subject)) told.set(subject, content);
    },
    ontext: (text) => {
      if (isInTitle) title += text;
    },
    onclosetag: (name) => {
      isInTitle = false;
      isOver ||= name === 'head';
    },
  });
  const find = (key: string) => told.get(key) ?? told.get(`og:${key}`) ?? '';
  return {
    isOver: () => isOver,
    read: (text: string) => parser.write(text),
    preview: (address: string): LinkPreview => ({
      title: readable(find('title') || title),
      description: readable(find('description')),
      image: webAddress(find('image'), address),
      url: webAddress(find('url'), address),
    }),
  };
}

/** Phones know no letters but UTF-8, which some Korean sites don't write. */
const readable = (text: string): string =>
  text.includes('\uFFFD') ? '' : text.trim().slice(0, LONGEST);

/** Pages also name addresses as seen from themselves. All but web addresses is dropped. */
function webAddress(text: string, page: string): string {
  if (!text) return '';
  try {
    const { protocol, href } = new URL(text, page);
    return /^https?:$/.test(protocol) ? href : '';
  } catch {
    return '';
  }
}
