import { useEffect, useMemo, useRef, useState } from 'react';
import type { Id } from '@/api/endpoint';
import { errorStatus, isForbiddenOrMissing } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';
import { useValueWhenFocused } from '@/ui/list/useValueWhenFocused';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { type ChatRow, chatRows, indexOf, isSending } from './chatRows';
import type { MessageListHandle, ScrollPosition } from './MessageList.types';
import { type Failure, openReader, RoomReader, startReading } from './RoomReader';

/** Distance in messages from which on a jump loads the messages around its target. */
const NEAR = PAGE_SIZE / 2;
/** Milliseconds until new rows are measured and a target keeps its position. */
const SETTLING_TIME = 400;

type ReadingOptions = {
  isInRoom: boolean;
  isNewcomer: boolean;
  onRefused?: (error: unknown) => void;
};

/**
 * Whether a message kept its position when it was sent, as a text does that was sent together with
 * photos.
 */
const hasStayed = (before: readonly ChatRow[], rows: readonly ChatRow[], index: number) =>
  before[index] !== undefined &&
  isSending(before[index].message) &&
  rows.slice(0, index).every(({ key }, at) => key === before[at]?.key);

/**
 * The messages of a room and the user's position in them. Call it in an `observer`. Before the user
 * has entered the room, a refusal is ignored, because the messages load after entering. Later
 * refusals go to `onRefused` if it is given, otherwise to a toast.
 */
export function useReading(roomId: Id, { isInRoom, isNewcomer, onRefused }: ReadingOptions) {
  const { AuthStore, MessageStore } = useStore();
  const myId = AuthStore.userInfo?.id;
  const toast = useToast();
  const list = useRef<MessageListHandle>(null);
  const [isFar, setIsFar] = useState(false);
  const middle = useRef('');
  const target = useRef('');
  const onFailure = useEvent(({ error, of }: Failure) => {
    const status = errorStatus(error);
    const isOutside = !isInRoom && status === 403;
    // The user hasn't asked for this load, and the list shows that it failed.
    const isOffline = of === 'page' && !status;
    const texts =
      of === 'message'
        ? ({ refused: 'errorAccessFail', gone: 'notFoundOriginalMessage' } as const)
        : {};
    if (isOutside || isOffline) return;
    if (onRefused && of === 'page' && isForbiddenOrMissing(error)) onRefused(error);
    else failureToast(toast, error, texts);
  });
  const [reader] = useState(
    () => openReader(roomId) ?? new RoomReader(MessageStore, roomId, onFailure),
  );
  useEffect(() => startReading(reader), [reader]);

  const isOpen = MessageStore.webSocketReadyState === 1;
  useEffect(() => {
    if (isOpen) reader.catchUp();
  }, [isOpen, reader]);
  // Messages between the first page and the entry into the room are missing.
  useEffect(() => {
    if (isNewcomer && !isInRoom) MessageStore.markMessageGap(roomId);
    else if (isNewcomer) reader.catchUp();
    else if (isInRoom && reader.failed) reader.retry();
  }, [isInRoom, isNewcomer, reader, roomId, MessageStore]);

  const sending = MessageStore.messageDetailSendingChatList[String(roomId)];
  const { messages } = reader;
  const [known] = useState<{ rows: readonly ChatRow[] }>({ rows: [] });
  const all = useMemo(() => {
    known.rows = chatRows([...(sending ?? []), ...messages], myId, known.rows);
    return known.rows;
  }, [sending, messages, myId, known]);
  const rows = useValueWhenFocused(all);

  // The list scrolls to new messages if the user is near the end, also if they are inserted above
  // pending ones.
  const newestSent = rows.find(({ message }) => !isSending(message))?.key ?? '';
  const newest = [rows[0]?.key, newestSent].join('');
  /**
   * The last sent message was scrolled into view above high pending ones. Until the user scrolls,
   * that counts as being at the end.
   */
  const isHeld = useRef(false);
  const isNear = useEvent(() => (!isFar || isHeld.current) && !target.current && !reader.recent);
  const isFollowing = useRef(false);
  const last = useRef({ rows, newestSent });
  const hasNewSent = useRef(false);
  const onNewRows = useEvent(() => {
    // Uses the position from before the new rows were measured, since they can move the end far
    // away.
    isFollowing.current ||= isNear();
    const before = last.current;
    last.current = { rows, newestSent };
    hasNewSent.current ||=
      before.newestSent !== '' &&
      before.newestSent !== newestSent &&
      !hasStayed(before.rows, rows, indexOf(rows, newestSent));
  });
  /**
   * Scrolls to the newest message. Pending photos can be higher than the screen, so a message that
   * arrived above them is scrolled to instead.
   */
  const scrollToNewRows = useEvent(() => {
    const hidden = hasNewSent.current && rows[0]?.key !== newestSent;
    hasNewSent.current = false;
    if (!isFollowing.current) return;
    isFollowing.current = false;
    isHeld.current = hidden;
    if (hidden) list.current?.toRowAtTop(newestSent);
    else list.current?.toNewest();
  });
  useEffect(() => {
    if (!newest) return;
    onNewRows();
    const timer = setTimeout(scrollToNewRows, 33);
    return () => clearTimeout(timer);
  }, [newest]);

  const scrollToMiddle = (key: string) => {
    target.current = key;
    isHeld.current = false;
    list.current?.toRow(key);
    setTimeout(() => {
      if (target.current === key) target.current = '';
    }, SETTLING_TIME);
  };
  // Scrolls again once the rows of a jump have loaded.
  useEffect(() => {
    if (target.current && indexOf(rows, target.current) > -1) list.current?.toRow(target.current);
  }, [rows]);

  const onMove = useEvent(({ distance, height }: ScrollPosition) => {
    // The list has no height while another page covers it.
    if (height > 0) setIsFar(distance > height / 2);
  });
  const onMiddle = useEvent((key: string) => {
    middle.current = key;
    if (target.current && key !== target.current) list.current?.toRow(target.current);
  });
  const onDrag = useEvent(() => {
    target.current = '';
    isHeld.current = false;
  });
  const toNewest = useEvent(async () => {
    target.current = '';
    setIsFar(false);
    if (reader.recent) await reader.readNewest();
    list.current?.toNewest();
  });
  /**
   * Scrolls to a message, coming from another one or from the middle of the screen. Loads the
   * messages around it if it is far away.
   */
  const show = useEvent(async (messageId: Id, from: Id = middle.current) => {
    const index = indexOf(rows, messageId);
    const isClose = Math.abs(index - Math.max(0, indexOf(rows, from))) < NEAR;
    if ((index > -1 && isClose) || (await reader.jumpTo(messageId)))
      scrollToMiddle(String(messageId));
  });
  const isAwayFromNewest = isFar || reader.recent !== '';
  // Memoised, so that the list re-renders only if something that it shows has changed.
  return useMemo(
    () => ({
      reader,
      rows,
      isFar: isAwayFromNewest,
      list,
      onMove,
      onMiddle,
      onDrag,
      toNewest,
      show,
    }),
    [reader, rows, isAwayFromNewest],
  );
}
