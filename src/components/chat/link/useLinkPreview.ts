import { useEffect } from 'react';
import { readLinkPreview } from '@/foundation/linkPreview';
import type { LinkMetaData } from '@/foundation/storageKeys';
import { log } from '@/platform/log';
import { useStore } from '@/stores/root';

/** 30 days in milliseconds. */
const MAX_AGE = 2_592_000_000;

/** The preview of a linked page, loaded once and then cached. Call it in an `observer`. */
export function useLinkPreview(link: string): LinkMetaData | undefined {
  const { DataStore } = useStore();
  const stored = DataStore.linkMetaDataList[link];
  const isFresh = stored !== undefined && Date.now() - stored.created_at < MAX_AGE;
  useEffect(() => {
    if (isFresh) return;
    const abort = new AbortController();
    readLinkPreview(link, abort)
      .then((found) => {
        const isEmpty = Object.values(found).every((text) => text === '');
        if (!isEmpty) DataStore.addMetaDataList(link, { ...found, created_at: Date.now() });
      })
      .catch(() => log('A link has no preview'));
    return () => abort.abort();
  }, [isFresh, link, DataStore]);
  return isFresh ? stored : undefined;
}
