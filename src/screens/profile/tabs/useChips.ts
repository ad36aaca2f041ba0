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

/** Which of its two lists each group shows. The phone remembers it for the profile's own tab. */
export function useChips(isKept: boolean) {
  const [chips, setChips] = useState<Record<Group, 0 | 1>>({ products: 0, crews: 0, posts: 0 });
  const show = (group: Group, index: number) =>
    setChips((last) => ({ ...last, [group]: index > 0 ? 1 : 0 }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: once
  useEffect(() => {
    if (!isKept) return;
    for (const group of groups) readSaved(keys[group]).then((saved = 0) => show(group, saved));
  }, [isKept]);
  const choose = (group: Group, index: number) => {
    if (isKept) save(keys[group], index);
    show(group, index);
  };
  return { ...chips, choose };
}

export type Chips = ReturnType<typeof useChips>;
