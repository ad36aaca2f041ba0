import { useEffect, useMemo, useRef, useState } from 'react';
import type { Id } from '@/api/endpoint';
import { errorStatus, isForbiddenOrMissing } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';
import { useValueWhenFocused } from '@/ui/list/useValueWhenFocused';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { type ChatRow, chatRows, indexOf } from './chatRows';
import { movePosition, newestSent, positionIn } from './listPosition';
import type { MessageListHandle, ScrollPosition } from './MessageList.types';
import { type Failure, openReader, RoomReader, startReading } from './RoomReader';

/** Distance in messages from which on a jump loads the messages around its target. */
const NEAR = PAGE_SIZE / 2;
/** Milliseconds until the rows around a target are measured, so that it keeps its position. */
const SETTLING_TIME = 400;

type ReadingOptions = {
  isInRoom: boolean;
  isNewcomer: boolean;
  onRefused?: (error: unknown) => void;
};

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
  const onOpen = useEvent(() => reader.catchUp(isAwayFromNewest, position.current.middle));
  useEffect(() => {
    if (isOpen) onOpen();
  }, [isOpen]);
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

  const position = useRef(positionIn(rows));
  const move = useEvent((event: Parameters<typeof movePosition>[1]) => {
    const [next, scroll] = movePosition(position.current, event);
    position.current = next;
    if (!scroll) return;
    const [to, key = ''] = scroll;
    list.current?.[to](key);
  });

  // A message can also arrive above pending ones.
  const newest = [rows[0]?.key, newestSent(rows)].join('');
  const isMeasured = useRef(true);
  const onNewRows = useEvent(() => {
    isMeasured.current = false;
    move({ type: 'added', rows, isFar, hasNewer: reader.cursors.recent !== '' });
    const { middle, isFollowing } = position.current;
    reader.letGo(middle, isFar && !isFollowing);
  });
  const onMeasured = useEvent(() => {
    isMeasured.current = true;
    move({ type: 'measured', rows });
  });
  useEffect(() => {
    if (newest) onNewRows();
  }, [newest]);
  useEffect(() => move({ type: 'loaded', rows }), [rows]);

  const onMove = useEvent(({ distance, height }: ScrollPosition) => {
    // The list has no height while another page covers it.
    if (height <= 0) return;
    const isAway = distance > height / 2;
    setIsFar(isAway);
    if (!isAway) move({ type: 'arrived' });
  });
  const onMiddle = useEvent((middle: string) => move({ type: 'scrolled', middle }));
  const onDrag = useEvent(() => move({ type: 'dragged' }));
  const toNewest = useEvent(async () => {
    move({ type: 'returned' });
    setIsFar(false);
    await reader.returnToNewest();
    list.current?.toNewest();
  });
  /**
   * Scrolls to a message, coming from another one or from the middle of the screen. Loads the
   * messages around it if it is far away.
   */
  const show = useEvent(async (messageId: Id, from: Id = position.current.middle) => {
    const index = indexOf(rows, messageId);
    const isClose = Math.abs(index - Math.max(0, indexOf(rows, from))) < NEAR;
    if (!(index > -1 && isClose) && !(await reader.jumpTo(messageId))) return;
    const target = String(messageId);
    move({ type: 'jumped', target });
    const settle = () => {
      if (isMeasured.current || !list.current) move({ type: 'settled', target });
      else setTimeout(settle, SETTLING_TIME);
    };
    setTimeout(settle, SETTLING_TIME);
  });
  const isAwayFromNewest = isFar || reader.cursors.recent !== '';
  // Memoised, so that the list re-renders only if something that it shows has changed.
  return useMemo(
    () => ({
      reader,
      rows,
      isFar: isAwayFromNewest,
      list,
      onMeasured,
      onMove,
      onMiddle,
      onDrag,
      toNewest,
      show,
    }),
    [reader, rows, isAwayFromNewest],
  );
}
