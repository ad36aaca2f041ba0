import { Component, type ReactNode } from 'react';
import { crashlyticsErrorTrack } from '@/foundation/tracking/tracking';

type Props = { item: unknown; children: ReactNode };
type State = { item?: unknown; hasFailed: boolean };

/** Error boundary of one row: a record that can't be drawn is left out, and the others stay. */
export class RowBoundary extends Component<Props, State> {
  override state: State = { hasFailed: false };

  static getDerivedStateFromError = (): Partial<State> => ({ hasFailed: true });

  /** Another record, or the same one after a change, is tried anew. */
  static getDerivedStateFromProps = ({ item }: Props, last: State): State | null =>
    item === last.item ? null : { item, hasFailed: false };

  override componentDidCatch(error: unknown) {
    crashlyticsErrorTrack(error, 'RowBoundary Error');
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
