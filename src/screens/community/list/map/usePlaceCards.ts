import { type Dispatch, useEffect } from 'react';
import { getBoards } from '@/api/boards';
import { getCrews } from '@/api/crews';
import { useEvent } from '@/foundation/useEvent';
import type { CrewData, FeedData } from '@/records';
import { type Query, resultsOf } from '@/stores/paged';
import { keepUpdated } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import type { Cards, CommunityEvent, CommunityState } from '../communityState';
import type { MapPlace } from './mapPlaces';

/** Loads the posts or crews at the tapped place, and keeps them up to date. */
export function usePlaceCards(
  { tab, pressed }: CommunityState,
  query: Query,
  dispatch: Dispatch<CommunityEvent>,
): void {
  const store = useStore();
  const toast = useToast();
  const requests = useRequest('getLocationDetail');

  const read = async (params: Query): Promise<Partial<Cards> | undefined> => {
    if (tab === 'posts') {
      const response = await requests.run((config) => getBoards({ ...config, params }));
      return response?.status === 200 ? { posts: resultsOf(response.data) } : undefined;
    }
    const response = await requests.run((config) => getCrews({ ...config, params }));
    return response?.status === 200 ? { crews: resultsOf(response.data) } : undefined;
  };
  const load = useEvent(async (place: MapPlace) => {
    const { latitude, longitude } = place;
    let cards: Partial<Cards> | undefined;
    try {
      cards = await read({ ...query, latitude, longitude });
    } catch (error) {
      failureToast(toast, error, { refused: 'errorAccessFail', gone: 'errorNotfoundPost' });
    }
    dispatch({ type: 'answer', place, cards });
  });
  useEffect(() => {
    if (!pressed) return;
    load(pressed);
    return () => requests.cancel();
  }, [pressed, requests]);

  useEffect(
    () =>
      keepUpdated<FeedData>(store, 'post', (change) =>
        dispatch({ type: 'change', edit: (cards) => ({ ...cards, posts: change(cards.posts) }) }),
      ),
    [store, dispatch],
  );
  useEffect(
    () =>
      keepUpdated<CrewData>(store, 'crew', (change) =>
        dispatch({ type: 'change', edit: (cards) => ({ ...cards, crews: change(cards.crews) }) }),
      ),
    [store, dispatch],
  );
}
