/*
 * Stores uploaded files in a map by name and registers each under a new id in world.uploads, where
 * other routes can find it. Both upload routes need a signed-in member and share keepAll; they
 * differ in the shape of the answer. The download route asks for no sign-in.
 */
import type { MultipartFile } from '@fastify/multipart';
import type { FastifyInstance } from 'fastify';
import { refuse } from '../core/answers';
import type { Member, Uploaded } from '../world/types';
import type { World } from '../world/world';

export type StoredFile = { data: Buffer; type: string };

/** Takes photos and videos, keeps them in memory and gives them out again. */
export function addUploads(
  app: FastifyInstance,
  world: World,
  signedIn: (authorization?: string) => Member,
) {
  const files = new Map<string, StoredFile>();

  const keep = async (part: MultipartFile): Promise<Uploaded> => {
    const data = await part.toBuffer();
    // The part before the slash of the media type becomes the kind. Other types, like empty files,
    // are refused with 400.
    const kind = /^(image|video)\//.exec(part.mimetype)?.[1] as Uploaded['kind'] | undefined;
    if (data.length === 0 || !kind) return refuse(400);
    const id = world.newId();
    const name = `${id}.${kind === 'image' ? 'JPEG' : 'mp4'}`;
    files.set(name, { data, type: part.mimetype });
    const uploaded = { id, kind, url: `${world.origin}/uploads/${name}` };
    world.uploads.set(id, uploaded);
    return uploaded;
  };
  const keepAll = async (parts: AsyncIterable<MultipartFile>) => {
    const kept: Uploaded[] = [];
    // Parts come from one request stream, so they are read one after another, which also keeps the
    // ids in the order sent.
    for await (const part of parts) kept.push(await keep(part));
    return kept.length > 0 ? kept : refuse(400);
  };

  app.post('/v1/images', async (request, reply) => {
    signedIn(request.headers.authorization);
    const kept = await keepAll(request.files());
    reply.status(201);
    return { data: { result: kept.map(({ id }) => ({ image_id: id })) } };
  });
  app.post('/v3/medias', async (request, reply) => {
    signedIn(request.headers.authorization);
    const kept = await keepAll(request.files());
    const ids = (kind: Uploaded['kind']) =>
      kept.filter((each) => each.kind === kind).map(({ id }) => ({ id }));
    reply.status(201);
    return { images: ids('image'), videos: ids('video') };
  });
  /** A smaller copy is the same file here: it was made small before it was sent. */
  app.get<{ Params: { name: string } }>('/uploads/:name', (request, reply) => {
    // Removes the size from the name: "7_300.JPEG" leads to the stored "7.JPEG".
    const file = files.get(request.params.name.replace(/_\d+(?=\.\w+$)/, '')) ?? refuse(404);
    return reply.type(file.type).send(file.data);
  });
}
