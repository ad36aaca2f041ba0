import { getComma } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { Comment, UserSummary } from '@/records';
import { counted, mergeById, removeById, sameId, withLike } from '@/stores/merge';

/**
 * `isNewComment` highlights a comment for a moment: one just written, or the one that the page was
 * opened for.
 */
export type ShownComment = Comment & { isNewComment?: boolean };

type Entry = {
  comment: ShownComment;
  /** The loaded replies, oldest first. */
  replies: readonly ShownComment[];
  /**
   * Replies shown before their page has loaded: written here, or the one that the page was opened
   * for.
   */
  early: readonly ShownComment[];
  /** Cursor for the next page of replies; empty if there is none. */
  next: string;
  isOpen: boolean;
};

export type Thread = {
  entries: readonly Entry[];
  /** The comment that the page was opened for, first in the list until the user refreshes it. */
  pinnedId?: number;
  isLoaded: boolean;
};

export type ThreadEvent =
  | {
      type: 'page';
      comments: readonly Comment[];
      isFirst: boolean;
      isLast?: boolean;
      /** The user has pulled to refresh. */
      isPulled?: boolean;
    }
  | { type: 'pinned'; comment: Comment; reply?: Comment }
  | { type: 'written'; comment: Comment; parentId?: number }
  | { type: 'replies'; parentId: number; page: Page; isFirst: boolean }
  | { type: 'folded'; parentId: number }
  | { type: 'liked'; id: number; isLiked: boolean }
  | { type: 'removed'; id: number }
  /** Removes everything written by a blocked user. */
  | { type: 'blocked'; userId: number }
  /** The signed-in user has changed their nickname or picture. */
  | { type: 'renamed'; member: UserSummary }
  | { type: 'highlightEnded'; id: number };

type Page = { results?: readonly Comment[]; next?: string; total_count?: number };

export const emptyThread: Thread = { entries: [], isLoaded: false };

const entryOf = (comment: ShownComment, early: readonly ShownComment[] = []): Entry => ({
  comment,
  early,
  replies: [],
  next: '',
  isOpen: false,
});

const idsOf = (comments: readonly Comment[]) => new Set(comments.map(({ id }) => id));

/** Pages can overlap if comments were written between the requests. */
function appendNew<Item extends Comment>(held: readonly Item[], more: readonly Item[]): Item[] {
  const known = idsOf(held);
  return [...held, ...more.filter(({ id }) => !known.has(id))];
}

/** Moves early replies to the end of an open thread once all its pages have loaded. */
function withEarlyReplies(entry: Entry): Entry {
  const loaded = idsOf(entry.replies);
  const early = entry.early.filter(({ id }) => !loaded.has(id));
  return entry.isOpen && !entry.next
    ? { ...entry, replies: [...entry.replies, ...early], early: [] }
    : { ...entry, early };
}

const replyCount = ({ comment }: Entry) => comment.reply_count ?? 0;

const withCount = (entry: Entry, reply_count: number): Entry => ({
  ...entry,
  comment: { ...entry.comment, reply_count },
});

function change(thread: Thread, id: number, edit: (entry: Entry) => Entry): Thread {
  const entries = thread.entries.map((entry) =>
    sameId(entry.comment.id, id) ? edit(entry) : entry,
  );
  return { ...thread, entries };
}

/** Changes the comment or reply with that id. */
function changeOne(thread: Thread, id: number, edit: (one: ShownComment) => ShownComment): Thread {
  const inList = (list: readonly ShownComment[]) => {
    const one = list.find((each) => sameId(each.id, id));
    return one ? mergeById(list, edit(one)) : list;
  };
  const entries = thread.entries.map((entry) => {
    if (sameId(entry.comment.id, id)) return { ...entry, comment: edit(entry.comment) };
    const [replies, early] = [inList(entry.replies), inList(entry.early)];
    const isSame = replies === entry.replies && early === entry.early;
    return isSame ? entry : { ...entry, replies, early };
  });
  return { ...thread, entries };
}

function withPage(
  thread: Thread,
  { comments, isFirst, isLast, isPulled }: Extract<ThreadEvent, { type: 'page' }>,
): Thread {
  const { entries, pinnedId, isLoaded } = thread;
  const isPinned = ({ comment }: Entry) => sameId(comment.id, pinnedId);
  // Unless the user has pulled to refresh, open replies stay open.
  const newEntry = (comment: Comment) => {
    const last = entries.find((entry) => sameId(entry.comment.id, comment.id));
    if (!last || isPulled) return entryOf(comment);
    const isSame = replyCount(last) === comment.reply_count;
    return isSame ? { ...last, comment } : entryOf(comment, last.early);
  };
  if (isFirst && isLoaded) {
    // Comments written here are in the response if they still exist.
    const loaded = comments.map(newEntry);
    // The requested comment may be on a later page.
    const pinned = loaded.find(isPinned) ?? (isLast ? undefined : entries.find(isPinned));
    if (!pinned || isPulled) return { entries: loaded, isLoaded };
    return { ...thread, entries: [pinned, ...loaded.filter((entry) => !isPinned(entry))] };
  }
  const held = isFirst
    ? entries.filter((entry) => isPinned(entry) || entry.comment.isNewComment)
    : entries;
  const known = idsOf(held.map(({ comment }) => comment));
  const more = comments.filter(({ id }) => !known.has(id)).map(newEntry);
  return { entries: [...held, ...more], pinnedId, isLoaded: true };
}

