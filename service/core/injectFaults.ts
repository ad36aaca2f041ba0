import { once } from 'node:events';
import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Control, Fault, Received } from './control';

/** Requests of the page itself and of tests are neither recorded nor given faults. */
const isAppRequest = (url: string) => !/^\/(__control|_expo|assets|pictures|tiles|ws)\//.test(url);

/** Records every request and applies the faults that a test has injected. */
export function injectFaults(app: FastifyInstance, control: Control) {
  const entries = new WeakMap<FastifyRequest, { received: Received; fault?: Fault }>();

  app.addHook('onRequest', async (request, reply) => {
    if (!isAppRequest(request.url)) return;
    const { pathname, searchParams } = new URL(request.url, 'http://service');
    const { method, headers } = request;
    const query = Object.fromEntries(searchParams);
    const received: Received = { method, path: pathname, query, headers };
    control.recordRequest(received);
    entries.set(request, { received, fault: control.faultFor(received) });
    reply.raw.on('close', () => {
      if (reply.raw.writableFinished) received.status = reply.statusCode;
      else received.isCancelled = true;
    });
  });
  app.addHook('preHandler', async (request, reply) => {
    const { received, fault } = entries.get(request) ?? {};
    if (received) received.body = request.body;
    if (fault?.status && !fault.isDone) return reply.status(fault.status).send(fault.body ?? {});
  });
  // At this point the request has been handled: only its response is delayed or lost.
  app.addHook('onSend', async (request, reply, payload) => {
    const { fault } = entries.get(request) ?? {};
    if (fault?.delay) await wait(fault.delay);
    if (fault?.hold) await control.hold(once(reply.raw, 'close'));
    if (fault?.drop) reply.raw.destroy();
    if (!fault?.isDone) return payload;
    reply.status(fault.status ?? 504).removeHeader('content-length');
    return '{}';
  });

  return {
    /** Records the body of a request whose route parses it by itself, as uploads do. */
    recordBody: (request: FastifyRequest, body: unknown) => {
      const { received } = entries.get(request) ?? {};
      if (received) received.body = body;
    },
  };
}
