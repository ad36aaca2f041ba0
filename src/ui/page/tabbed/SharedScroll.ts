import type { ListControls } from '../../list/collapsingHeader';
import { alignedOffset, collapsedBy, offsetAfterResize } from './headerOffsets';

type List = ListControls & { offset: number };

/**
 * Coordinates lists in tabs below a shared header: the current one moves the header, and the others
 * are aligned with it.
 */
export class SharedScroll {
  /** The scroll position of the current list. */
  offset = 0;
  private travel = 0;
  private readonly lists = new Map<string, List>();

  constructor(private shown: string) {}

  /** Registers a list. Returns the function that unregisters it. */
  join(key: string, below: ListControls): () => void {
    const list = { ...below, offset: 0 };
    this.lists.set(key, list);
    this.move(list, alignedOffset(0, this.offset, this.travel));
    return () => {
      if (this.lists.get(key) === list) this.lists.delete(key);
    };
  }

  /** Call it when a list has scrolled. */
  follow(key: string, offset: number): void {
    const list = this.lists.get(key);
    if (list) list.offset = offset;
    if (key === this.shown) this.offset = offset;
  }

  /** Scrolls to a list's first row without moving the header, after its rows were replaced. */
  scrollToRows(key: string): void {
    const list = this.lists.get(key);
    if (list) this.move(list, collapsedBy(list.offset, this.travel));
  }

  /** Scrolls the current list while the user drags the header, which moves the header as well. */
  pullTo(offset: number): void {
    const list = this.lists.get(this.shown);
    if (list) this.move(list, collapsedBy(offset, this.travel));
  }

  /** Refreshes the current list after the header was pulled down. */
  refresh(): void {
    this.lists.get(this.shown)?.refresh?.();
  }

  /**
   * Aligns the hidden lists before one becomes visible, so that there is no gap below the header,
   * and no row behind it.
   */
  align(): void {
    for (const [key, list] of this.lists) {
      if (key !== this.shown) this.move(list, alignedOffset(list.offset, this.offset, this.travel));
    }
  }

  show(key: string): void {
    this.align();
    this.shown = key;
    this.offset = this.lists.get(key)?.offset ?? alignedOffset(0, this.offset, this.travel);
  }

  /** The header's height has changed. */
  resize(travel: number): void {
    const before = this.travel;
    this.travel = travel;
    for (const list of this.lists.values()) {
      this.move(list, offsetAfterResize(list.offset, before, travel));
    }
    this.offset = this.lists.get(this.shown)?.offset ?? this.offset;
  }

  private move(list: List, offset: number): void {
    if (offset === list.offset) return;
    list.offset = offset;
    list.scrollTo(offset);
  }
}
