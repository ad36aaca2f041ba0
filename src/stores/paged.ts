import { types } from 'mobx-state-tree';
import type { ApiResponse, RequestConfig } from '@/api/client';
import { getCursor } from '@/api/paging';
import type { CursorPage } from '@/records';
import type { FieldOf, RequestOptions } from './requests';

export type Query = RequestConfig['params'];

/** An endpoint that answers in pages, with its ids filled in. */
export type PageReader<Item> = (config: RequestConfig) => Promise<ApiResponse<CursorPage<Item>>>;

/** A list of server records: one frozen value, replaced whole. */
export const listOf = <Item>() => types.frozen<readonly Item[]>([]);

/** An answer may lack its list, or be empty altogether. */
export function resultsOf<Item>(page: Partial<CursorPage<Item>> | undefined): readonly Item[] {
  return page?.results ?? [];
}

/** Asks for the first page by a query, for a later one by the address that the last one named. */
export function pageAt<Item>(
  read: PageReader<Item>,
  params?: Query,
  cursor?: string,
): PageReader<Item> {
  return async (config) => {
    if (!cursor) return read({ ...config, params });
    const response = await getCursor<CursorPage<Item>>(cursor, config);
    if (response.data?.next !== cursor) return response;
    // Who walks on to the end of a list would never arrive.
    return { ...response, data: { ...response.data, next: undefined } };
  };
}

/** The list with a page that has arrived: a first page replaces it, a later one goes to its end. */
export function withPage<Item>(
  list: readonly Item[],
  page: CursorPage<Item>,
  cursor?: string,
): readonly Item[] {
  return cursor ? [...list, ...resultsOf(page)] : resultsOf(page);
}

type ListFields<Store, Item> = {
  list: FieldOf<Store, readonly Item[]>;
  /** Holds the address of the next page, empty when there is none. */
  next?: FieldOf<Store, string>;
  /** Holds the total that the first page tells. */
  total?: FieldOf<Store, number>;
  /** `next` stands until the first page is there, instead of being emptied before it is asked. */
  isNextKept?: boolean;
};

/** Puts a page that arrives into a list of the store. */
export function intoList<Store extends object, Item>(
  self: Store,
  { list, next, total, isNextKept }: ListFields<Store, Item>,
  cursor?: string,
): Pick<RequestOptions<CursorPage<Item>>, 'prepare' | 'apply'> {
  const lists = self as Record<string, readonly Item[]>;
  const texts = self as Record<string, string>;
  const numbers = self as Record<string, number>;
  return {
    prepare: () => {
      if (next && !cursor && !isNextKept) texts[next] = '';
    },
    apply: (page) => {
      if (next) texts[next] = page?.next ?? '';
      if (total && !cursor) numbers[total] = page?.total_count ?? 0;
      // As it is now: rows may have changed while the page was on its way.
      lists[list] = withPage(lists[list] ?? [], page, cursor);
    },
  };
}
