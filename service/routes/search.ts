/*
 * Answers searches by handing the call to the finders of the product, crew, board and people
 * routes and paging what they return. The search over everything runs all four on one call, so the
 * same query reaches each of them. The suggested keywords are fixed lists, and clicks on them get
 * an empty answer without being stored.
 */
import type { Routes } from '../core/call';
import { matchesKeyword } from '../core/text';
import { findPosts } from './boards';
import { findCrews } from './crews';
import { findPeople } from './people';
import { findProducts, sorted } from './products';

const popular = '텐트 등산화 자전거 러닝화 침낭 서프보드 랜턴 배낭 낚싯대 스노보드'.split(' ');

const recommended = [
  '백패킹 텐트',
  '트레일 러닝화',
  '구스다운 침낭',
  '소프트탑 보드',
  '입문용 로드',
  '당일 배낭',
];

export const search: Routes = {
  'GET /v3/searches/all': (call) => {
    const { views, page } = call;
    return {
      products: page(findProducts(call), views.productRow).results,
      crews: page(findCrews(call), views.crewRow).results,
      boards: page(findPosts(call), views.post).results,
      users: page(findPeople(call, call.world.members), views.foundPerson).results,
    };
  },
  'GET /v3/searches/products': (call) => call.page(findProducts(call), call.views.productRow),
  'GET /v3/searches/crews': (call) => call.page(findCrews(call), call.views.crewRow),
  'GET /v3/searches/boards': (call) => call.page(findPosts(call), call.views.post),
  'GET /v3/searches/users': (call) =>
    call.page(findPeople(call, call.world.members), call.views.foundPerson),

  /** Suggests titles without their brand. */
  'GET /v3/searches/autocomplete': ({ world, query }) => {
    const { keyword = '', page_size } = query;
    // Takes the second and third word: "A B C D" gives "B C". The set below then merges products
    // that share a name.
    const names = world.products.map(({ title }) => title.split(' ').slice(1, 3).join(' '));
    const found = [...new Set(names)].filter((name) => matchesKeyword(name, keyword));
    // A page size that is missing, zero or not a number falls back to 10.
    return { results: found.slice(0, Number(page_size) || 10) };
  },
  'GET /searches/top-keywords': () => ({ results: popular.map((term) => ({ term })) }),
  'GET /v3/searches/quarel-recommended-keywords': () => ({
    results: recommended.map((keyword, index) => ({ id: index + 1, keyword })),
  }),
  'GET /searches/top-crews': (call) => {
    // The largest crews come first.
    const found = findCrews(call).sort((one, other) => other.members.size - one.members.size);
    return call.page(found, call.views.crewRow);
  },
  'GET /v3/searches/popular-unused-products': (call) => {
    // Narrows the usual product search to new goods on sale; sorted may reorder the result, since
    // filter has made a new array.
    const unused = findProducts(call).filter(
      ({ grade, status }) => status === 0 && grade?.name === '새상품',
    );
    return call.page(sorted(unused, 'popular'), call.views.productRow);
  },

  'POST /searches/click': () => ({}),
  'POST /v3/searches/top-keywords/click': () => ({}),
  'POST /v3/searches/quarel-recommended-keywords/:keywordId/click': () => ({}),
};
