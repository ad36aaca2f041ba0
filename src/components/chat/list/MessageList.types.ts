import type { ReactElement, Ref } from 'react';
import type { ChatRow } from './chatRows';

export type MessageListHandle = {
  toNewest: () => void;
  /** Scrolls a row to the middle. */
  toRow: (key: string) => void;
  /** Scrolls a row to the top, with as many newer rows below it as fit. */
  toRowAtTop: (key: string) => void;
};

/** The scroll position, in points. */
export type ScrollPosition = {
  /** Distance from the newest message. */
  distance: number;
  /** Height of the visible area. */
  height: number;
};

export type MessageListProps = {
  ref: Ref<MessageListHandle>;
  /** Newest first. The newest row is drawn at the bottom. */
  rows: readonly ChatRow[];
  /** There are newer messages that aren't loaded yet. */
  hasNewer: boolean;
  renderRow: (row: ChatRow) => ReactElement;
  /** Called when the end on that side is less than half a screen away, often repeatedly. */
  onNearOldest: () => void;
  onNearNewest: () => void;
  /** The newest rows have their heights. Also called when nothing has changed. */
  onMeasured: () => void;
  onMove: (place: ScrollPosition) => void;
  /** Called with the row in the middle of the visible ones. */
  onMiddle: (key: string) => void;
  /** Called when the user scrolls, not for programmatic scrolling. */
  onDrag: () => void;
};
