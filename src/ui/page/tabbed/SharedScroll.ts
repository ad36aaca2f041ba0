import type { ListBelow } from '../../list/sharedHead';
import { givenWay, offsetAfterResize, offsetBeside } from './headRules';

type List = ListBelow & { offset: number };

/** Lists side by side below one head. The one that is shown moves it, the others are moved along. */
export class SharedScroll {
  /** Where the list stands that is shown. */
  offset = 0;
  private travel = 0;
  private readonly lists = new Map<string, List>();

  constructor(private shown: string) {}

  /** A list was opened. Gives back how it leaves. */
  join(key: string, below: ListBelow): () => void {
    const list = { ...below, offset: 0 };
    this.lists.set(key, list);
    this.move(list, offsetBeside(0, this.offset, this.travel));
    return () => {
      if (this.lists.get(key) === list) this.lists.delete(key);
    };
  }

  /** A list tells where it stands. */
  follow(key: string, offset: number): void {
    const list = this.lists.get(key);
    if (list) list.offset = offset;
    if (key === this.shown) this.offset = offset;
  }

  /** A list has got other rows: it begins with the first of them, below the head as it stands. */
  toRows(key: string): void {
    const list = this.lists.get(key);
    if (list) this.move(list, givenWay(list.offset, this.travel));
  }

  /** A finger on the head moves the list that is shown, which moves the head. */
  pullTo(offset: number): void {
    const list = this.lists.get(this.shown);
    if (list) this.move(list, givenWay(offset, this.travel));
  }

  /** A finger on the head has pulled the list further down than its start. */
  refresh(): void {
    this.lists.get(this.shown)?.refresh?.();
  }

  /** Before any other list is seen: none leaves a gap below the head, nor hides its first rows. */
  align(): void {
    for (const [key, list] of this.lists) {
      if (key !== this.shown) this.move(list, offsetBeside(list.offset, this.offset, this.travel));
    }
  }

  show(key: string): void {
    this.align();
    this.shown = key;
    this.offset = this.lists.get(key)?.offset ?? offsetBeside(0, this.offset, this.travel);
  }

  /** The head has got another height. */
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
