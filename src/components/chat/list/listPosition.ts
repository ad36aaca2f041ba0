import { type ChatRow, indexOf, isSending } from './chatRows';
import type { MessageListHandle } from './MessageList.types';

/** Where the user is in a chat, and what the list does about new messages. */
export type ListPosition = {
  /** The row in the middle of the screen. */
  middle: string;
  /** The row that the list jumps to, until the rows around it are measured; otherwise empty. */
  target: string;
  /** The rows when messages were last added. */
  rows: readonly ChatRow[];
  /** The user was near the end when messages were added, so the list will scroll to them. */
  isFollowing: boolean;
  /** They include one that was received, or sent and moved above pending ones. */
  hasNewSent: boolean;
  /**
   * The last sent message was scrolled into view above high pending ones. Until the user scrolls,
   * that counts as being at the end.
   */
  isHeld: boolean;
  /**
   * The list scrolls to the end and hasn't reported that it is there. Messages that arrive meanwhile
   * make the end look far away.
   */
  isReturning: boolean;
};

type PositionEvent =
  /**
   * `isFar`: the end was out of sight before the new rows were measured, since they can move it far
   * away. `hasNewer`: there are newer messages that aren't loaded yet.
   */
  | { type: 'added'; rows: readonly ChatRow[]; isFar: boolean; hasNewer: boolean }
  /** The added rows have their heights. */
  | { type: 'measured'; rows: readonly ChatRow[] }
  /** Other rows have arrived, such as those around the target. */
  | { type: 'loaded'; rows: readonly ChatRow[] }
  | { type: 'jumped'; target: string }
  /** The rows around that target are measured. */
  | { type: 'settled'; target: string }
  | { type: 'scrolled'; middle: string }
  /** The list has reported that the end is in sight. */
  | { type: 'arrived' }
  | { type: 'dragged' }
  | { type: 'returned' };

/** A call of the list's handle. */
type Scroll = [to: 'toNewest'] | [to: Exclude<keyof MessageListHandle, 'toNewest'>, key: string];

export const positionIn = (rows: readonly ChatRow[]): ListPosition => ({
  middle: '',
  target: '',
  rows,
  isFollowing: false,
  hasNewSent: false,
  isHeld: false,
  isReturning: false,
});

/** The newest message that isn't pending. */
export const newestSent = (rows: readonly ChatRow[]): string =>
  rows.find(({ message }) => !isSending(message))?.key ?? '';

/** Whether a message kept its position when it was sent: it has the same neighbours as before. */
const hasStayed = (before: readonly ChatRow[], rows: readonly ChatRow[], index: number) =>
  before[index] !== undefined &&
  isSending(before[index].message) &&
  rows[index + 1]?.key === before[index + 1]?.key &&
  rows.slice(0, index).every(({ key }, at) => key === before[at]?.key);

function hasNewSent(before: readonly ChatRow[], rows: readonly ChatRow[]): boolean {
  const [last, newest] = [newestSent(before), newestSent(rows)];
  return last !== '' && last !== newest && !hasStayed(before, rows, indexOf(rows, newest));
}

function hasNewPending(before: readonly ChatRow[], [newest]: readonly ChatRow[]): boolean {
  if (before.length === 0 || !newest || !isSending(newest.message)) return false;
  return indexOf(before, newest.key) < 0;
}

/** Returns the new position, and how the list has to scroll, if at all. */
export function movePosition(
  position: ListPosition,
  event: PositionEvent,
): [position: ListPosition, scroll?: Scroll] {
  const { target, isHeld, isFollowing, isReturning } = position;
  switch (event.type) {
    case 'added': {
      const { rows, isFar, hasNewer } = event;
      const isNewSent = hasNewSent(position.rows, rows);
      const isNewPending = hasNewPending(position.rows, rows);
      // In browsers the list can still be on its way to the end of these few, and would stop there.
      const isBelowOlder =
        position.rows.length > 0 &&
        newestSent(position.rows) === '' &&
        rows.length > position.rows.length;
      // Not the first rows: the list begins there by itself, and the user may already scroll them.
      const isNew = isNewSent || isNewPending || isBelowOlder;
      // The user's own message is in sight at once, even if the newest ones still have to load.
      const isAtEnd = !hasNewer || isNewPending;
      const isNear = (!isFar || isHeld || isReturning) && !target && isAtEnd;
      return [
        {
          ...position,
          rows,
          isFollowing: isFollowing || (isNew && isNear),
          hasNewSent: position.hasNewSent || isNewSent,
        },
      ];
    }
    case 'measured': {
      const next = { ...position, isFollowing: false, hasNewSent: false };
      // The new rows have moved it.
      if (target) return [next, ['toRow', target]];
      if (!isFollowing) return [next];
      // Pending photos can be higher than the screen, and would hide a message that arrived above.
      const sent = newestSent(event.rows);
      const isHidden = position.hasNewSent && event.rows[0]?.key !== sent;
      return [
        { ...next, isHeld: isHidden, isReturning: !isHidden },
        isHidden ? ['toRowAtTop', sent] : ['toNewest'],
      ];
    }
    case 'loaded':
      return target && indexOf(event.rows, target) > -1
        ? [position, ['toRow', target]]
        : [position];
    case 'jumped':
      return [
        {
          ...position,
          target: event.target,
          isFollowing: false,
          isHeld: false,
          isReturning: false,
        },
        ['toRow', event.target],
      ];
    case 'settled':
      return [target === event.target ? { ...position, target: '' } : position];
    case 'scrolled': {
      const next = { ...position, middle: event.middle };
      return target && event.middle !== target ? [next, ['toRow', target]] : [next];
    }
    case 'arrived':
      return [{ ...position, isReturning: false }];
    case 'dragged':
      return [{ ...position, target: '', isFollowing: false, isHeld: false, isReturning: false }];
    case 'returned':
      return [{ ...position, target: '' }];
  }
}
