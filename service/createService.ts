import { isIP } from 'node:net';
import multipart from '@fastify/multipart';
import websocket from '@fastify/websocket';
import fastify, { type FastifyInstance, type FastifyReply } from 'fastify';
import type { BuildValues } from '../src/platform/env';
import { Answer, Refusal, refuse, toText } from './core/answers';
import { createCall, type Routes, signedIn } from './core/call';
import { createClock } from './core/clock';
import { createControl } from './core/control';
import { injectFaults } from './core/injectFaults';
import { createTokens } from './core/tokens';
import { dropEmptyBodies, isVaried } from './core/varied';
import { localValues } from './environment';
import { accounts } from './routes/accounts';
import { boards } from './routes/boards';
import { chats } from './routes/chats';
import { configuration } from './routes/configuration';
import { crewChats } from './routes/crewChats';
import { crews } from './routes/crews';
import { home } from './routes/home';
import { addMedias } from './routes/medias';
import { orderNumbered, payments } from './routes/payments';
import { peopleRoutes } from './routes/people';
import { products } from './routes/products';
import { search } from './routes/search';
import { createSockets } from './sockets';
import { addWeb, type Build } from './web';
import { remoteConfig } from './world/configuration';
import { runDueTransitions } from './world/dueTransitions';
import { moveOrder } from './world/trade';
import { createViews } from './world/views/createViews';
import { createWorld, type World } from './world/world';

const routes: Routes = {
  ...configuration,
  ...accounts,
  ...peopleRoutes,
  ...home,
  ...products,
  ...payments,
  ...boards,
  ...crews,
  ...crewChats,
  ...chats,
  ...search,
};

type ServiceOptions = {
  /** The service's address for the app: "http://127.0.0.1:4100". */
  origin: string;
  /** Receives SMS codes and errors. */
  log?: (line: string) => void;
  /** Which build of the app is served. */
  build?: Build;
  /** Address of Metro, which serves the app's sources in place of the browser build. */
  metro?: string;
  /** Lets made-up members answer in chats and trades, for people who try the app alone. */
  hasPartners?: boolean;
};

/**
 * The whole service in one process: REST API, live socket, pictures, web pages and the app.
 */
export async function createService({
  origin,
  log = () => undefined,
  build = 'web',
  metro,
  hasPartners = false,
}: ServiceOptions) {
  const clock = createClock(() => runDueTransitions(world));
  const control = createControl(Number(process.env.LATE ?? 0));
  const tokens = createTokens(clock);
  const sockets = createSockets();
  const world = createWorld({
    origin,
    clock,
    tokens,
    log,
    hasPartners,
    push: sockets.push,
    hasPhone: sockets.hasPhone,
  });
  const minutes = setInterval(() => runDueTransitions(world), 60_000);
  let values: BuildValues = localValues(origin);
  let remote: Record<string, unknown> = { ...remoteConfig };

  const app = fastify({
    forceCloseConnections: true,
    bodyLimit: 1024 ** 2,
    frameworkErrors: (_, __, reply: FastifyReply) => reply.status(404).send({ code: 404 }),
  });
  await app.register(multipart, { limits: { fileSize: 400_000_000, files: 30 } });
  await app.register(websocket);
  app.setReplySerializer(toText);
  answerErrors(app, log);
  refuseOtherSites(app, new URL(origin));
  if (isVaried()) dropEmptyBodies(app);
  const { recordBody } = injectFaults(app, control);
  addRoutes(app, world, () => values.QUAREL_ENC_KEY ?? '');
  addMedias(app, world, recordBody);
  addSocket(app, world, sockets, control);
  app.get('/remote-config', () => remote);
  await addWeb(app, world, () => values, { build, metro });

  const service = {
    app,
    origin,
    /** All data of the service; tests can read and change it. */
    world,
    clock,
    sockets,
    next: control.next,
    release: control.release,
    requests: control.requests,
    push: sockets.push,

    /** Signs a member in: tokens and record. */
    signIn: (userId = 1) => {
      const member = world.member(userId);
      return {
        access: tokens.access(member.info),
        refresh: tokens.refresh(member.info),
        user_id: member.id,
        user: createViews(world, member).user(member),
      };
    },
    /**
     * Sets the lifetime of new access tokens in milliseconds; the usual one without an argument.
     */
    setAccessLife: tokens.setAccessLife,
    /** The last code that was sent to a phone number. */
    code: (mobile: number) => world.codes.get(mobile)?.code,
    /** Moves an order as the bank or the operator would: "paid", "settled", "cancel_timeout" … */
    moveOrder: (orderNumber: string, status: Parameters<typeof moveOrder>[2]) => {
      moveOrder(world, orderNumbered(world, orderNumber), status);
    },
    /** Changes build values, from the next page load on. */
    setValues: (changed: BuildValues) => {
      values = { ...values, ...changed };
    },
    setRemote: (changed: Record<string, unknown>) => {
      remote = { ...remote, ...changed };
    },

    /** Restores the initial state. */
    reset: () => {
      control.clear();
      clock.reset();
      sockets.release();
      sockets.close();
      tokens.setAccessLife();
      values = localValues(origin);
      remote = { ...remoteConfig };
      world.reset();
    },
    close: () => {
      clearInterval(minutes);
      return app.close();
    },
  };
  const { next, release, requests, push, signIn, code, reset } = service;
  addControls(app, {
    ...{ next, release, requests, push, signIn, code, reset },
    moveClock: clock.move,
    closeSockets: sockets.close,
    moveOrder: service.moveOrder,
    setValues: service.setValues,
    setRemote: service.setRemote,
  });
  return service;
}
export type Service = Awaited<ReturnType<typeof createService>>;

