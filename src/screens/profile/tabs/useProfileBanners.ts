import { reaction } from 'mobx';
import { useEffect, useState } from 'react';
import { getBanners } from '@/api/configuration';
import { readSaved, save } from '@/foundation/saved';
import { STORAGE_KEY_PROFILE_HAS_BANNERS } from '@/foundation/storageKeys';
import type { Banner } from '@/records';
import { BANNER_PLATFORM } from '@/stores/bannerPlatform';
import { usePagedList } from '@/stores/usePagedList';

const PROFILE_BANNERS = 3;

/** Banners for one's own profile. Where there were none the last time, no place is kept for them. */
export function useProfileBanners(isMine: boolean) {
  const list = usePagedList<Banner>(
    { name: 'getProfileBanners', read: getBanners, onFailure: () => undefined },
    isMine ? { banner_type: PROFILE_BANNERS, platform_type: BANNER_PLATFORM } : null,
  );
  const [areExpected, setAreExpected] = useState(true);
  useEffect(() => {
    if (!isMine) return;
    readSaved(STORAGE_KEY_PROFILE_HAS_BANNERS).then((had = true) => setAreExpected(had));
    return reaction(
      () => (list.isLoaded ? list.items.length > 0 : undefined),
      (has) => has !== undefined && save(STORAGE_KEY_PROFILE_HAS_BANNERS, has),
    );
  }, [isMine, list]);
  return { list, areExpected };
}
