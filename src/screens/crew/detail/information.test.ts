/*
 * Pins down two pure functions of the information tab: the order of its sections for each kind of
 * user, and the choice of the current post from card positions.
 */
import { expect, test } from 'vitest';
import { postAt } from './postAt';
import { sectionsOf } from './sections';

/**
 * Each fixture builds on the one before, so the cases differ only in role or content.
 */
const visitor = { isOwner: false, isMember: false, posts: 5, pictures: 4, rooms: 1, members: 3 };
const member = { ...visitor, isMember: true };
const owner = { ...member, isOwner: true };
const none = { posts: 0, pictures: 0, rooms: 0 };

test.each([
  ['a visitor sees the introduction first', visitor, 'introduction album rooms posts members'],
  ['a member sees the posts first', member, 'posts album members rooms introduction'],
  ['a crew without content shows only its introduction', { ...member, ...none }, 'introduction'],
  ['its owner also sees the empty posts section', { ...owner, ...none }, 'posts introduction'],
  [
    'chat rooms stay hidden until the members have loaded',
    { ...member, members: 0 },
    'posts album members introduction',
  ],
])('%s', (_, crew, expected) => {
  expect(sectionsOf(crew).join(' ')).toBe(expected);
});

test('the current post is the one whose middle was scrolled past last', () => {
  // The hole is a card without a layout yet. The others count from 200 up to 600 and from 650 up
  // to 950, upper ends excluded, so 640 falls between them.
  const cards = [{ y: 0, height: 400 }, undefined, { y: 500, height: 300 }];
  const read = [100, 200, 599, 640, 700, 950].map((line) => postAt(cards, line));
  expect(read).toEqual([undefined, 0, 0, undefined, 2, undefined]);
});
