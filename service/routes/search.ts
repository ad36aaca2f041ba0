import type { Call, Routes } from '../core/call';
import type { World } from '../world/world';
import { findProducts } from './products';

const keywords = [
  '텐트',
  '등산화',
  '로드 자전거',
  '러닝화',
  '침낭',
  '서프보드',
  '랜턴',
  '배낭',
  '낚싯대',
  '스노보드',
];

export function search(world: World): Routes {
  const words = ({ query }: Call) => query.keyword ?? '';
  const products = (call: Call) => findProducts(world, call.me, call.query, words(call));
  const crews = (call: Call) => world.crews.filter(({ title }) => title?.includes(words(call)));
  const posts = (call: Call) =>
    world.posts
      .filter(({ content, is_private }) => !is_private && content?.includes(words(call)))
      .reverse();
  const users = (call: Call) =>
    world.members
      .filter(({ info }) => info.nickname.includes(words(call)))
      .map((member) => world.showUser(call.me, member));

  return {
    'GET /v3/searches/all': (call) => {
      const { me } = call;
      return {
        products: call.page(products(call), (each) => world.showProduct(each, me)).results,
        crews: call.page(crews(call), (each) => world.showCrew(each, me)).results,
        boards: call.page(posts(call), (each) => world.showPost(each, me)).results,
        users: call.page(users(call)).results,
      };
    },
    'GET /v3/searches/products': (call) =>
      call.page(products(call), (each) => world.showProduct(each, call.me)),
    'GET /v3/searches/crews': (call) =>
      call.page(crews(call), (each) => world.showCrew(each, call.me)),
    'GET /v3/searches/boards': (call) =>
      call.page(posts(call), (each) => world.showPost(each, call.me)),
    'GET /v3/searches/users': (call) => call.page(users(call)),
    'GET /v3/searches/autocomplete': (call) => ({
      results: [
        ...new Set(
          world.products.map(({ title }) => title?.split(' ').slice(1, 3).join(' ') ?? ''),
        ),
      ]
        .filter((text) => text.includes(words(call)))
        .slice(0, 10),
    }),
    'GET /searches/top-keywords': () => ({ results: keywords.map((term) => ({ term })) }),
    'GET /searches/top-crews': (call) =>
      call.page(
        [...world.crews].sort((one, other) => other.members.size - one.members.size),
        (each) => world.showCrew(each, call.me),
      ),
    'GET /v3/searches/quarel-recommended-keywords': () => ({
      results: keywords.slice(0, 6).map((keyword, index) => ({ id: index + 1, keyword })),
    }),
    'GET /v3/searches/popular-unused-products': (call) =>
      call.page(
        world.products.filter(({ grade }) => grade?.id === 1),
        (each) => world.showProduct(each, call.me),
      ),
    'POST /searches/click': () => ({}),
    'POST /v3/searches/top-keywords/click': () => ({}),
    'POST /v3/searches/quarel-recommended-keywords/:keywordId/click': () => ({}),
  };
}
