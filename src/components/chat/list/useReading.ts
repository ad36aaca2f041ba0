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
import type { MessageListHandle, ReadingPlace } from './MessageList.types';
import { type Failure, openReader, RoomReader, startReading } from './RoomReader';

/** From so many messages away on, a jump reads what lies around its target anew. */
const NEAR = PAGE_SIZE / 2;
/** Rows are measured by then, so that a target stands where it was put. */
const SETTLING_TIME = 400;

type ReadingOptions = {
  isInRoom: boolean;
  isNewcomer: boolean;
  onRefused?: (error: unknown) => void;
};

/** Whether it stands where it was while it was on its way, as a text does that was sent with photos. */
const hasStayed = (before: readonly ChatRow[], rows: readonly ChatRow[], index: number) =>
  before[index] !== undefined &&
  isSending(before[index].message) &&
  rows.slice(0, index).every(({ key }, at) => key === before[at]?.key);

/**
 * The messages of a room, and where in them the reader stands. To be read in an observer. Whoever isn't
 * in the room yet may be refused without a word: the messages then come with the entry. For the others
 * `onRefused` can take the place of the toast.
 */
export function useReading(roomId: Id, { isInRoom, isNewcomer, onRefused }: ReadingOptions) {
  const { AuthStore, MessageStore } = useStore();
  const myId = AuthStore.userInfo?.id;
  const toast = useToast();
  const list = useRef<MessageListHandle>(null);
  const [isFar, setIsFar] = useState(false);
  const middle = useRef('');
  const target = useRef('');
  const tellFailure = useEvent(({ error, of }: Failure) => {
    const status = errorStatus(error);
    const isOutside = !isInRoom && status === 403;
    // Nobody has asked for it, and the list shows that it didn't come.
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
    () => openReader(roomId) ?? new RoomReader(MessageStore, roomId, tellFailure),
  );
  useEffect(() => startReading(reader), [reader]);

  const isOpen = MessageStore.webSocketReadyState === 1;
  useEffect(() => {
    if (isOpen) reader.catchUp();
  }, [isOpen, reader]);
  // What was said between the first page and the entry is missing.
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

  // What is new is followed by whoever stands near it, also above what is still pending.
  const newestSaid = rows.find(({ message }) => !isSending(message))?.key ?? '';
  const newest = [rows[0]?.key, newestSaid].join('');
  /** What was said last was put in sight, however high the end below it is. Holds until a scroll. */
  const isHeld = useRef(false);
  const isNear = useEvent(() => (!isFar || isHeld.current) && !target.current && !reader.recent);
  const isFollowing = useRef(false);
  const last = useRef({ rows, newestSaid });
  const isSaid = useRef(false);
  const noteNew = useEvent(() => {
    // Whether somebody stood there before they came: a tall one, or several, push the reader far away.
    isFollowing.current ||= isNear();
    const before = last.current;
    last.current = { rows, newestSaid };
    isSaid.current ||=
      before.newestSaid !== '' &&
      before.newestSaid !== newestSaid &&
      !hasStayed(before.rows, rows, indexOf(rows, newestSaid));
  });
  /** Photos that are still on their way may be higher than the screen, and hide what was said above. */
  const showNew = useEvent(() => {
    const hidden = isSaid.current && rows[0]?.key !== newestSaid;
    isSaid.current = false;
    if (!isFollowing.current) return;
    isFollowing.current = false;
    isHeld.current = hidden;
    if (hidden) list.current?.toRowAndOn(newestSaid);
    else list.current?.toNewest();
  });
  useEffect(() => {
    if (!newest) return;
    noteNew();
    const timer = setTimeout(showNew, 33);
    return () => clearTimeout(timer);
  }, [newest]);

  const showMiddle = (key: string) => {
    target.current = key;
    isHeld.current = false;
    list.current?.toRow(key);
    setTimeout(() => {
      if (target.current === key) target.current = '';
    }, SETTLING_TIME);
  };
  // The rows of a jump have come.
  useEffect(() => {
    if (target.current && indexOf(rows, target.current) > -1) list.current?.toRow(target.current);
  }, [rows]);

  const moved = useEvent(({ distance, height }: ReadingPlace) => {
    // A list that lies covered has no height.
    if (height > 0) setIsFar(distance > height / 2);
  });
  const seen = useEvent((key: string) => {
    middle.current = key;
    if (target.current && key !== target.current) list.current?.toRow(target.current);
  });
  const letGo = useEvent(() => {
    target.current = '';
    isHeld.current = false;
  });
  const toNewest = useEvent(async () => {
    target.current = '';
    setIsFar(false);
    if (reader.recent) await reader.readNewest();
    list.current?.toNewest();
  });
  /** Shows a message, as seen from another one or from the middle of the screen. */
  const show = useEvent(async (messageId: Id, from: Id = middle.current) => {
    const index = indexOf(rows, messageId);
    const isClose = Math.abs(index - Math.max(0, indexOf(rows, from))) < NEAR;
    if ((index > -1 && isClose) || (await reader.jumpTo(messageId))) showMiddle(String(messageId));
  });
  const hasNewer = isFar || reader.recent !== '';
  // Memoised, so that the list is redrawn only for what it shows.
  return useMemo(
    () => ({ reader, rows, isFar: hasNewer, list, moved, seen, letGo, toNewest, show }),
    [reader, rows, hasNewer],
  );
}
