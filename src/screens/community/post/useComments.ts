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
  threadReducer,
  threadRows,
} from './thread';

/** The user's own changes, which a response that is in flight may not contain yet. */
const userChanges: ReadonlySet<ThreadEvent['type']> = new Set([
  'written',
  'liked',
  'removed',
  'blocked',
  'renamed',
]);

/** A post can be open on two pages, which both show the user's changes. */
const openThreads = new Set<ThreadHolder>();

/** Holds the thread of one page. `rows` is observable. */
class ThreadHolder {
  thread = emptyThread;
  readonly likes = createOptimisticToggles<number>();
  private readonly changes = createReplayBuffer<ThreadEvent>();

  constructor(private readonly post: string) {
    makeObservable<this, 'apply'>(this, { thread: observableRef, rows: computed, apply: action });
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

  /** The comment with an optimistic update of its like. Read it in an observer. */
  shown = (comment: ShownComment) => this.likes.over(comment.id, comment, withLike);

  dispatch = (event: ThreadEvent) => {
    if (!userChanges.has(event.type)) return this.apply(event);
    for (const each of openThreads) {
      if (each.post !== this.post) continue;
      each.apply(event);
      each.changes.add(event);
    }
  };

  private apply(event: ThreadEvent): void {
    this.thread = threadReducer(this.thread, event);
  }

  /**
   * Call this before requesting a page, and pass the response to the returned function: changes
   * made in between are applied again.
   */
  beginLoad(): (page: ThreadEvent) => void {
    const missed = this.changes.mark();
    return action((page) => {
      this.thread = [page, ...missed()].reduce(threadReducer, this.thread);
    });
  }
}

/** Toasts by error code, for likes and deletions. */
const refusals: Partial<Record<number, ToastKey>> = {
  20401: 'errorNotfoundPost',
  51000: 'errorNotfoundPost',
  51001: 'errorAccessFail',
  51002: 'errorAccessFail',
};

type CommentsOptions = {
  kind: PostKind;
  /** The comment or reply that the page was opened for; `parentId` is set for a reply. */
  commentId?: number;
  parentId?: number;
  /** Called when the number of comments has changed by `by`. */
  onCount: (by: number, sentAt: number) => void;
  /** Called after a failed action, whose toast has been shown. */
  onFailure: (error: unknown, commentId: number) => void;
};

/** The comments of a post, and the actions for them. */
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
  const { dispatch } = holder;
  useRecordEvent('blocked', (userId) => dispatch({ type: 'blocked', userId }));
  useRecordEvent('member', (member) => dispatch({ type: 'renamed', member }));

  const loadRequested = async () => {
    const read = (id: number) => single.run(kind.readComment(id), { key: id, isForced: true });
    const isReply = parentId > 0;
    const [comment, reply] = await Promise.all([
      read(isReply ? parentId : commentId),
      isReply ? read(commentId) : undefined,
    ]);
    if (comment?.status !== 200) return;
    dispatch({ type: 'pinned', comment: comment.data, reply: reply?.data });
  };
  const list: PagedList<ThreadRow> = usePagedList({
    items: () => holder.rows,
    load: (query, cursor) => {
      const applyPage = holder.beginLoad();
      const { isRefreshing: isPulled } = list;
      return pages.run<CursorPage<Comment>>(pageAt(kind.readComments, query, cursor), {
        // Optional: the comment may have been deleted, and the others load regardless.
        first: cursor || commentId <= 0 ? undefined : loadRequested,
        apply: ({ results = [], next }) =>
          applyPage({ type: 'page', comments: results, isFirst: !cursor, isLast: !next, isPulled }),
      });
    },
    // No toast: the list shows the failure itself.
    onFailure: (error) => log('The comments did not load', error),
  });
  // A notification can return to this page for a new comment, which the list doesn't contain yet.
  const lastId = useRef(commentId);
  useEffect(() => {
    if (commentId > 0 && commentId !== lastId.current) list.retry();
    lastId.current = commentId;
  }, [commentId, list]);

  const showFailure = (error: unknown, id: number) => {
    failureToast(toast, error, { other: refusals[errorCode(error) ?? 0] ?? 'errorFailed' });
    onFailure(error, id);
  };

  const fold = async (id: number, step: FoldStep) => {
    if (!step.loads) return dispatch({ type: 'folded', parentId: id });
    const query = { page_size: PAGE_SIZE, parent_id: id, sort: 'oldest' };
    const read: PageReader<Comment> = pageAt(kind.readComments, query, step.next);
    const applyPage = holder.beginLoad();
    await replies
      .run(read, {
        key: id,
        apply: (page) => applyPage({ type: 'replies', parentId: id, page, isFirst: !step.next }),
      })
      // No toast: the button stays and can be tapped again.
      .catch((error) => log('The replies did not load', error));
  };
  const like = async ({ id, is_like }: ShownComment, type: 'comment' | 'recomment') => {
    const send = async (isLiked: boolean) => {
      const answer = await likes.run(kind.markComment(id, isLiked), {
        key: id,
        expects: ({ status }) => kind.likeStatuses.includes(status),
        apply: () => dispatch({ type: 'liked', id, isLiked }),
        afterwards: [() => isLiked && kind.reportCommentLike({ type, id })],
      });
      return answer !== undefined && kind.likeStatuses.includes(answer.status);
    };
    await holder.likes.toggle(id, Boolean(is_like), send).catch((error) => showFailure(error, id));
  };
  const remove = async (id: number): Promise<boolean> => {
    const sentAt = Date.now();
    try {
      const answer = await removals.run(kind.removeComment(id), { key: id, expects: 204 });
      if (answer?.status !== 204) return false;
      onCount(-1 - repliesTo(holder.thread, id), sentAt);
      dispatch({ type: 'removed', id });
      toast.show('deletedComments');
      return true;
    } catch (error) {
      showFailure(error, id);
      return false;
    }
  };
  return { list, holder, dispatch, fold, like, remove };
}

export type Comments = ReturnType<typeof useComments>;
