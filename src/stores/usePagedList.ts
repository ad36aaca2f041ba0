import { action, makeObservable, observable, observableRef, when } from 'mobx';
import { useEffect, useState } from 'react';
import type { ApiResponse, RequestConfig } from '@/api/client';
import { isCanceled } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import type { CursorPage, Wrapped } from '@/records';
import { counted } from './merge';
import { type PageReader, pageAt, type Query, withPage } from './paged';
import { keepUpdated, type RecordKind } from './recordEvents';
import { createReplayBuffer } from './replayBuffer';
import { type Answer, inTurn } from './requests';
import { useStore } from './root';
import { ownRequests } from './useRequest';

type Edit<Item> = (items: readonly Item[]) => readonly Item[];

/** Some endpoints answer their pages one level deeper. */
type PageBody<Item> = CursorPage<Item> | Wrapped<CursorPage<Item>>;

type Failing = {
  /** In place of the toast that says so. Not called for a cancelled request. */
  onFailure?: (error: unknown) => void;
};

/** A list of the screen's own. */
export type OwnSource<Item> = Failing & {
  /** For the log and the crash reports. */
  name: string;
  /** Of a failure there, when it isn't that name with "Error". */
  label?: string;
  read: (config: RequestConfig) => Promise<ApiResponse<PageBody<Item>>>;
  /** What its rows are: a change or removal of one shows here, wherever it is made. */
  holds?: RecordKind;
  /** Another query leaves the last one's rows in sight until it is answered. */
  keepsRows?: boolean;
};

/** A list that stands in a store, and the store's action for it. Rows may be made from its pages. */
export type StoredSource<Item> = Failing & {
  items: () => readonly Item[];
  /** Where the store keeps their number, too. */
  total?: () => number | undefined;
  load: (query: Query, cursor?: string) => Answer<PageBody<unknown>>;
};

export type ListSource<Item> = OwnSource<Item> | StoredSource<Item>;

function pageIn<Item>(body: PageBody<Item>): CursorPage<Item> {
  const page = body && 'data' in body ? body.data : body;
  if (!Array.isArray(page?.results)) throw new Error('The answer is not a page');
  return page;
}

/** A list that comes page by page. Its fields can be observed. */
export class PagedList<Item> {
  /** Address of the next page, empty at the end. */
  next = '';
  /** Only then an empty list says that there is nothing. */
  isLoaded = false;
  waitsFor: 'first' | 'refreshed' | 'more' | undefined = undefined;
  /** Why the last request failed, until the next one starts. */
  failure: unknown = undefined;

  /** Some answer has told how many there are. */
  private isCounted = false;
  private own: readonly Item[] = [];
  private ownTotal = 0;
  private readonly requests = ownRequests('PagedList');
  private stop = () => this.requests.cancel();
  private query: Query | null = null;
  /** What the last request was for, if it has failed. */
  private lost: typeof this.waitsFor = undefined;
  /** The rows in the store are those of another query. */
  private isOutdated = false;
  private asked = new Set<string>();
  private latest = 0;
  private readonly changes = createReplayBuffer<() => void>();

  constructor(public source: ListSource<Item>) {
    makeObservable<
      this,
      'own' | 'ownTotal' | 'isCounted' | 'isOutdated' | 'forget' | 'begin' | 'end' | 'take'
    >(this, {
      ownTotal: observable,
      isCounted: observable,
      next: observable,
      isLoaded: observable,
      waitsFor: observable,
      failure: observableRef,
      own: observableRef,
      isOutdated: observable,
      change: action,
      clear: action,
      forget: action,
      begin: action,
      take: action,
      end: action,
    });
  }

  get items(): readonly Item[] {
    if (!('items' in this.source)) return this.own;
    return this.isOutdated ? [] : this.source.items();
  }

  /** Nothing until it is known. It stays until another query is answered, or fails. */
  get total(): number | undefined {
    if (this.failure && this.items.length === 0) return undefined;
    const stored = 'items' in this.source ? this.source.total?.() : undefined;
    const total = stored ?? this.ownTotal;
    return this.isCounted || total > 0 ? total : undefined;
  }

  get isLoading(): boolean {
    return this.waitsFor !== undefined;
  }

  get isRefreshing(): boolean {
    return this.waitsFor === 'refreshed';
  }

  /** Another query. Rows stay until its first page is there. Tells whether that has come. */
  async load(query: Query = {}): Promise<boolean> {
    this.forget();
    this.query = query;
    return this.ask('first');
  }

  /** For a pull: the same list once more. Its rows stay until the first page is there. */
  refresh = async (): Promise<boolean> => !this.isRefreshing && this.ask('refreshed');

  /** Its rows as they are now: whoever stands far down in it stays there. */
  renew = (): Promise<boolean> => this.ask('first', Math.max(PAGE_SIZE, this.items.length));

  /** After a failure. */
  retry = (): Promise<boolean> => this.ask('first');

  /** For the end of the list: does nothing while a page is on its way or after the last one. */
  loadMore = async (): Promise<void> => {
    if (this.next && !this.isLoading) await this.ask('more');
  };

