import { expect, it } from 'vitest';
import { banners } from '../configuration';
import { byId } from '../records';
import type { Product } from '../types';
import { seedWorld } from './seed';

const world = seedWorld('http://service', Date.now());
const { products, posts, rooms, orders, members, reviews } = world;

const isDouble = (texts: unknown[]) => new Set(texts).size < texts.length;
const litresOf = ({ options = [] }: Product) =>
  Number(options.find(({ unit }) => unit?.symbol === 'L')?.value ?? 0);
const kindOf = (url = '') => /(\w+)-\d+\.\w+$/.exec(url)?.[1];

// Whoever tries the app reads closely.
it.each([
  [
    'a post among the records has none, or one elsewhere',
    posts.filter((post) => (post.category.name === '활동기록') !== Boolean(post.activity_stats)),
  ],
  [
    'somebody says what was said below the same post',
    posts.filter(({ comments }) => isDouble(comments.map(({ content }) => content))),
  ],
  [
    'a well-kept thing is worn',
    products.filter(
      ({ title, grade }) => /좋아요|새것/.test(title) && grade?.name === '사용감 많음',
    ),
  ],
  [
    'a day pack holds a tent',
    products.filter((each) => /당일/.test(each.title) && litresOf(each) > 30),
  ],
  [
    'a photo in a review shows something else',
    reviews.filter(({ medias = [], orderNumber }) => {
      const sold = orders.find(({ order_number }) => order_number === orderNumber)?.products[0];
      return medias.some(({ image }) => kindOf(image.url) !== kindOf(sold?.image_url));
    }),
  ],
  [
    'a parcel goes to somebody else',
    orders.filter(({ delivery_address: home, buyerId }) => {
      const { mobile } = byId(members, buyerId).info;
      return home && home.phone_number !== `0${mobile}`;
    }),
  ],
])('nowhere %s', (_, faults) => {
  expect(faults.map(({ id }) => id)).toEqual([]);
});

it('ends no chat of a crew as another ends', () => {
  const ends = rooms.filter(({ crewChatId }) => crewChatId).map(({ messages }) => messages.at(-1));
  expect(isDouble(ends.map((last) => last?.message))).toBe(false);
});

it('advertises what can be bought', () => {
  const links = Object.values(banners(''))
    .flat()
    .map(({ weblink = '' }) => weblink);
  const ids = links.flatMap((link) => /activity=(\d+)/.exec(link)?.[1] ?? []);
  const isSold = (id: string) =>
    products.some(({ activity, status }) => activity?.id === Number(id) && status === 0);
  expect(ids.map(isSold)).toEqual([true, true]);
});
