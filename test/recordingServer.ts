import { createServer, type IncomingHttpHeaders } from 'node:http';

export type Recorded = {
  method: string;
  /** As it came over the wire, query included. */
  url: string;
  headers: IncomingHttpHeaders;
  body: string;
  /** The client went away before it had an answer. */
  isAborted: boolean;
};

type Answer = {
  status?: number;
  body?: unknown;
  /** In place of the body: whatever comes over the wire. */
  text?: string;
  delay?: number;
};

/** A bare HTTP server at the test's API origin: it notes what arrives and answers what it is told. */
export async function recordingServer() {
  const requests: Recorded[] = [];
  let answer: (request: Recorded) => Answer = () => ({});
  const server = createServer(async (incoming, outgoing) => {
    const { method = '', url = '', headers } = incoming;
    const request: Recorded = { method, url, headers, body: '', isAborted: false };
    requests.push(request);
    outgoing.on('close', () => {
      request.isAborted = !outgoing.writableFinished;
    });
    try {
      for await (const chunk of incoming) request.body += chunk;
    } catch {
      return;
    }
    const { status = 200, body = {}, text = JSON.stringify(body), delay = 0 } = answer(request);
    setTimeout(() => {
      outgoing.writeHead(status, { 'Content-Type': 'application/json' });
      outgoing.end(status === 204 ? undefined : text);
    }, delay);
  });
  const { port } = new URL(globalThis.__QUAREL_ENV__?.API_PATH_ORIGIN ?? '');
  await new Promise<void>((resolve) => server.listen(Number(port), '127.0.0.1', resolve));
  return {
    origin: `http://127.0.0.1:${port}`,
    requests,
    last: () => requests.at(-1) as Recorded,
    answer(next: typeof answer) {
      answer = next;
    },
    close: () => new Promise((resolve) => server.close(resolve).closeAllConnections()),
  };
}
