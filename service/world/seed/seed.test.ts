/*
 * Checks the made-up data for things that would look wrong in the app. One world is seeded while
 * the file loads, because the table of cases filters its lists before a test runs. The tests only
 * read that world, so their order doesn't matter.
 */
import { expect, it } from 'vitest';
import { banners } from '../configuration';
import { byId } from '../records';
import type { Product } from '../types';
import { seedWorld } from './seed';

const world = seedWorld('http://service', Date.now());
const { products, posts, rooms, orders, members, reviews } = world;

/**
 * A set drops repeated values, so it is smaller than the list as soon as two are equal. Two
 * missing values count as equal too.
 */
const isDouble = (texts: unknown[]) => new Set(texts).size < texts.length;
/**
 * A product without an option in litres counts as 0 and can't break the limit.
 */
const litresOf = ({ options = [] }: Product) =>
  Number(options.find(({ unit }) => unit?.symbol === 'L')?.value ?? 0);
/**
 * Takes the word before the final number of a file name: `tent-120.jpg` gives `tent`. Other
 * addresses give undefined.
 */
const kindOf = (url = '') => /(\w+)-\d+\.\w+$/.exec(url)?.[1];

// Contradictions would distract people who try the app.
it.each([
  [
    'does the category of a post contradict its activity record',
    posts.filter((post) => (post.category.name === '활동기록') !== Boolean(post.activity_stats)),
  ],
  [
    'do two comments on a post have the same text',
    posts.filter(({ comments }) => isDouble(comments.map(({ content }) => content))),
  ],
  [
    'is a product described as well kept graded "worn"',
    products.filter(
      ({ title, grade }) => /좋아요|새것/.test(title) && grade?.name === '사용감 많음',
    ),
  ],
  [
    'does a day pack hold more than 30 litres',
    products.filter((each) => /당일/.test(each.title) && litresOf(each) > 30),
  ],
  [
    'does a photo in a review show another kind of product',
    reviews.filter(({ medias = [], orderNumber }) => {
      const sold = orders.find(({ order_number }) => order_number === orderNumber)?.products[0];
      return medias.some(({ image }) => kindOf(image.url) !== kindOf(sold?.image_url));
    }),
  ],
  [
    "does a parcel have an address other than the buyer's",
    orders.filter(({ delivery_address: home, buyerId }) => {
      const { mobile } = byId(members, buyerId).info;
      return home && home.phone_number !== `0${mobile}`;
    }),
  ],
])('in the made-up world, never %s', (_, faults) => {
  // Comparing ids instead of counts makes a failure name the records at fault.
  expect(faults.map(({ id }) => id)).toEqual([]);
});

it('the chats of crews end with different messages', () => {
  const ends = rooms.filter(({ crewChatId }) => crewChatId).map(({ messages }) => messages.at(-1));
  expect(isDouble(ends.map((last) => last?.message))).toBe(false);
});

it('banners lead to activities with products on sale', () => {
  const links = Object.values(banners(''))
    .flat()
    .map(({ weblink = '' }) => weblink);
  // Links without an activity drop out here, so the expectation below also fixes the number of
  // activity links at two.
  const ids = links.flatMap((link) => /activity=(\d+)/.exec(link)?.[1] ?? []);
  const isSold = (id: string) =>
    products.some(({ activity, status }) => activity?.id === Number(id) && status === 0);
  expect(ids.map(isSold)).toEqual([true, true]);
});
