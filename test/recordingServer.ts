import { createServer, type IncomingHttpHeaders } from 'node:http';

export type Recorded = {
  method: string;
  /** The raw URL, including the query. */
  url: string;
  headers: IncomingHttpHeaders;
  body: string;
  /** Whether the client disconnected before the response. */
  isAborted: boolean;
};

type Answer = {
  status?: number;
  body?: unknown;
  /** Sent unchanged instead of `body`. */
  text?: string;
  delay?: number;
};

/**
 * A minimal HTTP server at the test's API origin that records requests and returns the configured
 * responses.
 */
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
