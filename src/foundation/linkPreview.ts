import { readForeign } from '@/platform/readForeign';
import type { LinkMetaData } from './storageKeys';

type LinkPreview = Omit<LinkMetaData, 'created_at'>;

/** A page's metadata is at its start. */
const MAX_BYTES = 1_000_000;
const MAX_LENGTH = 300;

/**
 * Reads the metadata (title, description, image) of a web page, and no more of the page than
 * needed.
 */
export async function readLinkPreview(link: string, abort: AbortController): Promise<LinkPreview> {
  const head = await createHeadReader();
  const text = new TextDecoder();
  let length = 0;
  const readPart = (part: Uint8Array) => {
    length += part.length;
    head.read(text.decode(part, { stream: true }));
    return head.isOver() || length >= MAX_BYTES;
  };
  const type = /^(text\/html|application\/xhtml)/i;
  return head.preview(await readForeign(link, abort, readPart, type));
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
