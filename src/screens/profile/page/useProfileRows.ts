/*
 * Holds the three endless lists of a profile together with the filters of its products. A list
 * whose query is null has nothing to request; the others follow their query, so changing the
 * sorting, sport or period changes what they ask for. Events about posts and orders reload the
 * lists they concern.
 */
import { useState } from 'react';
import { getAccountsUsersUseridAllProducts, getAccountsUsersUseridBoards } from '@/api/accounts';
import type { FeedData, ProductData } from '@/records';
import { usePagedList } from '@/stores/usePagedList';
import { useListFailure } from '@/ui/list/useListFailure';
import { useReloadAfterCreate } from '@/ui/list/useReloadAfterCreate';
import { isOutsideFilter, useReloadOutdatedRows } from '@/ui/list/useReloadOutdatedRows';
import type { RecordQuery } from './profileView';

/** The endless lists of a profile: products for sale, and activity records. */
export function useProfileRows(profileId: number, isMine: boolean, recordQuery: RecordQuery) {
  const [sorting, setSorting] = useState('latest');
  const [isInProgress, setIsInProgress] = useState(false);
  const onFailure = useListFailure();
  // Shared by both product lists, which read the same endpoint and differ only in `status`.
  const products = {
    read: (config: Parameters<typeof getAccountsUsersUseridAllProducts>[1]) =>
      getAccountsUsersUseridAllProducts(profileId, config),
    holds: 'product',
    onFailure,
  } as const;
  // The user's own profile shows no endless product list, hence no query.
  const all = usePagedList<ProductData>(
    { ...products, name: 'getAccountsUsersUseridAllProducts' },
    isMine ? null : { sort: sorting },
  );
  const inProgress = usePagedList<ProductData>(
    { ...products, name: 'getAccountsUsersUseridAllProducts status: 1' },
    isMine ? null : { status: 1, sort: sorting },
  );
  // A negative `profileId` means that no member was given, so nothing is requested.
  const records = usePagedList<FeedData>(
    {
      name: 'getAccountsUsersUseridBoards',
      read: (config) => getAccountsUsersUseridBoards(profileId, config),
      holds: 'post',
      onFailure,
    },
    profileId < 0 ? null : { is_activity_stats: true, ...recordQuery },
  );
  useReloadAfterCreate('post', records);
  // `recordQuery.sport_type_id` is undefined while all sports are selected.
  useReloadOutdatedRows('post', records, ({ activity_stats }) =>
    isOutsideFilter(activity_stats?.sport_type_id, recordQuery.sport_type_id),
  );
  // The user has bought one of these products, or returned it.
  useReloadAfterCreate('order', [all, inProgress]);
  const lists = [records, all, inProgress];
  return {
    store: { all, inProgress, isInProgress, setIsInProgress, sorting, setSorting },
    records,
    refresh: () => {
      for (const list of lists) list.refresh();
    },
    /** Retries the lists that have failed. */
    retry: () => {
      // Lists that have loaded keep their rows.
      for (const list of lists) if (list.failure) list.retry();
    },
  };
}

/**
 * Derived from the hook, so the components that take these lists follow its changes.
 */
export type ProfileRows = ReturnType<typeof useProfileRows>;
export type ProfileStore = ProfileRows['store'];
