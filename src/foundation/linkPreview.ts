import { streamingFetch } from '@/platform/streamingFetch';
import type { LinkMetaData } from './storageKeys';

type LinkPreview = Omit<LinkMetaData, 'created_at'>;

// Members can post any link, so neither size nor content of the page can be trusted.

const TIME_LIMIT = 10_000;
/** Maximum bytes to read. A page's metadata is at its start. */
const MAX_BYTES = 1_000_000;
const MAX_LENGTH = 300;

/**
 * Reads the metadata (title, description, image) of a web page, and no more of the page than
 * needed.
 */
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
    while (length < MAX_BYTES && !head.isOver()) {
      const { value, done } = await reader.read();
      if (done) break;
      length += value.length;
      head.read(text.decode(value, { stream: true }));
    }
    return head.preview(page.url || link);
  } finally {
    clearTimeout(timer);
    // The rest of the page isn't needed.
    abort.abort();
  }
}

async function createHeadReader() {
  const { Parser } = await import('htmlparser2');
  const metadata = new Map<string, string>();
  let title = '';
  let isInTitle = false;
  let isOver = false;
  const parser = new Parser({
    onopentag: (name, { name: key, property, content }) => {
      isInTitle = name === 'title' && title === '';
      isOver ||= name === 'body';
      const subject = key || property;
      if (name === 'meta' && subject && content && !metadata.has(subject))
        metadata.set(subject, content);
    },
    ontext: (text) => {
      if (isInTitle) title += text;
    },
    onclosetag: (name) => {
      isInTitle = false;
      isOver ||= name === 'head';
    },
  });
  const find = (key: string) => metadata.get(key) ?? metadata.get(`og:${key}`) ?? '';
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

/**
 * React Native decodes UTF-8 only, while some Korean sites use EUC-KR: garbled texts are dropped.
 */
const readable = (text: string): string =>
  text.includes('\uFFFD') ? '' : text.trim().slice(0, MAX_LENGTH);

/**
 * Resolves relative addresses and drops everything that isn't a web address, or reads like that of
 * another site: "https://bank.com@ab.pw".
 */
function webAddress(text: string, page: string): string {
  if (!text) return '';
  try {
    const { protocol, username, password, href } = new URL(text, page);
    return /^https?:$/.test(protocol) && username + password === '' ? href : '';
  } catch {
    return '';
  }
}
