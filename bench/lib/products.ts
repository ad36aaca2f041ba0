import type { Service } from '../../service/testing';
import type { CursorPage, ProductData } from '../../src/records';

/**
 * A page of `count` products: those of the service at this path, repeated with other ids and
 * pictures.
 */
export async function manyProducts(
  { app, signIn }: Service,
  path: string,
  count: number,
): Promise<CursorPage<ProductData>> {
  const headers = { authorization: `Bearer ${signIn().access}` };
  const answer = await app.inject({ url: `${path}?page_size=50`, headers });
  const { results } = answer.json<CursorPage<ProductData>>();
  const rounds = Array.from({ length: Math.ceil(count / results.length) }, (_, round) =>
    results.map((product) => ({
      ...product,
      id: product.id + round * 1_000_000,
      image: product.image && {
        ...product.image,
        url: product.image.url.replace(/-(\d+)/, `-$1${round}`),
      },
    })),
  );
  return { results: rounds.flat().slice(0, count), total_count: count };
}
