import {
  SCREEN_MY_PROFILE_CREW,
  SCREEN_MY_PROFILE_FEED,
  SCREEN_MY_PROFILE_PRODUCT,
  SCREEN_PROFILE_CREW,
  SCREEN_PROFILE_FEED,
} from '@/foundation/routes';
import { openOrReturn, push } from '@/navigation/moves';

/** Functions that open the member's complete lists. */
export const fullLists = (profileId: number, isMine: boolean) => ({
  crews: (listType: 'create' | 'join') =>
    isMine
      ? openOrReturn(SCREEN_MY_PROFILE_CREW, { listType })
      : push(SCREEN_PROFILE_CREW, { profileId, listType }),
  posts: (listType: 'create' | 'join' | 'like') =>
    isMine
      ? openOrReturn(SCREEN_MY_PROFILE_FEED, { listType })
      : push(SCREEN_PROFILE_FEED, { profileId, listType }),
});

/** Opens the user's own trades, which others can't see. */
export const openTrades = (listType: 'sell' | 'buy' | 'like', tabIndex = 0) =>
  openOrReturn(SCREEN_MY_PROFILE_PRODUCT, { listType, ...(tabIndex > 0 && { tabIndex }) });

export type FullLists = ReturnType<typeof fullLists>;
