import { types } from 'mobx-state-tree';
import { forget, save } from '@/foundation/saved';
import { STORAGE_KEY_USER_INFO } from '@/foundation/storageKeys';
import { strings } from '@/foundation/strings';
import { setTrackUserProps } from '@/foundation/tracking/identity';
import type { Activity, UserInfo } from '@/records';
import { sameId } from '../merge';
import { publish } from '../recordEvents';
import { createReplayBuffer } from '../replayBuffer';
import { rootOf, runIsolated } from '../rootOf';

const ALL_ACTIVITIES = 0;

/**
 * The signed-in user's record. All changes go through here, which also updates storage and
 * statistics.
 */
export const UserRecord = types
  .model({
    /** Undefined while nobody is signed in or the record isn't loaded yet. */
    userInfo: types.frozen<UserInfo | undefined>(undefined),
  })
  .actions((self) => ({
    setUserInfo(record?: UserInfo): void {
      const user = record && withTextMobile(record);
      const last = self.userInfo;
      self.userInfo = user;
      if (user) save(STORAGE_KEY_USER_INFO, user);
      else forget(STORAGE_KEY_USER_INFO);

      const { DataStore, UserStore } = rootOf(self);
      const { activityCategoryList, abTestType, abTestTypeActivity } = DataStore;
      const { product, name } = activityTexts(user, activityCategoryList);
      runIsolated(
        () => user && UserStore.updateChosenAreas(user),
        () =>
          user && isRenamed(user, last) && publish(self, ({ member }) => member?.(nameOf(user))),
        () => setTrackUserProps(user, product, name, abTestType, abTestTypeActivity),
      );
    },
  }))
  .actions((self) => {
    const changes = createReplayBuffer<Partial<UserInfo>>();
    return {
      /** Merges a change into the current record. Does nothing while nobody is signed in. */
      changeUserInfo(change: (user: UserInfo) => Partial<UserInfo>): void {
        if (!self.userInfo) return;
        const fields = change(self.userInfo);
        changes.add(fields);
        self.setUserInfo({ ...self.userInfo, ...fields });
      },
      /**
       * Call it before loading the record, and pass the response to the function that it returns:
       * changes made during the request are kept.
       */
      beginUserInfoLoad() {
        const missed = changes.mark();
        return (answer: UserInfo): void =>
          self.setUserInfo(Object.assign({}, self.userInfo, answer, ...missed()));
      },
    };
  })
  .actions((self) => ({
    /**
     * Turning on the notifications of a single crew or chat also turns on those of crews in
     * general.
     */
    enableCrewNotifications: () =>
      self.changeUserInfo(({ notification }) => ({
        notification: {
          ...notification,
          crew_notification: { ...notification?.crew_notification, allow_crew_push: true },
        },
      })),
  }));

/** The service may send the phone number as a JSON number. */
const withTextMobile = (user: UserInfo): UserInfo =>
  user.mobile ? { ...user, mobile: String(user.mobile) } : user;

/** The fields that other records embed. */
const nameOf = ({ id, nickname, image, description }: UserInfo) => ({
  id,
  nickname,
  image,
  description,
});

const isRenamed = (user: UserInfo, last?: UserInfo) =>
  sameId(user.id, last?.id) &&
  (user.nickname !== last?.nickname ||
    user.image?.url !== last.image?.url ||
    user.description !== last.description);

/** The user's activity and its chosen categories, by name, for the statistics. */
function activityTexts(user: UserInfo | undefined, activities: readonly Activity[]) {
  if (user?.activity?.id === ALL_ACTIVITIES) return { product: 'all_all', name: strings.outdoor };
  const activity = activities.find(({ id }) => id === user?.activity?.id);
  if (!activity) return { product: '', name: '' };
  const chosen = activity.categories?.filter(({ id }) =>
    user?.categories?.some((category) => category.id === id),
  );
  const product = chosen?.map(({ name }) => `${activity.name}_${name}`).join(',') ?? '';
  return { product, name: activity.name };
}
