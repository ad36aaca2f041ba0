import { useFocusEffect } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useCallback, useEffect, useState } from 'react';
import { getBanners } from '@/api/configuration';
import { readSaved, save } from '@/foundation/saved';
import { STORAGE_KEY_PROFILE_HAS_BANNERS } from '@/foundation/storageKeys';
import type { Banner } from '@/records';
import { BANNER_PLATFORM } from '@/stores/bannerPlatform';
import { usePagedList } from '@/stores/usePagedList';

const PROFILE_BANNERS = 3;

/**
 * Banners on the user's own profile. Their space is added or removed only while the profile isn't
 * visible, so that nothing moves.
 */
export function useProfileBanners(isMine: boolean) {
  const list = usePagedList<Banner>(
    { name: 'getProfileBanners', read: getBanners, onFailure: () => undefined },
    isMine ? { banner_type: PROFILE_BANNERS, platform_type: BANNER_PLATFORM } : null,
  );
  const [hasSpace, setHasSpace] = useState(true);
  useEffect(() => {
    if (!isMine) return;
    readSaved(STORAGE_KEY_PROFILE_HAS_BANNERS).then((had = true) => setHasSpace(had));
    return reaction(
      () => (list.isLoaded ? list.items.length > 0 : undefined),
      (has) => has !== undefined && save(STORAGE_KEY_PROFILE_HAS_BANNERS, has),
    );
  }, [isMine, list]);
  useFocusEffect(
    useCallback(
      () => () => {
        if (!list.isLoading) setHasSpace(list.items.length > 0);
      },
      [list],
    ),
  );
  return { list, hasSpace };
}
