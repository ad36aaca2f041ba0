/*
 * Checks the comment thread by sending events through `threadReducer` and comparing the rows that
 * `threadRows` draws from the result. The reducer returns new threads and leaves the old ones as
 * they are, so the tests can share the starting states `loaded` and `pinned`. Most expectations
 * are lists of row texts, which check order, duplicates and the button's count at once.
 */
import { expect, it } from 'vitest';
import type { Comment } from '@/records';
import { emptyThread, type Thread, type ThreadEvent, threadReducer, threadRows } from './thread';

/**
 * Both ends are included: `comments(100, 129)` gives 30 records.
 */
const comments = (from: number, to: number, fields: Partial<Comment> = {}): Comment[] =>
  Array.from({ length: to - from + 1 }, (_, index) => ({ id: from + index, ...fields }));

const after = (thread: Thread, ...events: ThreadEvent[]) => events.reduce(threadReducer, thread);

/** Comments as "1", replies as "- 2", and the text of the button below them. */
const drawn = (thread: Thread) =>
  threadRows(thread).map((row) => {
    if (row.kind === 'fold') return row.text;
    return row.kind === 'reply' ? `- ${row.comment.id}` : row.id;
  });

/**
 * Comment 1 says that it has 45 replies but none are loaded yet; comment 2 has none and so gets no
 * button.
 */
const loaded = after(emptyThread, {
  type: 'page',
  isFirst: true,
  comments: [{ id: 1, reply_count: 45 }, { id: 2 }],
});
/**
 * Replies start at id 100 by convention, so a page from 100 is the first and replaces the loaded
 * replies, while others are appended. An empty `next` marks the last page.
 */
const page = (from: number, to: number, next: string, total_count = 45): ThreadEvent => ({
  type: 'replies',
  parentId: 1,
  isFirst: from === 100,
  page: { results: comments(from, to), next, total_count },
});
const reply = (id: number): ThreadEvent => ({ type: 'written', comment: { id }, parentId: 1 });
const fold: ThreadEvent = { type: 'folded', parentId: 1 };

/**
 * In threads built from `loaded`, comment 1 is the one with replies, so the first button is its
 * own.
 */
const foldOf = (thread: Thread) => threadRows(thread).find(({ kind }) => kind === 'fold');

it('loads replies page by page, then folds and unfolds them without a request', () => {
  expect(foldOf(loaded)).toMatchObject({ text: '답글 45개 보기', step: { loads: true, next: '' } });
  const first = after(loaded, page(100, 129, 'second'));
  // 30 of 45 replies are loaded, so the button offers the other 15 and carries the cursor for
  // them.
  expect(foldOf(first)).toMatchObject({
    text: '답글 15개 보기',
    step: { loads: true, next: 'second' },
  });
  const whole = after(first, page(130, 144, ''));
  expect(foldOf(whole)).toMatchObject({ text: '답글 숨기기', step: { loads: false } });
  const closed = after(whole, fold);
  expect(drawn(closed)).toEqual(['1', '답글 45개 보기', '2']);
  // A folded thread keeps its replies, so the button shows the full 45 again but needs no request.
  expect(foldOf(closed)).toMatchObject({ step: { loads: false } });
  expect(drawn(after(closed, fold))).toEqual(drawn(whole));
});

// Written replies wait in `early` until the last page has loaded, and the total of each page
// replaces the local count. In the second case, 46 minus one loaded and one early reply leaves 44.
// In the fourth, 2 - 1 - 1 = 0 turns the button to hiding although a cursor remains.
it.each<[string, ThreadEvent[], string[]]>([
  ['in a thread that was never opened', [reply(145)], ['- 145', '답글 46개 보기']],
  [
    'in a thread that is opened afterwards',
    [reply(145), page(100, 100, 'next', 46)],
    ['- 100', '- 145', '답글 44개 보기'],
  ],
  [
    'while further pages are missing, which contain it',
    [page(100, 100, 'next', 2), reply(145), page(101, 101, 'last', 3), page(145, 145, '', 3)],
    ['- 100', '- 101', '- 145', '답글 숨기기'],
  ],
  [
    'which is all that the next page contains',
    [page(100, 100, 'next', 1), reply(101)],
    ['- 100', '- 101', '답글 숨기기'],
  ],
  [
    'while pages overlap',
    [page(100, 101, 'next', 3), page(101, 102, '', 3)],
    ['- 100', '- 101', '- 102', '답글 숨기기'],
  ],
  [
    'after a page that already contains it',
    [page(100, 101, '', 2), reply(101)],
    ['- 100', '- 101', '답글 숨기기'],
  ],
  [
    'hidden when its thread is folded',
    [page(100, 100, '', 1), reply(101), fold],
    ['답글 2개 보기'],
  ],
])('a new reply is shown once and counted once: %s', (_, events, expected) => {
  // Comment 2 must stay last and unchanged, whatever happens to the replies of comment 1.
  expect(drawn(after(loaded, ...events))).toEqual(['1', ...expected, '2']);
});

it('deleting the only reply removes the button below', () => {
  const open = after(loaded, page(100, 100, '', 1));
  // The count falls from 1 to 0, and a comment with no replies gets no button row.
  expect(drawn(after(open, { type: 'removed', id: 100 }))).toEqual(['1', '2']);
});

