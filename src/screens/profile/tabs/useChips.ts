import { useEffect, useState } from 'react';
import { readSaved, save } from '@/foundation/saved';
import {
  STORAGE_KEY_PROFILE_MY_CREW_CHIP_INDEX,
  STORAGE_KEY_PROFILE_MY_FEED_CHIP_INDEX,
  STORAGE_KEY_PROFILE_MY_PRODUCT_CHIP_INDEX,
} from '@/foundation/storageKeys';

const keys = {
  products: STORAGE_KEY_PROFILE_MY_PRODUCT_CHIP_INDEX,
  crews: STORAGE_KEY_PROFILE_MY_CREW_CHIP_INDEX,
  posts: STORAGE_KEY_PROFILE_MY_FEED_CHIP_INDEX,
} as const;

type Group = keyof typeof keys;
const groups = Object.keys(keys) as Group[];

const first = { products: 0, crews: 0, posts: 0 } as const;
const chipAt = (index = 0) => (index > 0 ? 1 : 0);

/**
 * The selected chip of each group. For the profile tab it is stored on the phone, and undefined
 * until that has been read.
 */
export function useChips(isKept: boolean) {
  const [chips, setChips] = useState<Record<Group, 0 | 1> | undefined>(isKept ? undefined : first);
  useEffect(() => {
    if (!isKept) return;
    Promise.all(groups.map(async (group) => [group, chipAt(await readSaved(keys[group]))])).then(
      (saved) => setChips(Object.fromEntries(saved)),
    );
  }, [isKept]);
  if (!chips) return;
  const choose = (group: Group, index: number) => {
    if (isKept) save(keys[group], index);
    setChips({ ...chips, [group]: chipAt(index) });
  };
  return { ...chips, choose };
}

export type Chips = NonNullable<ReturnType<typeof useChips>>;
