import { useEffect, useState } from 'react';
import { readSaved, save } from '@/foundation/saved';
import type {
  STORAGE_KEY_PROFILE_MY_CREW_CHIP_INDEX,
  STORAGE_KEY_PROFILE_MY_FEED_CHIP_INDEX,
  STORAGE_KEY_PROFILE_MY_PRODUCT_CHIP_INDEX,
} from '@/foundation/storageKeys';

type ChipKey =
  | typeof STORAGE_KEY_PROFILE_MY_PRODUCT_CHIP_INDEX
  | typeof STORAGE_KEY_PROFILE_MY_CREW_CHIP_INDEX
  | typeof STORAGE_KEY_PROFILE_MY_FEED_CHIP_INDEX;

export type Chip = 0 | 1;
const chipOf = (index = 0): Chip => (index > 0 ? 1 : 0);

/** Which of two lists is shown. The profile's own tab remembers it. */
export function useChip(key: ChipKey, isKept: boolean) {
  const [chip, setChip] = useState<Chip>(0);
  useEffect(() => {
    if (isKept) readSaved(key).then((saved) => setChip(chipOf(saved)));
  }, [key, isKept]);
  const choose = (index: number) => {
    if (isKept) save(key, index);
    setChip(chipOf(index));
  };
  return [chip, choose] as const;
}
