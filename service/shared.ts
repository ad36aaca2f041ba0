import type { Picture } from '../src/records';
import { page, safe } from './pages';
import { APP_SCHEME } from './world/configuration';
import type { Post } from './world/types';
import type { World } from './world/world';

type Shared = { title: string; text?: string; picture?: Picture };

/**
 * The web page of a shared link: title, picture and a button that opens the app. Browsers are
 * redirected to the app at once.
 */
export function drawShared(world: World, path: string): string {
  const { title, text = '', picture } = findShared(world, path) ?? { title: '쿠아렐' };
  const link = safe(`${APP_SCHEME}${path}`);
  return page(
    title,
    `<script>
  if (window.parent === window && !window.ReactNativeWebView) {
    location.replace('/?link=' + encodeURIComponent(location.href));
  }
</script>
${picture ? `<img src="${safe(picture.url)}" alt="" style="width: 100%">` : ''}
<p style="white-space: pre-line">${safe(text)}</p>
<a href="${link}">앱에서 보기</a>`,
    picture?.url,
  );
}

function findShared(world: World, path: string): Shared | undefined {
  const [, kind, first, inner, second] = /^(\w+)\/(\d+)(?:\/(\w+)\/(\d+))?/.exec(path) ?? [];
  const id = Number(first);
  const named = <Each extends { id: number }>(list: Each[]) => list.find((each) => each.id === id);
  if (kind === 'goods') {
    const product = named(world.products);
    return product && { title: product.title, text: product.content, picture: product.images[0] };
  }
  if (kind === 'feed') return ofPost(named(world.posts));
  if (kind === 'crew' && inner === 'feed') {
    const isIt = (post: Post) => post.crewId === id && post.crew_board_id === Number(second);
    return ofPost(world.posts.find(isIt));
  }
  if (kind === 'crew') {
    const crew = named(world.crews);
    return crew && { title: crew.title, text: crew.description, picture: crew.images[0] };
  }
  if (kind === 'profile') {
    const { nickname, image } = named(world.members)?.info ?? {};
    return nickname ? { title: nickname, picture: image } : undefined;
  }
}

/** Leaves out everything that only members of a crew can read. */
const ofPost = (post?: Post): Shared | undefined =>
  post && !post.is_private
    ? {
        title: post.title || post.category.name,
        text: post.content,
        picture: post.medias[0]?.image,
      }
    : undefined;
