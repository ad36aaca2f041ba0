import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import multipart from '@fastify/multipart';
import files from '@fastify/static';
import websocket from '@fastify/websocket';
import fastify, { type FastifyInstance, type FastifyRequest } from 'fastify';
import type { BuildValues } from '../src/platform/env.types';
import { Answer, Refusal } from './core/answers';
import type { Call, Routes } from './core/call';
import { createClock } from './core/clock';
import { createControl, type Received } from './core/control';
import { pageOf } from './core/paging';
import { createTokens } from './core/tokens';
import { localValues } from './environment';
import { drawPage } from './pages';
import { drawPicture, isPictureKind } from './pictures/draw';
import { accounts } from './routes/accounts';
import { boards } from './routes/boards';
import { chats } from './routes/chats';
import { configuration } from './routes/configuration';
import { crews } from './routes/crews';
import { payments } from './routes/payments';
import { people } from './routes/people';
import { products } from './routes/products';
import { search } from './routes/search';
import { addUploads } from './routes/uploads';
import { createSockets } from './sockets';
import { remoteConfig } from './world/configuration';
import { createWorld } from './world/world';

const at = (path: string) => join(__dirname, path);

export type ServiceOptions = {
  /** As the app reaches it: "http://127.0.0.1:4100". */
  origin: string;
  /** Where SMS codes are told. */
  log?: (text: string) => void;
};

