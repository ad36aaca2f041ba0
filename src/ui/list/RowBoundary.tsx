import { Component, type ReactNode } from 'react';
import { crashlyticsErrorTrack } from '@/foundation/tracking/tracking';

type Props = { item: unknown; children: ReactNode };
type State = { item?: unknown; hasFailed: boolean };

/**
 * An error boundary for one row: a record that can't be rendered is left out, and the other rows
 * stay.
 */
export class RowBoundary extends Component<Props, State> {
  override state: State = { hasFailed: false };

  static getDerivedStateFromError = (): Partial<State> => ({ hasFailed: true });

  /** Tries again when the record has changed, or when a recycled row gets another one. */
  static getDerivedStateFromProps = ({ item }: Props, last: State): State | null =>
    item === last.item ? null : { item, hasFailed: false };

  override componentDidCatch(error: unknown) {
    crashlyticsErrorTrack(error, 'RowBoundary Error');
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
