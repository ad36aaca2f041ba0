import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { readLinkPreview } from './linkPreview';

let server: Server;
let origin = '';
let sent = 0;

const html = (head: string) => ({ type: 'text/html; charset=utf-8', body: head });
const pages: Record<string, { type: string; body: string | Buffer }> = {
  '/both': html(
    '<title>제목</title><meta property="og:title" content="og"><meta name="title" content="이름 &amp; 값">' +
      '<meta property="og:image" content="/a.png"><meta property="og:url" content="https://gear.kr/1">',
  ),
  '/plain': html('<head><title> 텐트 </title></head>'),
  '/script': html(
    '<meta name="image" content="javascript:alert(1)"><meta name="url" content="x:">',
  ),
  '/user': html('<meta name="url" content="https://bank.com@ab.pw/">'),
  '/long': html(`<title>${'가'.repeat(5_000)}</title>`),
  // "텐트" in EUC-KR, as on older Korean sites.
  '/old': {
    type: 'text/html; charset=euc-kr',
    body: Buffer.from(
      '<title>\xc5\xd9\xc6\xae</title><meta name="image" content="/a.png">',
      'latin1',
    ),
  },
  '/photo.png': { type: 'image/png', body: 'png' },
};

beforeAll(async () => {
  server = createServer((request, response) => {
    if (request.url === '/endless') {
      response.setHeader('content-type', 'text/html');
      const more = () => {
        if (response.destroyed) return;
        sent += 65_536;
        response.write(' '.repeat(65_536), () => setImmediate(more));
      };
      return more();
    }
    if (request.url === '/silent') return;
    const page = pages[request.url ?? ''];
    response.writeHead(page ? 200 : 404, { 'content-type': page?.type ?? 'text/html' });
    response.end(page?.body);
  });
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

const read = (path: string) => readLinkPreview(`${origin}${path}`, new AbortController());
const empty = { title: '', description: '', image: '', url: '' };

describe('a link preview', () => {
  it("reads the page's metadata, with absolute addresses", async () => {
    expect(await read('/both')).toEqual({
      title: '이름 & 값',
      description: '',
      image: `${origin}/a.png`,
      url: 'https://gear.kr/1',
    });
    expect(await read('/plain')).toEqual({ ...empty, title: '텐트' });
  });

  it('accepts only web addresses and cuts long texts', async () => {
    expect(await read('/script')).toEqual(empty);
    expect(await read('/user')).toEqual(empty);
    expect((await read('/long')).title).toHaveLength(300);
  });

  it("drops texts in an encoding that it can't read", async () => {
    expect(await read('/old')).toEqual({ ...empty, image: `${origin}/a.png` });
  });

  it.each(['/photo.png', '/missing'])('rejects for %s', async (path) => {
    await expect(read(path)).rejects.toThrow('Unexpected');
  });

  it('stops reading a page that never ends', async () => {
    expect(await read('/endless')).toEqual(empty);
    // More than the limit, since network buffers are filled as well.
    expect(sent).toBeLessThan(20_000_000);
  });

  it('stops reading a page that comes in tiny parts', async () => {
    let parts = 0;
    const pull = (page: ReadableStreamDefaultController) => {
      parts += 1;
      page.enqueue(new Uint8Array(1));
    };
    const answer = new Response(new ReadableStream({ pull }), {
      headers: { 'content-type': 'text/html' },
    });
    vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(answer);
    await read('/');
    expect(parts).toBeLessThan(20_000);
  });

  it("times out when a page doesn't respond", async () => {
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    const silent = expect(read('/silent')).rejects.toThrow();
    await vi.advanceTimersByTimeAsync(60_000);
    await silent;
    vi.useRealTimers();
  });
});
