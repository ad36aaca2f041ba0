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
import { type Answer, enqueueRequest } from './requests';
import { useStore } from './root';
import { ownRequests } from './useRequest';

type Edit<Item> = (items: readonly Item[]) => readonly Item[];

/** Some endpoints wrap their pages. */
type PageBody<Item> = CursorPage<Item> | Wrapped<CursorPage<Item>>;

type Failing = {
  /** Called instead of showing the error toast. Not called for cancelled requests. */
  onFailure?: (error: unknown) => void;
};

/** A list that belongs to the screen. */
export type OwnSource<Item> = Failing & {
  /** Name in logs and crash reports. */
  name: string;
  /** Label of failures there; by default the name followed by "Error". */
  label?: string;
  read: (config: RequestConfig) => Promise<ApiResponse<PageBody<Item>>>;
  /** The kind of its rows, which are then kept up to date with changes made anywhere in the app. */
  holds?: RecordKind;
  /** Keeps the rows of the last query visible until the new one has loaded. */
  keepsRows?: boolean;
};

/**
 * A list in a store, with the store's action that loads it. The rows may be derived from the stored
 * pages.
 */
export type StoredSource<Item> = Failing & {
  items: () => readonly Item[];
  /** The stored total, if there is one. */
  total?: () => number | undefined;
  load: (query: Query, cursor?: string) => Promise<Answer<PageBody<unknown>>>;
};

export type ListSource<Item> = OwnSource<Item> | StoredSource<Item>;

function pageIn<Item>(body: PageBody<Item>): CursorPage<Item> {
  const page = body && 'data' in body ? body.data : body;
  const isPage = page && ['results', 'next', 'total_count'].some((field) => field in page);
  // Without rows, the list may be `null` or missing.
  const results = page?.results ?? [];
  if (!isPage || !Array.isArray(results)) throw new Error('The answer is not a page');
  return { ...page, results };
}

/** A list with pagination. Its fields are observable. */
export class PagedList<Item> {
  /** Address of the next page, empty after the last. */
  next = '';
  /** Whether a first page has arrived; only then does an empty list mean that there is nothing. */
  isLoaded = false;
  waitsFor: 'first' | 'refreshed' | 'more' | undefined = undefined;
  /** The error of the last request, until the next one starts. */
  failure: unknown = undefined;

  /** Whether a response has contained the total. */
  private isCounted = false;
  private own: readonly Item[] = [];
  private ownTotal = 0;
  private readonly requests = ownRequests('PagedList');
  private stop = () => this.requests.cancel();
  private query: Query | null = null;
  /** The user has reached the end while the list reloads: the next page follows then. */
  private isMoreDue = false;
  /** The rows in the store belong to another query. */
  private isOutdated = false;
  private loadedCursors = new Set<string>();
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

  /** Undefined until known. Kept until another query has loaded or failed. */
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

  /**
   * Loads another query, keeping the rows until its first page arrives. Resolves with whether it
   * did.
   */
  async load(query: Query = {}): Promise<boolean> {
    this.forget();
    this.query = query;
    return this.ask('first');
  }

  /** Pull to refresh: reloads the list, keeping the rows until the first page arrives. */
  refresh = async (): Promise<boolean> => !this.isRefreshing && this.ask('refreshed');

  /** Reloads as many rows as are shown, so that the scroll position stays valid. */
  reloadShownRows = (): Promise<boolean> => this.ask('first', this.items.length);

  /** Loads the first page again after a failure. */
  retry = (): Promise<boolean> => this.ask('first');

  /** Call it at the end of the list. Does nothing after the last page. */
  loadMore = async (): Promise<void> => {
    if (!this.isLoading && this.next) await this.ask('more');
    else if (this.isLoading && this.waitsFor !== 'more') this.isMoreDue = this.items.length > 0;
  };

  /**
   * Loads all remaining pages, for actions on the whole list. Resolves with whether that succeeded.
   */
  async loadAll(): Promise<boolean> {
    const { query } = this;
    // It may be the first page.
    await when(() => !this.isLoading);
    while (this.query === query && this.next) {
      await this.loadMore();
      if (this.failure) return false;
      await when(() => !this.isLoading);
    }
    return this.query === query && this.isLoaded;
  }

  /**
   * Adds, changes or removes rows; see the functions of `merge`. Pages that are loading get the
   * same edit when they arrive, since they may be older.
   */
  change(edit: Edit<Item>): void {
    const before = this.own.length;
    this.own = edit(this.own);
    this.ownTotal = counted(this.ownTotal, this.own.length - before);
    this.changes.add(() => {
      this.own = edit(this.own);
    });
  }

  /** Cancels everything and empties the list. */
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
    this.isMoreDue = false;
    this.stop();
    this.end();
  }

  private async ask(what: NonNullable<typeof this.waitsFor>, minRows = 0): Promise<boolean> {
    if (!this.query) return false;
    const query = { page_size: PAGE_SIZE, ...this.query };
    query.page_size = Math.max(Number(query.page_size), minRows);
    const cursor = what === 'more' ? this.next : '';
    const mine = this.begin(what);
    const { ownTotal } = this;
    const isMine = () => mine === this.latest;
    let failure: unknown;
    try {
      const response = await this.send(query, cursor);
      // There is no response if the session has ended meanwhile.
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

  private send(query: Query, cursor: string): Promise<Answer<PageBody<unknown>>> {
    const { source } = this;
    if ('load' in source) {
      const { answer, cancel } = enqueueRequest(() => source.load(query, cursor));
      this.stop = cancel;
      return answer;
    }
    // Later pages have the same format as the first.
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
    const isMoreDue = what !== 'more' && (this.isMoreDue || this.waitsFor === 'more');
    this.cancel();
    this.isMoreDue = isMoreDue;
    this.waitsFor = what;
    this.failure = undefined;
    this.latest += 1;
    return this.latest;
  }

  private take(page: CursorPage<unknown>, cursor: string, totalBefore: number): void {
    const { results, next, total_count } = page;
    if (!cursor) {
      this.loadedCursors.clear();
      // Rows that were added or removed during the request are in the list, but not in its total
      // yet.
      const isStored = 'items' in this.source;
      this.ownTotal = counted(total_count, isStored ? 0 : this.own.length - results.length);
    } else if (this.ownTotal === totalBefore) {
      // Rows that were added or removed during the request are already counted.
      this.ownTotal = total_count ?? totalBefore;
    }
    this.loadedCursors.add(cursor);
    // An empty page ends the list whatever its `next` says, and so does one that leads back to an
    // earlier page.
    this.next = next && results.length > 0 && !this.loadedCursors.has(next) ? next : '';
    this.isOutdated = false;
    this.isCounted = true;
    this.isLoaded = true;
  }

  private end(failure?: unknown): void {
    const { isMoreDue } = this;
    this.isMoreDue = false;
    this.waitsFor = undefined;
    this.failure = failure;
    if (failure) this.source.onFailure?.(failure);
    else if (isMoreDue) this.loadMore();
  }
}

/**
 * A list that loads when the screen opens and whenever the query changes; its requests are
 * cancelled when the screen closes. The first page has `PAGE_SIZE` rows unless the query says
 * otherwise. With `null` for a query, as before a search, the list is empty.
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