/** The whole service in one process: REST, the live socket, pictures, pages and the browser build. */
export async function createService({ origin, log = () => undefined }: ServiceOptions) {
  const app = fastify({ forceCloseConnections: true, bodyLimit: 64 * 1024 * 1024 });
  const clock = createClock();
  const control = createControl();
  const tokens = createTokens(clock);
  const sockets = createSockets();
  let values: BuildValues = localValues(origin);
  let remote: Record<string, unknown> = { ...remoteConfig };
  const makeWorld = () => createWorld(origin, clock, sockets);
  // Routes keep hold of the world, so a reset fills the same one anew.
  const world = makeWorld();

  const signedIn = (authorization?: string) => {
    const member = world.member(tokens.userOf(authorization));
    if (member.blockCode !== undefined) throw new Refusal(403, { code: member.blockCode });
    return member;
  };

  await app.register(multipart, { limits: { fileSize: 400_000_000, files: 20 } });
  await app.register(websocket);
  // Some clients announce JSON and send nothing.
  app.removeContentTypeParser('application/json');
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (_, text, done) => {
    try {
      done(null, text ? JSON.parse(String(text)) : {});
    } catch {
      done(new Refusal(400));
    }
  });
  app.setErrorHandler((error, _, reply) => {
    if (error instanceof Refusal) return reply.status(error.status).send(error.body);
    const status = (error as { statusCode?: number }).statusCode ?? 500;
    if (status >= 500) log(`Failed: ${(error as Error).stack}`);
    return reply.status(status).send({ code: status });
  });
  disturb(app, control);

  const shared: Routes = {
    ...accounts(world, tokens, log),
    ...people(world),
    ...configuration(world, values.QUAREL_ENC_KEY ?? ''),
    ...products(world),
    ...boards(world, values.QUAREL_ENC_KEY ?? ''),
    ...crews(world, values.QUAREL_ENC_KEY ?? ''),
    ...chats(world),
    ...search(world),
    ...payments(world),
  };
  for (const [name, route] of Object.entries(shared)) {
    const [method = 'GET', url = '/'] = name.split(' ');
    app.route({
      method,
      url,
      handler: async (request, reply) => {
        const result = await route(callOf(request));
        if (!(result instanceof Answer)) return result ?? {};
        return reply.status(result.status).send(result.body);
      },
    });
  }
  const callOf = (request: FastifyRequest): Call => ({
    params: request.params as Call['params'],
    query: request.query as Call['query'],
    body: request.body ?? {},
    get me() {
      return signedIn(request.headers.authorization);
    },
    page: (items, show = (item) => item as never) =>
      pageOf(items, show, new URL(request.url, origin)),
  });
  addUploads(app, world, signedIn);

  app.get<{ Params: { userId: string }; Querystring: { token?: string } }>(
    '/ws/users/:userId',
    { websocket: true },
    (socket, request) => {
      try {
        const userId = tokens.userOf(request.query.token);
        if (userId !== Number(request.params.userId)) throw new Refusal(403);
        sockets.join(userId, socket, world);
      } catch {
        socket.close(3000);
      }
    },
  );

  app.get('/remote-config', () => remote);
  app.get<{ Params: { name: string } }>('/pages/:name', (request, reply) => {
    const page = drawPage(request.params.name, origin);
    return page ? reply.type('text/html').send(page) : reply.status(404).send();
  });
  app.get<{ Querystring: { link?: string } }>('/s', (request, reply) =>
    reply.redirect(request.query.link ?? '/'),
  );
  app.get<{ Params: { name: string } }>('/pictures/:name', (request, reply) => {
    const [, kind = '', seed = '0', size = '600'] =
      /^(\w+?)-(\d+)(?:_(\d+))?\.JPEG$/.exec(request.params.name) ?? [];
    if (!isPictureKind(kind)) return reply.status(404).send();
    return reply
      .header('cache-control', 'max-age=31536000, immutable')
      .type('image/svg+xml')
      .send(drawPicture(kind, Number(seed), Number(size)));
  });
  await app.register(files, { root: at('./files'), prefix: '/files/' });

  // The browser build. Its values stand in the page, before its own script.
  const web = at('../dist/web');
  await app.register(files, { root: web, prefix: '/', index: false, decorateReply: false });
  app.get('/', (_, reply) => {
    const script = `<script>globalThis.__QUAREL_ENV__=${JSON.stringify(values)}</script>`;
    const page = readFileSync(`${web}/index.html`, 'utf8').replace('<head>', `<head>${script}`);
    return reply.type('text/html').send(page);
  });

  return {
    app,
    origin,
    world,
    clock,
    tokens,
    sockets,
    next: control.next,
    release: control.release,
    requests: control.requests,
    push: sockets.push,
    /** What the app is built with, from the next page load on. */
    setValues: (changed: BuildValues) => {
      values = { ...values, ...changed };
    },
    setRemote: (changed: Record<string, unknown>) => {
      remote = { ...remote, ...changed };
    },
    signIn: (userId = 1) => tokens.issue(userId),
    /** The last code that was sent to a phone number. */
    code: (mobile: number) => world.codes.get(mobile)?.code,
    /** Everything as it was at the start. */
    reset: () => {
      control.clear();
      clock.reset();
      sockets.close();
      tokens.setLife();
      values = localValues(origin);
      remote = { ...remoteConfig };
      const fresh = makeWorld();
      for (const list of ['members', 'products', 'crews', 'posts', 'comments'] as const) {
        world[list].splice(0, world[list].length, ...(fresh[list] as never[]));
      }
      for (const list of ['crewChats', 'rooms', 'orders', 'reviews'] as const) {
        world[list].splice(0, world[list].length, ...(fresh[list] as never[]));
      }
    },
    close: () => app.close(),
  };
}
export type Service = Awaited<ReturnType<typeof createService>>;

/** Notes every request, and lets faults take the place of answers. */
function disturb(app: FastifyInstance, control: ReturnType<typeof createControl>): void {
  const notes = new WeakMap<FastifyRequest, Received>();
  app.addHook('onRequest', async (request, reply) => {
    const { pathname, searchParams } = new URL(request.url, 'http://service');
    if (/^\/(__control|_expo|assets|pictures)\//.test(pathname)) return;
    const received: Received = {
      method: request.method,
      path: pathname,
      query: Object.fromEntries(searchParams),
      headers: request.headers,
    };
    notes.set(request, received);
    control.note(received);
    // The request itself closes as soon as its body was read.
    reply.raw.on('close', () => {
      if (!reply.raw.writableFinished) received.isCancelled = true;
    });
    const fault = control.faultFor(received);
    if (!fault) return;
    if (fault.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
    if (fault.hold) await control.hold();
    if (fault.drop) {
      request.raw.destroy();
      return reply.hijack();
    }
    if (fault.status) return reply.status(fault.status).send(fault.body ?? {});
  });
  app.addHook('preHandler', async (request) => {
    const received = notes.get(request);
    if (received) received.body = request.body;
  });
  app.addHook('onResponse', async (request, reply) => {
    const received = notes.get(request);
    if (received) received.status = reply.statusCode;
  });
}
