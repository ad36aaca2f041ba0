import { types } from 'mobx-state-tree';
import type { ApiResponse, RequestConfig } from '@/api/client';
import { getCursor, PAGE_SIZE } from '@/api/paging';
import type { CursorPage } from '@/records';
import type { FieldOf, RequestOptions } from './requests';

// Pagination for lists in stores. `usePagedList` is the same for screens.

export type Query = RequestConfig['params'];

/** An endpoint that responds with pages, with its ids already filled in. */
export type PageReader<Item> = (config: RequestConfig) => Promise<ApiResponse<CursorPage<Item>>>;

/** A field for a list of server records: an immutable value that is replaced as a whole. */
export const listOf = <Item>() => types.frozen<readonly Item[]>([]);

/** The rows of a page. The response may lack its list, or be empty. */
export function resultsOf<Item>(page: Partial<CursorPage<Item>> | undefined): readonly Item[] {
  return page?.results ?? [];
}

/**
 * Loads the first page by its query, or a later one by the `next` address of the page before. The
 * service limits the size of its pages: a first page that asks for more than `PAGE_SIZE` rows
 * consists of as many pages as that takes.
 */
export function pageAt<Item>(
  read: PageReader<Item>,
  params?: Query,
  cursor?: string,
): PageReader<Item> {
  return async (config) => {
    if (!cursor) {
      const size = Number(params?.page_size ?? PAGE_SIZE);
      const first = await read({ ...config, params });
      return size > PAGE_SIZE ? fillUp(first, size, config) : first;
    }
    const response = await getCursor<CursorPage<Item>>(cursor, config);
    if (response.data?.next !== cursor) return response;
    // A `next` that leads back to the same page would never end.
    return { ...response, data: { ...response.data, next: undefined } };
  };
}

/** Appends the next pages to the first one until it has `size` rows. */
async function fillUp<Item>(
  first: ApiResponse<CursorPage<Item>>,
  size: number,
  config: RequestConfig,
): Promise<ApiResponse<CursorPage<Item>>> {
  if (!first.data?.next) return first;
  const results = [...resultsOf(first.data)];
  let next: string | undefined = first.data.next;
  while (next && results.length < size) {
    const page: CursorPage<Item> = (await getCursor<CursorPage<Item>>(next, config)).data;
    results.push(...resultsOf(page));
    // An empty page is the last one.
    next = resultsOf(page).length > 0 ? page.next : undefined;
  }
  return { ...first, data: { ...first.data, results, next } };
}

/** Adds a page to a list: a first page replaces it, later ones are appended. */
export function withPage<Item>(
  list: readonly Item[],
  page: CursorPage<Item>,
  cursor?: string,
): readonly Item[] {
  return cursor ? [...list, ...resultsOf(page)] : resultsOf(page);
}

type ListFields<Store, Item> = {
  list: FieldOf<Store, readonly Item[]>;
  /** The field for the next page's address, empty after the last page. */
  next?: FieldOf<Store, string>;
  /** The field for the total, which the first page contains. */
  total?: FieldOf<Store, number>;
  /**
   * Keeps `next` until the new first page has arrived, instead of clearing it before the request.
   */
  isNextKept?: boolean;
};

/** Request options that add an arriving page to a list of the store. */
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
      // Use the current list: its rows may have changed during the request.
      lists[list] = withPage(lists[list] ?? [], page, cursor);
    },
  };
}
