import type { Multipart } from '@fastify/multipart';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Picture } from '../../src/records';
import { refuse } from '../core/answers';
import { signedIn } from '../core/call';
import type { World } from '../world/world';

type Kind = 'image' | 'video';
type Sent = { kind: Kind; picture: Picture };
type File = { data: Buffer; type: string };

/** Accepts uploads of photos and videos, keeps them in memory and serves them. */
export function addMedias(
  app: FastifyInstance,
  world: World,
  recordBody: (request: FastifyRequest, body: unknown) => void,
): void {
  const files = new Map<string, File>();

  const keep = (kind: Kind, file: File): Sent => {
    const id = world.newId();
    const name = `${id}.${kind === 'image' ? 'JPEG' : 'mp4'}`;
    files.set(name, file);
    const picture: Picture = { id, url: `${world.origin}/uploads/${name}` };
    world.uploads.set(id, picture);
    return { kind, picture };
  };

  /** Any number of files, each followed by its size in pixels. */
  const take = async (request: FastifyRequest): Promise<Sent[]> => {
    signedIn(world, request.headers.authorization);
    const sent: Sent[] = [];
    const parts: unknown[] = [];
    for await (const part of request.parts() as AsyncIterable<Multipart>) {
      if (part.type === 'field') {
        parts.push({ field: part.fieldname, value: part.value });
        const last = sent.at(-1);
        if (last && part.fieldname.endsWith('_sizes')) {
          Object.assign(last.picture, JSON.parse(String(part.value)));
        }
        continue;
      }
      const data = await part.toBuffer();
      const { fieldname: field, filename: name, mimetype: type } = part;
      parts.push({ field, name, type, size: data.length });
      const kind = /^(image|video)\//.exec(type)?.[1] as Kind | undefined;
      if (!kind || data.length === 0) refuse(400);
      else sent.push(keep(kind, { data, type }));
    }
    recordBody(request, parts);
    return sent.length > 0 ? sent : refuse(400);
  };
  const idsOf = (sent: Sent[], kind: Kind) =>
    sent.filter((each) => each.kind === kind).map(({ picture }) => ({ id: picture.id }));

  app.post('/v1/images', async (request, reply) => {
    const sent = await take(request);
    const result = sent.map(({ picture }) => ({ image_id: picture.id }));
    return reply.status(201).send({ data: { result } });
  });
  app.post('/v3/medias', async (request, reply) => {
    const sent = await take(request);
    return reply.status(201).send({ images: idsOf(sent, 'image'), videos: idsOf(sent, 'video') });
  });

  /** Resized copies are the same file, which the app has already made small. */
  app.get<{ Params: { name: string } }>('/uploads/:name', (request, reply) => {
    const file = files.get(request.params.name.replace(/_\d+(?=\.\w+$)/, ''));
    if (!file) return refuse(404);
    reply.type(file.type).header('accept-ranges', 'bytes');
    // Seeking in a video requests a byte range.
    const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
    const { length } = file.data;
    if (from === undefined || Number(from) >= length) return reply.send(file.data);
    const end = Math.min(Number(to || length), length - 1);
    return reply
      .status(206)
      .header('content-range', `bytes ${from}-${end}/${length}`)
      .send(file.data.subarray(Number(from), end + 1));
  });
}