function answerErrors(app: FastifyInstance, log: (line: string) => void): void {
  // Some clients send the JSON content type without a body.
  app.removeContentTypeParser('application/json');
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (_, text, done) => {
    try {
      done(null, text ? JSON.parse(String(text)) : undefined);
    } catch {
      done(new Refusal(400, { code: 400 }));
    }
  });
  app.setErrorHandler((error: Error & { statusCode?: number }, _, reply) => {
    if (error instanceof Refusal) return reply.status(error.status).send(error.body);
    // Routes don't validate every field: an exception in one means that the request was malformed.
    if (!error.statusCode) log(`Failed: ${error.stack}`);
    const status = error.statusCode ?? 400;
    return reply.status(status).send({ code: status });
  });
  app.setNotFoundHandler((_, reply) => reply.status(404).send({ code: 404 }));
}

/** Otherwise every page in a developer's browser could read the chats, or empty the service. */
function refuseOtherSites(app: FastifyInstance, own: URL): void {
  app.addHook('onRequest', async ({ headers: { origin }, hostname }) => {
    // Browsers tell it with what could do harm, and phones with the socket.
    if (origin && !(URL.canParse(origin) && new URL(origin).origin === own.origin)) refuse(403);
    // A site can let its own name lead to this computer, but not an IP address. Tests send none.
    const host = hostname.toLowerCase().replace(/[[\]]/g, '');
    if (host && host !== own.hostname && host !== 'localhost' && isIP(host) === 0) refuse(403);
  });
}

/** Endpoints that need no sign-in. */
const publicEndpoints = new Set([
  'GET /v3/app/config',
  'GET /v3/units',
  'GET /v3/brands',
  'GET /v3/banners',
  'GET /v3/home-modules',
  'GET /v3/product-detail-modules',
  'GET /accounts/area',
  'POST /accounts/users/send-verify-sms',
  'POST /accounts/users/sms-login',
  'POST /accounts/users/apple-login',
  'POST /accounts/users/sign-up',
  'POST /v3/authentications/tokens/refresh',
  'GET /gateway/orders/:orderNumber',
  'POST /gateway/orders/:orderNumber/paid',
]);

function addRoutes(app: FastifyInstance, world: World, key: () => string): void {
  for (const [name, route] of Object.entries(routes)) {
    const [method = '', url = ''] = name.split(' ');
    app.route({
      method,
      url,
      handler: async (request, reply) => {
        if (!publicEndpoints.has(name)) signedIn(world, request.headers.authorization);
        const result = await route(createCall(world, request, key()));
        if (result instanceof Answer) return reply.status(result.status).send(result.body);
        return result;
      },
    });
  }
}

function addSocket(
  app: FastifyInstance,
  world: World,
  sockets: ReturnType<typeof createSockets>,
  control: ReturnType<typeof createControl>,
): void {
  type Address = { Params: { userId: string }; Querystring: { token?: string } };
  app.get<Address>('/ws/users/:userId', { websocket: true }, (socket, request) => {
    try {
      const member = signedIn(world, request.query.token);
      if (member.id !== Number(request.params.userId)) refuse(403);
      // An injected refusal of the socket's address is sent as its first frame.
      const fault = control.faultFor({ method: 'GET', path: `/ws/users/${member.id}` });
      sockets.join(world, member.id, socket, fault?.status);
    } catch {
      socket.close(3000);
    }
  });
}

/** The controls over HTTP: POST /__control/next with a list of arguments. */
function addControls(app: FastifyInstance, controls: Record<string, unknown>): void {
  type Command = { Params: { name: string }; Body?: unknown };
  app.post<Command>('/__control/:name', async ({ params, body = [] }) => {
    const control = Object.hasOwn(controls, params.name) && controls[params.name];
    if (typeof control !== 'function') return refuse(404);
    return Array.isArray(body) ? ((await control(...body)) ?? {}) : refuse(400);
  });
}