function withWritten(thread: Thread, comment: Comment, parentId?: number): Thread {
  if (hasComment(thread, comment.id)) return thread;
  const written = { ...comment, isNewComment: true };
  if (parentId === undefined) {
    const place = thread.pinnedId === undefined ? 0 : 1;
    const { entries } = thread;
    return {
      ...thread,
      entries: [...entries.slice(0, place), entryOf(written), ...entries.slice(place)],
    };
  }
  return change(thread, parentId, (entry) =>
    withEarlyReplies(
      withCount({ ...entry, early: [...entry.early, written] }, replyCount(entry) + 1),
    ),
  );
}

function withReplies(entry: Entry, { results = [], next, total_count }: Page, isFirst: boolean) {
  const replies = isFirst ? results : appendNew(entry.replies, results);
  const loaded = { ...entry, replies, next: next ?? '', isOpen: true };
  return withEarlyReplies(withCount(loaded, total_count ?? 0));
}

function withoutComment(thread: Thread, id: number): Thread {
  const entries = thread.entries.filter(({ comment }) => !sameId(comment.id, id));
  if (entries.length < thread.entries.length) {
    const pinnedId = sameId(thread.pinnedId, id) ? undefined : thread.pinnedId;
    return { ...thread, entries, pinnedId };
  }
  const parent = parentOf(thread, id);
  if (!parent) return thread;
  return change(thread, parent.comment.id, (entry) => {
    const count = counted(replyCount(entry), -1);
    const replies = removeById(entry.replies, id);
    const early = removeById(entry.early, id);
    return withCount({ ...entry, replies, early, isOpen: entry.isOpen && count > 0 }, count);
  });
}

const idsBy = ({ entries }: Thread, userId: number): number[] =>
  entries
    .flatMap(({ comment, replies, early }) => [comment, ...replies, ...early])
    .filter(({ writer }) => sameId(writer?.id, userId))
    .map(({ id }) => id);

const parentOf = ({ entries }: Thread, replyId: number): Entry | undefined =>
  entries.find(({ replies, early }) =>
    [...replies, ...early].some(({ id }) => sameId(id, replyId)),
  );

/** The number of replies that are deleted together with a comment. */
export const repliesTo = ({ entries }: Thread, id: number): number =>
  entries.find(({ comment }) => sameId(comment.id, id))?.comment.reply_count ?? 0;

export const hasComment = (thread: Thread, id: number): boolean =>
  thread.entries.some(({ comment }) => sameId(comment.id, id)) ||
  parentOf(thread, id) !== undefined;

export function threadReducer(thread: Thread, event: ThreadEvent): Thread {
  switch (event.type) {
    case 'page':
      return withPage(thread, event);
    case 'pinned': {
      const { comment, reply } = event;
      const early = reply ? [{ ...reply, isNewComment: true }] : [];
      const pinned = entryOf({ ...comment, isNewComment: true }, early);
      const others = thread.entries.filter((entry) => !sameId(entry.comment.id, comment.id));
      return { entries: [pinned, ...others], pinnedId: comment.id, isLoaded: false };
    }
    case 'written':
      return withWritten(thread, event.comment, event.parentId);
    case 'replies':
      return change(thread, event.parentId, (entry) =>
        withReplies(entry, event.page, event.isFirst),
      );
    case 'folded':
      return change(thread, event.parentId, (entry) =>
        withEarlyReplies({ ...entry, isOpen: !entry.isOpen }),
      );
    case 'liked':
      return changeOne(thread, event.id, (one) => withLike(one, event.isLiked));
    case 'removed':
      return withoutComment(thread, event.id);
    case 'blocked':
      return idsBy(thread, event.userId).reduce(withoutComment, thread);
    case 'renamed': {
      const { member } = event;
      const rename = (one: ShownComment) => ({ ...one, writer: { ...one.writer, ...member } });
      return idsBy(thread, member.id).reduce((held, id) => changeOne(held, id, rename), thread);
    }
    case 'highlightEnded':
      return changeOne(thread, event.id, (one) => ({ ...one, isNewComment: false }));
  }
}

/**
 * What the button below a comment does: it loads the replies at the cursor `next` (empty for the
 * first page), or folds and unfolds them.
 */
export type FoldStep = { loads: false } | { loads: true; next: string };

export type ThreadRow = { id: string } & (
  | { kind: 'comment'; comment: ShownComment }
  | { kind: 'reply'; comment: ShownComment; parentId: number }
  | { kind: 'fold'; text: string; parentId: number; step: FoldStep }
);

function foldRow(entry: Entry): ThreadRow[] {
  const { comment, replies, early, next, isOpen } = entry;
  const count = replyCount(entry);
  if (count === 0) return [];
  const left = isOpen ? counted(count, -replies.length - early.length) : count;
  const isWhole = isOpen && (!next || left === 0);
  const loads = isOpen ? !isWhole : replies.length === 0;
  return [
    {
      kind: 'fold',
      id: `fold${comment.id}`,
      parentId: comment.id,
      text: isWhole ? strings.reply_hide : fillText(strings.reply_view, getComma(left)),
      step: loads ? { loads, next } : { loads },
    },
  ];
}

const drawn = new WeakMap<Entry, ThreadRow[]>();

/** Memoised, so that unchanged rows aren't rendered again. */
function rowsOf(entry: Entry): ThreadRow[] {
  const known = drawn.get(entry);
  if (known) return known;
  const { comment, replies, early, isOpen } = entry;
  const shown = isOpen ? [...replies, ...early] : early;
  const rows: ThreadRow[] = [
    { kind: 'comment', id: String(comment.id), comment },
    ...shown.map(
      (reply): ThreadRow => ({
        kind: 'reply',
        id: String(reply.id),
        comment: reply,
        parentId: comment.id,
      }),
    ),
    ...foldRow(entry),
  ];
  drawn.set(entry, rows);
  return rows;
}

export const threadRows = ({ entries }: Thread): ThreadRow[] => entries.flatMap(rowsOf);
