import { expect, test } from 'vitest';
import { postAt } from './postAt';
import { sectionsOf } from './sections';

const visitor = { isOwner: false, isMember: false, posts: 5, pictures: 4, rooms: 1, members: 3 };
const member = { ...visitor, isMember: true };
const owner = { ...member, isOwner: true };
const none = { posts: 0, pictures: 0, rooms: 0 };

test.each([
  ['a visitor first reads who it is', visitor, 'introduction album rooms posts members'],
  ['a member first sees what is new', member, 'posts album members rooms introduction'],
  ['a new crew has only its own words', { ...member, ...none }, 'introduction'],
  ['its owner is asked for a post', { ...owner, ...none }, 'posts introduction'],
  ['rooms wait for the members', { ...member, members: 0 }, 'posts album members introduction'],
])('%s', (_, crew, expected) => {
  expect(sectionsOf(crew).join(' ')).toBe(expected);
});

test('a post is read from its middle on, until it lies a whole card higher', () => {
  const cards = [{ y: 0, height: 400 }, undefined, { y: 500, height: 300 }];
  const read = [100, 200, 599, 640, 700, 950].map((line) => postAt(cards, line));
  expect(read).toEqual([undefined, 0, 0, undefined, 2, undefined]);
});
