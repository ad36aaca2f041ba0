import { types } from 'mobx-state-tree';
import { save } from '@/foundation/saved';
import {
  STORAGE_KEY_USER_LOCATION_ID,
  STORAGE_KEY_USER_LOCATION_INDEX,
} from '@/foundation/storageKeys';
import type { Area, UserInfo } from '@/records';

type AreaChoice = { index: number; id: number };

const ALL_AREAS = { index: 0, id: 0 };
const ACTIVITY_AREA = 1;
const FIRST_INTEREST_AREA = 2;

/** The user's area at this index; undefined for all areas, or if the user has none there. */
export function areaAt(index: number, user?: Partial<UserInfo>): Area | undefined {
  if (index === ACTIVITY_AREA) return user?.area ?? undefined;
  return user?.interest_area?.[index - FIRST_INTEREST_AREA];
}

/**
 * Adapts the chosen index after the user's areas have changed. The activity area stays chosen even
 * if it is another place now. A chosen interest area keeps being chosen at its new index; if it is
 * gone, all areas are shown.
 */
export function keptChoice(choice: AreaChoice, user: Pick<UserInfo, 'area' | 'interest_area'>) {
  if (choice.index < ACTIVITY_AREA) return choice;
  if (choice.index === ACTIVITY_AREA)
    return user.area ? { ...choice, id: user.area.id } : ALL_AREAS;
  const place = (user.interest_area ?? []).findIndex(({ id }) => id === choice.id);
  return place < 0 ? ALL_AREAS : { ...choice, index: place + FIRST_INTEREST_AREA };
}

/**
 * Which of the user's areas the lists show: 0 all, 1 the activity area, from 2 on the interest
 * areas. Products and search share one choice, the community has its own.
 */
export const ChosenAreas = types
  .model({
    selectedLocationIndex: 0,
    selectedLocationId: 0,
    selectedLocationIndexCommunity: 0,
    selectedLocationIdCommunity: 0,
  })
  .actions((self) => ({
    setSelectedLocationIndex(index: number, isCommunity = false) {
      if (isCommunity) {
        self.selectedLocationIndexCommunity = index;
        return;
      }
      self.selectedLocationIndex = index;
      save(STORAGE_KEY_USER_LOCATION_INDEX, index);
    },
    setSelectedLocationId(id: number, isCommunity = false) {
      if (isCommunity) {
        self.selectedLocationIdCommunity = id;
        return;
      }
      self.selectedLocationId = id;
      save(STORAGE_KEY_USER_LOCATION_ID, id);
    },
  }))
  .actions((self) => ({
    /** Adapts both choices to the user's changed areas. */
    updateChosenAreas(user: Pick<UserInfo, 'area' | 'interest_area'>) {
      const products = { index: self.selectedLocationIndex, id: self.selectedLocationId };
      const community = {
        index: self.selectedLocationIndexCommunity,
        id: self.selectedLocationIdCommunity,
      };
      for (const [choice, isCommunity] of [
        [products, false],
        [community, true],
      ] as const) {
        const kept = keptChoice(choice, user);
        if (kept.index !== choice.index) self.setSelectedLocationIndex(kept.index, isCommunity);
        if (kept.id !== choice.id) self.setSelectedLocationId(kept.id, isCommunity);
      }
    },
  }));
