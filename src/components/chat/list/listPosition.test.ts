import { expect, it } from 'vitest';
import { type ChatEntry, chatRows } from './chatRows';
import { movePosition, positionIn } from './listPosition';

/** Rows by their keys, newest first; those with a "p" are pending. */
const rowsOf = (keys: string) =>
  chatRows(
    (keys.match(/\S+/g) ?? []).map((id) => {
      const message = { id, type: 'chat_message', created_at: '' };
      return (id.startsWith('p') ? { ...message, isSendingChat: true } : message) as ChatEntry;
    }),
  );

type Step = Parameters<typeof movePosition>[1];

const added = (keys: string, where = { isFar: false, hasNewer: false }): Step[] => [
  { type: 'added', rows: rowsOf(keys), ...where },
  { type: 'measured', rows: rowsOf(keys) },
];
const far = { isFar: true, hasNewer: false };
const jumped: Step = { type: 'jumped', target: '1' };

/** How the list scrolls from the first rows on. */
function scrolls(keys: string, ...steps: (Step | Step[])[]) {
  let position = positionIn(rowsOf(keys));
  return steps.flat().flatMap((step) => {
    const [next, scroll] = movePosition(position, step);
    position = next;
    return scroll ? [scroll.join(' ')] : [];
  });
}

it.each<[string, string[], string[]]>([
  ['a new message near the end', scrolls('2 1', added('3 2 1')), ['toNewest']],
  [
    'the next ones, before the list has reported that it is there',
    scrolls('2 1', added('3 2 1'), added('4 3 2 1', far)),
    ['toNewest', 'toNewest'],
  ],
  [
    'the next ones, if the user has scrolled away since',
    scrolls('2 1', added('3 2 1'), { type: 'arrived' }, added('4 3 2 1', far)),
    ['toNewest'],
  ],
  ['a new message while older ones are read', scrolls('2 1', added('3 2 1', far)), []],
  [
    'a new message while newer ones are not loaded',
    scrolls('2 1', added('3 2 1', { isFar: false, hasNewer: true })),
    [],
  ],
  [
    'an own message while newer ones are not loaded',
    scrolls('2 1', added('p1 2 1', { isFar: false, hasNewer: true })),
    ['toNewest'],
  ],
  [
    'the next page of newer messages, with an own one that was pending below a failed one',
    scrolls('p2 p1 2 1', added('p1 4 3 2 1', { isFar: false, hasNewer: true })),
    [],
  ],
  ['an own photo that is being sent', scrolls('2 1', added('p1 2 1')), ['toNewest']],
  ['a message above a pending photo', scrolls('p1 2 1', added('p1 3 2 1')), ['toRowAtTop 3']],
  [
    'the next one, although the photo makes the end look far away',
    scrolls('p1 2 1', added('p1 3 2 1'), added('p1 4 3 2 1', far)),
    ['toRowAtTop 3', 'toRowAtTop 4'],
  ],
  [
    'the next one, if the user has scrolled away',
    scrolls('p1 2 1', added('p1 3 2 1'), { type: 'dragged' }, added('p1 4 3 2 1', far)),
    ['toRowAtTop 3'],
  ],
  ['the first messages, which the user may already scroll', scrolls('', added('2 1')), []],
  ['the first messages below pending ones', scrolls('p1', added('3 2 1')), ['toNewest']],
  ['the first message of a chat, once it is sent', scrolls('p1', added('1')), []],
  ['an own message, once', scrolls('2 1', added('p3 2 1'), added('3 2 1')), ['toNewest']],
  [
    'a message that arrives together with the delivery of an own one',
    scrolls('p2 1', added('3 2 1')),
    ['toNewest'],
  ],
  [
    'an own text that is sent below one that arrived, with a photo still pending',
    scrolls('p2 p1 0', added('p2 p1 3 0'), added('p2 1 3 0')),
    ['toRowAtTop 3'],
  ],
])('scrolls to new messages only if the user was near the end: %s', (_, done, expected) => {
  expect(done).toEqual(expected);
});

it('keeps the target of a jump in place until the rows around it are measured', () => {
  const moved: Step = { type: 'scrolled', middle: '2' };
  const loaded: Step = { type: 'loaded', rows: rowsOf('3 2 1') };
  expect(scrolls('3 2', jumped, loaded, moved, added('4 3 2 1'))).toEqual(Array(4).fill('toRow 1'));
  for (const end of [{ type: 'settled', target: '1' }, { type: 'dragged' }] as const)
    expect(scrolls('3 2 1', jumped, end, moved, loaded)).toEqual(['toRow 1']);
  // The end of an earlier jump doesn't concern this one.
  expect(scrolls('3 2 1', jumped, { type: 'settled', target: '2' }, moved)).toHaveLength(2);
});