  /** For whoever pushes on at the end, where only the failure of the next page has stopped the list. */
  loadLost = (): void => {
    if (this.lost === 'more') this.loadMore();
  };

  /** For what is done to all rows, also to those of later pages. Tells whether they have come. */
  async loadAll(): Promise<boolean> {
    const { query } = this;
    while (this.next) {
      await when(() => !this.isLoading);
      await this.loadMore();
      if (this.failure || this.query !== query) return false;
    }
    return this.isLoaded;
  }

  /**
   * For rows that are added, changed or removed; the merge rules help. A page that is on its way may
   * not know of it yet, so the same is done to its rows.
   */
  change(edit: Edit<Item>): void {
    const before = this.own.length;
    this.own = edit(this.own);
    this.ownTotal = counted(this.ownTotal, this.own.length - before);
    this.changes.add(() => {
      this.own = edit(this.own);
    });
  }

  /** Nothing is asked for any more. */
  clear(): void {
    this.forget();
    this.isOutdated ||= this.query !== null;
    this.query = null;
    this.own = [];
  }

  private forget(): void {
    this.cancel();
    this.next = '';
    this.isLoaded = false;
    this.failure = undefined;
  }

  cancel(): void {
    if (!this.isLoading) return;
    this.stop();
    this.end();
  }

  private async ask(
    what: NonNullable<typeof this.waitsFor>,
    page_size = PAGE_SIZE,
  ): Promise<boolean> {
    if (!this.query) return false;
    const cursor = what === 'more' ? this.next : '';
    const mine = this.begin(what);
    const { ownTotal } = this;
    const isMine = () => mine === this.latest;
    let failure: unknown;
    try {
      const response = await this.send({ page_size, ...this.query }, cursor);
      // Nothing when the session has ended meanwhile.
      if (!isMine() || !response) return false;
      this.take(pageIn(response.data), cursor, ownTotal);
      return true;
    } catch (error) {
      if (!isCanceled(error)) failure = error;
      return false;
    } finally {
      if (isMine()) this.end(failure);
    }
  }

  private send(query: Query, cursor: string): Answer<PageBody<unknown>> {
    const { source } = this;
    if ('load' in source) {
      const { answer, cancel } = inTurn(() => source.load(query, cursor));
      this.stop = cancel;
      return answer;
    }
    // A later page is answered in the same form as the first.
    const read = source.read as PageReader<Item>;
    const missed = this.changes.mark();
    return this.requests.run<PageBody<Item>>(pageAt(read, query, cursor), {
      name: source.name,
      label: source.label,
      apply: (body) => {
        this.own = withPage(this.own, pageIn(body), cursor);
        for (const again of missed()) again();
      },
    });
  }

  private begin(what: typeof this.waitsFor): number {
    this.cancel();
    this.waitsFor = what;
    this.failure = undefined;
    this.latest += 1;
    return this.latest;
  }

  private take(page: CursorPage<unknown>, cursor: string, totalBefore: number): void {
    const { results, next, total_count } = page;
    if (!cursor) {
      this.asked.clear();
      // Rows that came or went meanwhile are in the list, not yet in its number.
      const isStored = 'items' in this.source;
      this.ownTotal = counted(total_count, isStored ? 0 : this.own.length - results.length);
    } else if (this.ownTotal === totalBefore) {
      // Otherwise rows came or went meanwhile, and are counted already.
      this.ownTotal = total_count ?? totalBefore;
    }
    this.asked.add(cursor);
    // A page without rows is the last one, whatever it names as the next; so is one that leads back.
    this.next = next && results.length > 0 && !this.asked.has(next) ? next : '';
    this.isOutdated = false;
    this.isCounted = true;
    this.isLoaded = true;
  }

  private end(failure?: unknown): void {
    this.lost = failure ? this.waitsFor : undefined;
    this.waitsFor = undefined;
    this.failure = failure;
    if (failure) this.source.onFailure?.(failure);
  }
}

/**
 * Loads when the screen opens and whenever the query differs; what is under way ends with the
 * screen. The first page asks for `PAGE_SIZE` rows if the query says nothing else. Without a query,
 * as with null before a search, the list is empty.
 */
export function usePagedList<Item>(
  source: ListSource<Item>,
  query: Query | null = {},
): PagedList<Item> {
  const store = useStore();
  const [list] = useState(() => new PagedList(source));
  useEffect(() => {
    list.source = source;
  });
  const queryText = JSON.stringify(query);
  const keepsRows = 'keepsRows' in source && source.keepsRows;
  useEffect(() => {
    if (!keepsRows || queryText === 'null') list.clear();
    if (queryText !== 'null') list.load(JSON.parse(queryText));
    return () => list.cancel();
  }, [list, queryText, keepsRows]);
  const holds = 'holds' in source ? source.holds : undefined;
  useEffect(() => {
    if (holds) return keepUpdated<Item>(store, holds, (edit) => list.change(edit));
  }, [store, list, holds]);
  return list;
}
