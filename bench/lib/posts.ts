/*
 * Asks the service once for its posts and copies them in memory until there are 600, each round of
 * copies with its own ids.
 */
import type { Service } from '../../service/testing';
import type { CursorPage, FeedData } from '../../src/records';

const COUNT = 600;

/** A page of 600 posts: those of the service, repeated with other ids and pictures. */
export async function manyPosts({ app, signIn }: Service): Promise<CursorPage<FeedData>> {
  const headers = { authorization: `Bearer ${signIn().access}` };
  const answer = await app.inject({ url: '/v3/boards?page_size=100', headers });
  const { results } = answer.json<CursorPage<FeedData>>();
  const page = JSON.stringify(results);
  // Appends the round to each picture number, so that -12 becomes -120, then -121. In the
  // replacement, $10 still means group 1 followed by a 0, as the pattern has only one group.
  const rounds = Array.from({ length: Math.ceil(COUNT / results.length) }, (_, round) =>
    (JSON.parse(page.replace(/(\/pictures\/\w+-\d+)/g, `$1${round}`)) as FeedData[]).map(
      (post) => ({ ...post, type: 1, id: post.id + round * 1_000_000 }),
    ),
  );
  return { results: rounds.flat().slice(0, COUNT), total_count: COUNT };
}
