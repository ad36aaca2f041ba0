import { action, makeObservable, observable, observableRef } from 'mobx';
import { useEffect, useState } from 'react';
import type { ApiResponse, RequestConfig } from '@/api/client';
import { isCanceled } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import type { CursorPage, Wrapped } from '@/api/types';
import { type PageReader, pageAt, type Query, withPage } from './paged';
import { type OwnRequests, ownRequests } from './useRequest';

/** Some endpoints answer their pages one level deeper. */
type WrappedReader<Item> = (
  config: RequestConfig,
) => Promise<ApiResponse<Wrapped<CursorPage<Item>>>>;

const pageIn = <Item>(body?: CursorPage<Item> | Wrapped<CursorPage<Item>>): CursorPage<Item> => {
  const page = body && 'data' in body ? body.data : body;
  return page || { results: [] };
};

type Source<Item> = {
  /** For the log and the crash reports. */
  name: string;
  read: PageReader<Item> | WrappedReader<Item>;
  /** Not called for a cancelled request. */
  onFailure?: (error: unknown) => void;
};

/** A list that one screen loads page by page. Its fields can be observed. */
export class PagedList<Item> {
  items: readonly Item[] = [];
  total = 0;
  /** Address of the next page, empty at the end. */
  next = '';
  /** An empty list says something only after the first load has ended. */
  isLoaded = false;
  isRefreshing = false;
  readonly requests: OwnRequests;
  private query: Query;

  constructor(public source: Source<Item>) {
    this.requests = ownRequests(source.name);
    makeObservable<this, 'end'>(this, {
      items: observableRef,
      total: observable,
      next: observable,
      isLoaded: observable,
      isRefreshing: observable,
      change: action,
      clear: action,
      refresh: action,
      end: action,
    });
  }

  get isLoading(): boolean {
    return this.requests.isLoading;
  }

  /** Starts anew; the rows stay until the first page is there. Tells whether it has come. */
  load(query?: Query): Promise<boolean> {
    this.query = query;
    return this.ask();
  }

  /** For a pull: the same list once more, with the indicator. */
  refresh = (): Promise<boolean> => {
    this.isRefreshing = true;
    return this.ask();
  };

  /** For the end of the list: does nothing while a page is on its way or after the last one. */
  loadMore = async (): Promise<void> => {
    if (this.next && !this.isLoading) await this.ask(this.next);
  };

  /** After a row was changed or removed; the merge rules help. */
  change(edit: (items: readonly Item[]) => readonly Item[]): void {
    this.items = edit(this.items);
  }

  clear(): void {
    this.requests.cancel();
    this.query = undefined;
    this.items = [];
    this.total = 0;
    this.next = '';
    this.isLoaded = false;
    this.isRefreshing = false;
  }

  private async ask(cursor?: string): Promise<boolean> {
    const query = { page_size: PAGE_SIZE, ...this.query };
    try {
      // A later page is answered in the same form as the first.
      const read = this.source.read as PageReader<Item>;
      const response = await this.requests.run(pageAt(read, query, cursor), {
        isForced: true,
        apply: (body) => {
          const page = pageIn(body);
          this.items = withPage(this.items, page, cursor);
          // A page without rows is the last one, whatever it names as the next.
          this.next = page.results?.length ? (page.next ?? '') : '';
          if (!cursor) this.total = page.total_count ?? 0;
        },
      });
      if (response) this.end();
      return response?.status === 200;
    } catch (error) {
      if (isCanceled(error)) return false;
      this.end();
      this.source.onFailure?.(error);
      return false;
    }
  }

  private end(): void {
    this.isLoaded = true;
    this.isRefreshing = false;
  }
}

/**
 * Loads when the screen opens and whenever the query differs; what is under way ends with the
 * screen. The first page asks for `PAGE_SIZE` rows if the query says nothing else. Without a query,
 * as with null before a search, the list is empty.
 */
export function usePagedList<Item>(
  source: Source<Item>,
  query: Query | null = {},
): PagedList<Item> {
  const [list] = useState(() => new PagedList(source));
  useEffect(() => {
    list.source = source;
  });
  const queryText = JSON.stringify(query);
  useEffect(() => {
    if (queryText === 'null') list.clear();
    else list.load(JSON.parse(queryText));
    return () => list.requests.cancel();
  }, [list, queryText]);
  return list;
}
