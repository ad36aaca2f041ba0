import { spawn } from 'node:child_process';
import type { IncomingMessage } from 'node:http';
import { connect } from 'node:net';
import { join } from 'node:path';
import type { Duplex } from 'node:stream';
import { setTimeout } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';

const root = join(__dirname, '..');

/** Starts Metro, which serves the app's sources. It ends with this process. */
export async function startMetro(port: number): Promise<string> {
  const metro = spawn(
    process.execPath,
    ['node_modules/expo/bin/cli', 'start', '--localhost', '--port', String(port)],
    {
      cwd: root,
      // The option `--offline` would serve the sources to the whole network.
      env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: undefined },
      stdio: ['ignore', 'ignore', 'inherit'],
    },
  );
  metro.on('exit', () => process.exit(1));
  process.on('exit', () => metro.kill());
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit());
  const origin = `http://localhost:${port}`;
  while (!(await fetch(origin).catch(() => undefined))) await setTimeout(200);
  return origin;
}

/**
 * Metro's page, with the whole app in one script: several would each contain the modules that they
 * share.
 */
export async function metroPage(metro: string): Promise<string> {
  const page = await (await fetch(metro)).text();
  return page.replace('lazy=true', 'lazy=false');
}

/** Forwards requests that the service doesn't know to Metro, and the socket for live reload. */
export function addMetro(app: FastifyInstance, metro: string): void {
  app.get('/*', async ({ url }, reply) => {
    const answer = await fetch(metro + url);
    return reply
      .status(answer.status)
      .type(answer.headers.get('content-type') ?? '')
      .send(answer.body);
  });
  app.addHook('onReady', async () => {
    const ownSockets = app.server.listeners('upgrade');
    app.server.removeAllListeners('upgrade');
    app.server.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
      if (request.url?.startsWith('/hot')) return tunnel(request, socket, metro);
      for (const listener of ownSockets) listener.call(app.server, request, socket, head);
    });
  });
}

function tunnel({ method, url, rawHeaders }: IncomingMessage, socket: Duplex, target: string) {
  const { hostname, port } = new URL(target);
  const there = connect(Number(port), hostname);
  const headers = rawHeaders.map((text, index) => text + (index % 2 ? '\r\n' : ': ')).join('');
  there.write(`${method} ${url} HTTP/1.1\r\n${headers}\r\n`);
  socket.pipe(there).pipe(socket);
  for (const end of [socket, there]) {
    end.on('error', () => {
      socket.destroy();
      there.destroy();
    });
  }
}
