import { useReducer, useState } from 'react';
import { useScreenParams } from '@/navigation/screenParams';
import { useAddedPlace } from '@/navigation/useAddedPlace';
import { useStore } from '@/stores/root';
import { fromServer, postFormReducer } from './postForm';
import type { PostScreen } from './postVariants';

/** A screen's form, in its initial and its current state. */
export function usePostForm(screen: PostScreen, isRecord: boolean, isEdit: boolean) {
  const { AuthStore, DataStore } = useStore();
  const [{ originData = {}, isCrewFeed, crewData, isFixedCrewFeed = false }] =
    useScreenParams(screen);
  const [opened] = useState(() => ({
    isFixedCrewFeed,
    ...fromServer(isEdit ? originData : undefined, {
      isRecord,
      isCrewFeed,
      crewData,
      userArea: AuthStore.userInfo?.area,
      categories: DataStore.feedCategoryList,
      sportTypes: DataStore.sportTypeList,
    }),
  }));
  const [form, change] = useReducer(postFormReducer, opened);
  useAddedPlace(screen, (place) => change({ place }));
  return { opened, form, change };
}