it('removes all comments and replies of a blocked user', () => {
  const blocked: ThreadEvent = { type: 'blocked', userId: 7 };
  const writer = { id: 7, nickname: '' };
  const talk = after(
    loaded,
    page(100, 101, '', 2),
    { type: 'written', comment: { id: 102, writer }, parentId: 1 },
    { type: 'written', comment: { id: 3, writer } },
  );
  // Comment 3 goes from the top of the list and reply 102 from the thread of comment 1, whose
  // count falls from 3 to 2 while it stays open.
  expect(drawn(after(talk, blocked))).toEqual(['1', '- 100', '- 101', '답글 숨기기', '2']);
});

it('updates the name of the signed-in user in all their comments', () => {
  const writer = { id: 7, nickname: 'old' };
  const talk = after(
    loaded,
    { type: 'written', comment: { id: 102, writer }, parentId: 1 },
    { type: 'written', comment: { id: 3, writer } },
    { type: 'renamed', member: { id: 7, nickname: 'new' } },
  );
  const writers = threadRows(talk).flatMap((row) => ('comment' in row ? [row.comment.writer] : []));
  // The rows are 3, 1, 102 and 2; the button has no comment and is skipped. Comments without a
  // writer must stay without one.
  expect(writers.map((one) => one?.nickname)).toEqual(['new', undefined, 'new', undefined]);
});

const firstPage: ThreadEvent = { type: 'page', isFirst: true, comments: comments(1, 3) };
/**
 * The requested comment arrives before the first page, which contains it too. Comment 4 is written
 * last and goes below the pinned one, not above it.
 */
const pinned = after(
  emptyThread,
  { type: 'pinned', comment: { id: 3, reply_count: 1 }, reply: { id: 9 } },
  firstPage,
  { type: 'written', comment: { id: 4 } },
);

it('keeps the requested comment on top, without a duplicate, until it is removed', () => {
  expect(drawn(pinned)).toEqual(['3', '- 9', '답글 1개 보기', '4', '1', '2']);
  // The reply that the page was opened for is highlighted like its comment, and it shows although
  // the thread is folded.
  expect(threadRows(pinned)[1]).toMatchObject({ comment: { isNewComment: true } });
  expect(drawn(after(pinned, { type: 'removed', id: 3 }))).toEqual(['4', '1', '2']);
});

// Comment 4 is missing from these responses, so it disappears in each case. Comment 3 now has 2
// replies: if the response holds it, the button says 2, otherwise the old entry stays with 1.
// `isLast` shows that no later page can contain it, and a pull drops both the pin and early reply
// 9.
it.each<[string, Partial<ThreadEvent>, string[]]>([
  ['stays on top', {}, ['3', '- 9', '답글 2개 보기', '1', '2']],
  [
    'stays on top if it is on a later page',
    { comments: comments(1, 2) },
    ['3', '- 9', '답글 1개 보기', '1', '2'],
  ],
  ['disappears if it was deleted', { comments: comments(1, 2), isLast: true }, ['1', '2']],
  ['moves to its own place on a pull', { isPulled: true }, ['1', '2', '3', '답글 2개 보기']],
])('when the list reloads, the requested comment %s', (_, reload, expected) => {
  const current = [...comments(1, 2), { id: 3, reply_count: 2 }];
  const event = { ...firstPage, comments: current, ...reload } as ThreadEvent;
  expect(drawn(after(pinned, event))).toEqual(expected);
});

it('moves a requested comment to the top if the list already contains it', () => {
  const again = after(loaded, { type: 'pinned', comment: { id: 2 } });
  expect(drawn(again)).toEqual(['2', '1', '답글 45개 보기']);
  // Pinning marks the list as not loaded, so this page counts as the first one. Its record of
  // comment 1 has no reply count, hence the missing button.
  expect(drawn(after(again, firstPage))).toEqual(['2', '1', '3']);
});

it('a comment written before the first page has loaded stays', () => {
  const early = after(emptyThread, { type: 'written', comment: { id: 4 } });
  const pinned = after(early, { type: 'pinned', comment: { id: 1 } });
  expect(drawn(pinned)).toEqual(['1', '4']);
  // The first page keeps entries that are still highlighted and puts its own comments below them.
  expect(drawn(after(early, { type: 'page', isFirst: true, comments: comments(1, 2) }))).toEqual([
    '4',
    '1',
    '2',
  ]);
});

it('a pull to refresh replaces written comments by the loaded records', () => {
  const refreshed: ThreadEvent = {
    type: 'page',
    isFirst: true,
    comments: [{ id: 4, like_count: 3 }, { id: 1 }],
  };
  // Their highlights haven't faded yet.
  const written = [3, 4].map((id): ThreadEvent => ({ type: 'written', comment: { id } }));
  // The list has already loaded, so its entries are replaced: comment 3 is not in the response and
  // goes, even though it is still highlighted.
  const thread = after(loaded, ...written, refreshed);
  expect(drawn(thread)).toEqual(['4', '1']);
  expect(threadRows(thread)[0]).toMatchObject({ comment: { like_count: 3 } });
});

it('a like changes only its own row, and the count never drops below 0', () => {
  const comments = [{ id: 1 }, { id: 2, is_like: true }];
  const thread = after(emptyThread, { type: 'page', isFirst: true, comments });
  const unliked = after(thread, { type: 'liked', id: 2, isLiked: false });
  // Comment 2 has no `like_count`, so taking the like back starts from a missing number and must
  // give 0, not -1.
  expect(threadRows(unliked).at(-1)).toMatchObject({ comment: { like_count: 0, is_like: false } });
  // `toBe` compares identity: the untouched entry must stay the same object, because the cached
  // rows are looked up by it.
  expect(threadRows(unliked)[0]).toBe(threadRows(thread)[0]);
});
