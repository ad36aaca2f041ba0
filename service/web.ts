import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import files from '@fastify/static';
import type { FastifyInstance, FastifyReply } from 'fastify';
import type { BuildValues } from '../src/platform/env';
import { refuse } from './core/answers';
import { memoise } from './core/memoise';
import { drawGateway, drawPaymentApp } from './gateway';
import { drawTile } from './map/drawTile';
import { drawNotice, drawPage, missingPage } from './pages';
import { drawPicture } from './pictures/draw';
import { postcodeScript } from './postcodes';
import { drawShared } from './shared';
import { addMetro, metroPage } from './watch';
import type { World } from './world/world';

const builds = join(__dirname, '..', 'dist');
const fonts = join(__dirname, '..', 'node_modules/pretendard/dist/web/static/woff2-subset');

/** The app in a browser, or on a simulated phone (test/phone). */
export type Build = 'web' | 'android' | 'ios';

type Named = { Params: { name: string } };

/** "tent-12.JPEG", and its resized copies "tent-12_300.JPEG". */
const picture = memoise(3_000, (name) => {
  const [, kind = '', id, size] = /^(\w+?)-(\d+)(?:_(\d+))?\.JPEG$/.exec(name) ?? [];
  return drawPicture(kind, Number(id), Number(size));
});

/** "15/27942/12693.png": zoom, column and row. */
const tile = memoise(500, (name) => {
  const [, ...numbers] = /^(\d+)\/(\d+)\/(\d+)\.png$/.exec(name) ?? [];
  const [zoom = 0, column = 0, row = 0] = numbers.map(Number);
  const isThere = zoom > 0 && zoom <= 20 && Math.max(column, row) < 2 ** zoom;
  return isThere ? drawTile(zoom, column, row) : undefined;
});

/** Serves everything that browsers and web views request: pages, pictures and the app. */
export async function addWeb(
  app: FastifyInstance,
  world: World,
  values: () => BuildValues,
  { build, metro }: { build: Build; metro?: string },
): Promise<void> {
  const { origin } = world;
  const folder = join(builds, build);
  const send = (reply: FastifyReply, page?: string) =>
    reply
      .code(page ? 200 : 404)
      .type('text/html')
      .send(page ?? missingPage);

  app.get<Named>('/pages/:name', ({ params }, reply) => send(reply, drawPage(params.name, origin)));
  app.get('/postcodes.js', (_, reply) => reply.type('text/javascript').send(postcodeScript));
  app.get('/pages/gateway', (_, reply) => send(reply, drawGateway()));
  app.get('/pages/payment-app', (_, reply) => send(reply, drawPaymentApp()));
  app.get<Named>('/web/notice/:name', ({ params }, reply) =>
    send(reply, drawNotice(Number(params.name), origin)),
  );
  app.get('/web/*', ({ url }, reply) => send(reply, drawShared(world, url.slice('/web/'.length))));
  app.get<{ Querystring: { link?: string } }>('/s', ({ query: { link = '/' } }, reply) => {
    const page = URL.canParse(link, origin) ? new URL(link, origin) : undefined;
    const isOwn = page?.origin === new URL(origin).origin;
    return isOwn ? reply.redirect(page.href) : send(reply);
  });

  app.get<Named>('/pictures/:name', ({ params }, reply) =>
    reply
      .header('cache-control', 'max-age=31536000, immutable')
      .type('image/svg+xml')
      .send(picture(params.name) ?? refuse(404)),
  );
  app.get<{ Params: { '*': string } }>('/tiles/*', ({ params }, reply) =>
    reply
      .header('cache-control', 'max-age=86400')
      .type('image/png')
      .send(tile(params['*']) ?? refuse(404)),
  );
  await app.register(files, { root: join(__dirname, 'files'), prefix: '/files/' });
  await app.register(files, { root: fonts, prefix: '/fonts/', decorateReply: false });

  if (metro) addMetro(app, metro);
  else if (existsSync(folder)) {
    await app.register(files, { root: folder, index: false, decorateReply: false });
  } else return;
  app.get('/', async (_, reply) => {
    // Writes the build values into the page, before the app's own script, and how busy a simulated
    // phone is.
    const globals = { __QUAREL_ENV__: values(), BUSY: Number(process.env.BUSY ?? 0) };
    const script = `<script>Object.assign(globalThis,${JSON.stringify(globals)})</script>`;
    const page = metro ? await metroPage(metro) : readFileSync(join(folder, 'index.html'), 'utf8');
    return send(reply, page.replace('<head>', `<head>${script}`));
  });
}
