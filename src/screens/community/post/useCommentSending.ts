import { useRef, useState } from 'react';
import { errorCode, isOutcomeUnknown } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { canBeFrom, recoverLost } from '@/api/retry';
import { sameId } from '@/foundation/sameId';
import type { MediaPick } from '@/platform/media/pick.types';
import type { Comment, UserSummary } from '@/records';
import { resultsOf } from '@/stores/paged';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { type SendingSteps, startSending } from '@/ui/form/sending/sending';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import type { PostKind } from './postKind';
import { hasComment, type Thread } from './thread';

const MAX_SIDE = 2000;

/**
 * The comment or reply being answered. The new reply mentions its writer, and belongs to the comment
 * with the id `commentId`.
 */
export type Answered = { id: number; commentId: number; comment: string; user?: UserSummary };

export type Draft = { text: string; picks: MediaPick[]; answered?: Answered };
export type Written = { comment: Comment; parentId?: number; imageId?: number };

type Attempt = { draft: Draft; sentAt: number; thread: Thread };

const isSameDraft = (one: Draft, other: Draft) =>
  one.text === other.text &&
  one.answered?.commentId === other.answered?.commentId &&
  one.picks.map(({ id }) => id).join() === other.picks.map(({ id }) => id).join();

type CommentSendingOptions = {
  kind: PostKind;
  currentThread: () => Thread;
  /** Called for each comment that was written, even if the page was closed meanwhile. */
  onWritten: (written: Written, sentAt: number) => void;
  /** Called after a failure, whose toast has been shown. */
  onFailure: (error: unknown, answeredId?: number) => void;
};

/**
 * Sends comments, one at a time. Resolves with the created comment, or with undefined after a
 * failure, whose toast has been shown.
 */
export function useCommentSending(options: CommentSendingOptions) {
  const { kind, currentThread, onWritten, onFailure } = options;
  const { AuthStore } = useStore();
  const toast = useToast();
  const requests = useRequest(`post${kind.endpoints}Comments`, 'write');
  const lookUps = useRequest(`get${kind.endpoints}Comments`);
  const [isSending, setIsSending] = useState(false);
  const isUnderWay = useRef(false);
  const unanswered = useRef<Attempt>(undefined);

  /** Looks for a comment whose response was lost. */
  const findArrived = async ({ draft, sentAt, thread }: Attempt) => {
    const params = { page_size: PAGE_SIZE, parent_id: draft.answered?.commentId };
    const answer = await lookUps.run((config) => kind.readComments({ ...config, params }));
    const data = resultsOf(answer?.data).find(
      ({ id, writer, content, created_at }) =>
        sameId(writer?.id, AuthStore.userInfo?.id) &&
        content === draft.text &&
        !hasComment(thread, id) &&
        canBeFrom(sentAt, created_at),
    );
    return data && { status: 201, data };
  };

  const write = async (
    attempt: Attempt,
    { uploadMedias, sendRecord }: SendingSteps,
  ): Promise<Written> => {
    const { text, picks, answered } = attempt.draft;
    const { images } = await uploadMedias(picks, { until: 0.5, maxSide: MAX_SIDE });
    const body = {
      content: text,
      ...(answered && {
        parent_id: answered.commentId,
        mention_user_ids: answered.user ? [answered.user.id] : [],
      }),
      ...(images.length > 0 && {
        medias: images.map(({ id }) => ({ media_type: 0 as const, image: { id } })),
      }),
    };
    const written = { parentId: answered?.commentId, imageId: images[0]?.id };
    attempt.sentAt = Date.now();
    const comment = await sendRecord(
      (cancelToken) =>
        recoverLost(kind.writeComment(body)({ cancelToken }), () => findArrived(attempt)),
      {
        expects: 201,
        afterwards: [(comment) => onWritten({ ...written, comment }, attempt.sentAt)],
      },
    );
    return { ...written, comment };
  };

  const send = async (draft: Draft): Promise<Written | undefined> => {
    if (isUnderWay.current) return undefined;
    isUnderWay.current = true;
    // Continues after the page was closed, because the field was already cleared.
    const { steps } = startSending(requests, () => undefined);
    setIsSending(true);
    const attempt = { draft, sentAt: Date.now(), thread: currentThread() };
    const { current: open } = unanswered;
    /** The last attempt, if it had the same content and its outcome is unknown. */
    const last = open && isSameDraft(open.draft, draft) ? open : undefined;
    try {
      const arrived = last && (await findArrived(last));
      const written = arrived
        ? { comment: arrived.data, parentId: draft.answered?.commentId }
        : await write(attempt, steps);
      if (last && arrived) onWritten(written, last.sentAt);
      unanswered.current = undefined;
      // Hides the toast about the last attempt.
      toast.hideAll();
      return written;
    } catch (error) {
      if (isOutcomeUnknown(error) && !last) unanswered.current = attempt;
      failureToast(toast, error, {
        refused: 'errorAccessFail',
        gone: errorCode(error) === 20401 ? 'errorNotfoundPost' : 'errorFailed',
      });
      onFailure(error, draft.answered?.commentId);
      return undefined;
    } finally {
      isUnderWay.current = false;
      setIsSending(false);
    }
  };
  return { isSending, send };
}
