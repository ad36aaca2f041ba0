import type { ReactElement, Ref } from 'react';
import type { ChatRow } from './chatRows';

export type MessageListHandle = {
  toNewest: () => void;
  /** Brings a row into the middle. */
  toRow: (key: string) => void;
  /** Shows a row, and as much as there is room for of what stands below it. */
  toRowAndOn: (key: string) => void;
};

/** Where the reader stands, in points. */
export type ReadingPlace = {
  /** From the newest message. */
  distance: number;
  /** Of what is seen. */
  height: number;
};

export type MessageListProps = {
  ref: Ref<MessageListHandle>;
  /** The newest first. It is drawn at the foot. */
  rows: readonly ChatRow[];
  /** Newer ones than these are still to be read. */
  goesOn: boolean;
  renderRow: (row: ChatRow) => ReactElement;
  /** Half a height before the end on either side; often more than once. */
  onNearOldest: () => void;
  onNearNewest: () => void;
  onMove: (place: ReadingPlace) => void;
  /** The row in the middle of those that are seen. */
  onMiddle: (key: string) => void;
  /** The user moves the list. */
  onDrag: () => void;
};
