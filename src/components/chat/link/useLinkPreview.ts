import { useEffect } from 'react';
import { readLinkPreview } from '@/foundation/linkPreview';
import type { LinkMetaData } from '@/foundation/storageKeys';
import { log } from '@/platform/log';
import { useStore } from '@/stores/root';

/** 30 days. */
const MAX_AGE = 2_592_000_000;

/** What a linked page tells about itself: asked once, then known. To be read in an observer. */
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
