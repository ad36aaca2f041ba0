import { action, computed, makeObservable, observableRef } from 'mobx';
import { useEffect, useRef, useState } from 'react';
import { errorCode } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { log } from '@/platform/log';
import type { Comment, CursorPage } from '@/records';
import { withLike } from '@/stores/merge';
import { createOptimisticToggles } from '@/stores/optimisticToggles';
import { type PageReader, pageAt } from '@/stores/paged';
import { createReplayBuffer } from '@/stores/replayBuffer';
import { type PagedList, usePagedList } from '@/stores/usePagedList';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import type { ToastKey } from '@/ui/toast/toasts';
import type { PostKind } from './postKind';
import {
  emptyThread,
  type FoldStep,
  repliesTo,
  type ShownComment,
  type ThreadEvent,
  type ThreadRow,
  threadAfter,
  threadRows,
} from './thread';

/** What the user does, which a page that is on its way may not know yet. */
const remembered: ReadonlySet<ThreadEvent['type']> = new Set([
  'written',
  'liked',
  'removed',
  'blocked',
  'renamed',
]);

/** One post may be open twice: what the user does on one page shows on the other. */
const openThreads = new Set<ThreadHolder>();

/** The thread as it is now. Rows can be observed. */
class ThreadHolder {
  thread = emptyThread;
  readonly likes = createOptimisticToggles<number>();
  private readonly done = createReplayBuffer<ThreadEvent>();

  constructor(private readonly post: string) {
    makeObservable<this, 'lay'>(this, { thread: observableRef, rows: computed, lay: action });
  }

  open = () => {
    openThreads.add(this);
    return () => {
      openThreads.delete(this);
    };
  };

  get rows() {
    return threadRows(this.thread);
  }

  /** A comment as it is to be drawn, in an `observer`: with a like that isn't answered yet. */
  shown = (comment: ShownComment) => this.likes.over(comment.id, comment, withLike);

  take = (event: ThreadEvent) => {
    if (!remembered.has(event.type)) return this.lay(event);
    for (const each of openThreads) {
      if (each.post !== this.post) continue;
      each.lay(event);
      each.done.add(event);
    }
  };

  private lay(event: ThreadEvent): void {
    this.thread = threadAfter(this.thread, event);
  }

  /** Before a page is asked for: what is done until it comes is laid over it once more. */
  ask(): (page: ThreadEvent) => void {
    const missed = this.done.mark();
    return action((page) => {
      this.thread = [page, ...missed()].reduce(threadAfter, this.thread);
    });
  }
}

/** What a refusal means when somebody likes or deletes a comment. */
const refusals: Partial<Record<number, ToastKey>> = {
  20401: 'errorNotfoundPost',
  51000: 'errorNotfoundPost',
  51001: 'errorAccessFail',
  51002: 'errorAccessFail',
};

type CommentsOptions = {
  kind: PostKind;
  /** What somebody has come for: a comment, or a reply with its comment. */
  commentId?: number;
  parentId?: number;
  /** So many comments more or less, and when the service was told. */
  onCount: (by: number, sentAt: number) => void;
  /** Something about a comment was refused, and the user was told. */
  onFailure: (error: unknown, commentId: number) => void;
};

/** The comments of a post, and what can be done with one. */
export function useComments(options: CommentsOptions) {
  const { kind, commentId = -1, parentId = -1, onCount, onFailure } = options;
  const toast = useToast();
  const [holder] = useState(() => new ThreadHolder(kind.path));
  useEffect(() => holder.open(), [holder]);
  const pages = useRequest(`get${kind.endpoints}Comments`);
  const replies = useRequest(`get${kind.endpoints}Comments`);
  const likes = useRequest('toggleLikeComment', 'write');
  const removals = useRequest(`delete${kind.endpoints}CommentsCommentid`, 'write');
  const single = useRequest(`get${kind.endpoints}CommentsCommentid`);
  const { take } = holder;
  useRecordEvent('blocked', (userId) => take({ type: 'blocked', userId }));
  useRecordEvent('member', (member) => take({ type: 'renamed', member }));

  const readAsked = async () => {
    const read = (id: number) => single.run(kind.readComment(id), { key: id, isForced: true });
    const isReply = parentId > 0;
    const [comment, reply] = await Promise.all([
      read(isReply ? parentId : commentId),
      isReply ? read(commentId) : undefined,
    ]);
    if (comment?.status !== 200) return;
    take({ type: 'pinned', comment: comment.data, reply: reply?.data });
  };
  const list: PagedList<ThreadRow> = usePagedList({
    items: () => holder.rows,
    load: (query, cursor) => {
      const takePage = holder.ask();
      const { isRefreshing: isPulled } = list;
      return pages.run<CursorPage<Comment>>(pageAt(kind.readComments, query, cursor), {
        // It may be gone; the others show all the same.
        first: cursor || commentId <= 0 ? undefined : readAsked,
        apply: ({ results = [] }) =>
          takePage({ type: 'page', comments: results, isFirst: !cursor, isPulled }),
      });
    },
    // The list itself says so.
    onFailure: (error) => log('The comments did not load', error),
  });
  // A message can lead back to the open page: what it is about is newer than the list, also than one
  // that is still on its way.
  const lastId = useRef(commentId);
  useEffect(() => {
    if (commentId > 0 && commentId !== lastId.current) list.retry();
    lastId.current = commentId;
  }, [commentId, list]);

  const tellFailure = (error: unknown, id: number) => {
    failureToast(toast, error, { other: refusals[errorCode(error) ?? 0] ?? 'errorFailed' });
    onFailure(error, id);
  };

  const fold = async (id: number, step: FoldStep) => {
    if (!step.loads) return take({ type: 'folded', parentId: id });
    const query = { page_size: PAGE_SIZE, parent_id: id, sort: 'oldest' };
    const read: PageReader<Comment> = pageAt(kind.readComments, query, step.next);
    const takePage = holder.ask();
    await replies
      .run(read, {
        key: id,
        apply: (page) => takePage({ type: 'replies', parentId: id, page, isFirst: !step.next }),
      })
      // It can be pressed again.
      .catch((error) => log('The replies did not load', error));
  };
  const like = async ({ id, is_like }: ShownComment, type: 'comment' | 'recomment') => {
    const send = async (isLiked: boolean) => {
      const answer = await likes.run(kind.markComment(id, isLiked), {
        key: id,
        expects: ({ status }) => kind.markedBy.includes(status),
        apply: () => take({ type: 'liked', id, isLiked }),
        afterwards: [() => isLiked && kind.reportCommentLike({ type, id })],
      });
      return answer !== undefined && kind.markedBy.includes(answer.status);
    };
    await holder.likes.toggle(id, Boolean(is_like), send).catch((error) => tellFailure(error, id));
  };
  const remove = async (id: number): Promise<boolean> => {
    const sentAt = Date.now();
    try {
      const answer = await removals.run(kind.removeComment(id), { key: id, expects: 204 });
      if (answer?.status !== 204) return false;
      onCount(-1 - repliesTo(holder.thread, id), sentAt);
      take({ type: 'removed', id });
      toast.show('deletedComments');
      return true;
    } catch (error) {
      tellFailure(error, id);
      return false;
    }
  };
  return { list, holder, take, fold, like, remove };
}

export type Comments = ReturnType<typeof useComments>;
