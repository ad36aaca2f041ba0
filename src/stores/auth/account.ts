import {
  deleteAccountsUsersUseridCrewsInterestArea,
  deleteUsersAddLikeArea,
  getAccountsUsersUserid,
  patchAccountsUsersUserid,
  postAccountsUsersUseridCrewsInterestArea,
  postAuthenticationsConfirm,
  postUsersAddLikeArea,
  postUsersCheckNickname,
  postUsersResetActivityCategory,
  postUsersSetArea,
  postUsersSetImage,
  postUsersSetNickname,
} from '@/api/accounts';
import type { UploadProgress } from '@/api/client';
import type { Id } from '@/api/endpoint';
import { recoverDone } from '@/api/retry';
import type { Area, UserInfo, Wrapped } from '@/records';
import { removeById, sameId } from '../merge';
import { type Answer, requestFamily } from '../requests';
import { rootOf } from '../rootOf';
import { UserRecord } from './record';

type AreaBody = { area_id: number };

const without = (areas: readonly Area[] | undefined, id: Id) => [...removeById(areas ?? [], id)];
/** The user may have been loaded during the request, and have the area already. */
const withArea = (areas: readonly Area[] | undefined, added: Area) => [
  ...without(areas, added.id),
  added,
];

/** For changes that are only stored on the phone but use the request runner like the others. */
const nothingToSend = async () => ({ status: 200, data: undefined });

/** Changes that users make to their own account. */
export const UserAccount = UserRecord.props({
  isLoadingUser: false,
  isLoadingActivity: false,
  isLoadingCategories: false,
  isLoadingLocation: false,
  isLoadingNickname: false,
  isLoadingImage: false,
  isLoadingAuthConfirm: false,
}).actions((self) => {
  const profile = requestFamily(self, 'isLoadingUser');
  const image = requestFamily(self, 'isLoadingImage');
  const nicknameCheck = requestFamily(self, 'isLoadingNickname');
  const nickname = requestFamily(self, 'isLoadingNickname');
  const area = requestFamily(self, 'isLoadingLocation');
  const interestAreas = requestFamily(self, 'isLoadingLocation');
  const activity = requestFamily(self, 'isLoadingActivity');
  const categories = requestFamily(self, 'isLoadingCategories');
  const identity = requestFamily(self, 'isLoadingAuthConfirm');
  const ownId = () => self.userInfo?.id ?? -1;

  return {
    patchAccountsUsersMeAsync(
      body: { weblink: string; description: string },
      onUploadProgress?: UploadProgress,
    ): Promise<Answer<Wrapped<Partial<UserInfo>>>> {
      return profile.run(
        ({ cancelToken }) => patchAccountsUsersUserid(ownId(), body, cancelToken, onUploadProgress),
        {
          name: 'patchAccountsUsersMe',
          apply: ({ data }) => self.changeUserInfo(() => data),
        },
      );
    },
    patchAccountsUsersMeAsyncCancel: () => profile.cancel(),

    postUsersSetImageAsync(body: {
      image_id: number;
    }): Promise<Answer<Wrapped<Pick<UserInfo, 'image'>>>> {
      return image.run((config) => postUsersSetImage(body, config), {
        name: 'postUsersSetImage',
        apply: ({ data }) => self.changeUserInfo((user) => ({ image: data?.image ?? user.image })),
      });
    },
    postUsersSetImageAsyncCancel: () => image.cancel(),

    /** 404 means that the nickname is available, so callers read the status of the failure. */
    postUsersCheckNicknameAsync(body: { nickname: string }): Promise<Answer> {
      return nicknameCheck.run((config) => postUsersCheckNickname(body, config), {
        name: 'postUsersCheckNickname',
      });
    },
    postUsersCheckNicknameAsyncCancel: () => nicknameCheck.cancel(),

    postUsersSetNicknameAsync(body: {
      nickname: string;
    }): Promise<Answer<Wrapped<Pick<UserInfo, 'nickname_updated_at'>>>> {
      return nickname.run((config) => postUsersSetNickname(body, config), {
        name: 'postUsersSetNickname',
        apply: ({ data }) =>
          self.changeUserInfo(() => ({
            nickname: body.nickname,
            nickname_updated_at: data?.nickname_updated_at,
          })),
      });
    },
    /** Also cancels the check, which precedes the change. */
    postUsersSetNicknameAsyncCancel() {
      nicknameCheck.cancel();
      nickname.cancel();
    },

    postUsersSetAreaAsync(chosen: Area): Promise<Answer> {
      return area.run((config) => postUsersSetArea({ area_id: chosen.id }, config), {
        name: 'postUsersSetArea',
        apply: () => self.changeUserInfo(() => ({ area: chosen })),
      });
    },
    postAccountsUsersUseridCrewsInterestAreaAsync(added: Area): Promise<Answer> {
      const body = { area_id: added.id };
      return area.run((config) => postAccountsUsersUseridCrewsInterestArea(ownId(), body, config), {
        name: 'postAccountsUsersUseridCrewsInterestArea',
        apply: () =>
          self.changeUserInfo(({ crew_interest_areas }) => ({
            crew_interest_areas: withArea(crew_interest_areas, added),
          })),
      });
    },
    postUsersSetAreaAsyncCancel: () => area.cancel(),

    postUsersAddLikeAreaAsync(added: Area): Promise<Answer> {
      return interestAreas.run((config) => postUsersAddLikeArea({ area_id: added.id }, config), {
        name: 'postUsersAddLikeArea',
        apply: () =>
          self.changeUserInfo(({ interest_area }) => ({
            interest_area: withArea(interest_area, added),
          })),
      });
    },
    deleteUsersAddLikeAreaAsync(body: AreaBody): Promise<Answer> {
      return interestAreas.run((config) => deleteUsersAddLikeArea({ ...config, data: body }), {
        name: 'deleteUsersAddLikeArea',
        apply: () =>
          self.changeUserInfo(({ interest_area }) => ({
            interest_area: without(interest_area, body.area_id),
          })),
      });
    },
    deleteAccountsUsersUseridCrewsInterestAreaAsync(body: AreaBody): Promise<Answer> {
      return interestAreas.run(
        (config) =>
          deleteAccountsUsersUseridCrewsInterestArea(ownId(), { ...config, data: { ...body } }),
        {
          name: 'deleteAccountsUsersUseridCrewsInterestArea',
          apply: () =>
            self.changeUserInfo(({ crew_interest_areas }) => ({
              crew_interest_areas: without(crew_interest_areas, body.area_id),
            })),
        },
      );
    },
    requestUsersAddLikeAreaAsyncCancel: () => interestAreas.cancel(),

    postUsersResetActivityCategoryAsync(): Promise<Answer> {
      return activity.run(postUsersResetActivityCategory, {
        name: 'postUsersResetActivityCategory',
        apply: () => self.changeUserInfo(() => ({ activity: undefined, categories: [] })),
      });
    },
    postUsersAddActivityAsync(body: { activity_id: number }): Promise<Answer> {
      const { activityCategoryList } = rootOf(self).DataStore;
      const chosen = activityCategoryList.find(({ id }) => sameId(id, body.activity_id));
      return activity.run(nothingToSend, {
        name: 'postUsersAddActivity',
        apply: () => self.changeUserInfo((user) => ({ activity: chosen ?? user.activity })),
      });
    },
    postUsersAddActivityAsyncCancel: () => activity.cancel(),

    postUsersAddCategoriesAsync(
      { category_ids }: { category_ids: readonly number[] },
      activityId: number,
    ): Promise<Answer> {
      const { activityCategoryList } = rootOf(self).DataStore;
      const chosen = activityCategoryList
        .find(({ id }) => sameId(id, activityId))
        ?.categories?.filter(({ id }) => category_ids.includes(id));
      return categories.run(nothingToSend, {
        name: 'postUsersAddCategories',
        apply: () => self.changeUserInfo(() => ({ categories: chosen ?? [] })),
      });
    },
    postUsersAddCategoriesAsyncCancel: () => categories.cancel(),

    /** Verifies the identity with the carrier's code. */
    postAuthenticationsConfirmAsync(
      body: { authentication_id: Id; authentication_otp: string },
      mobile: string,
    ): Promise<Answer> {
      // A code can be used only once, so after a lost response the user's record tells whether it
      // worked.
      const isVerified = async () =>
        (await getAccountsUsersUserid(ownId())).data.data.is_verified === true;
      return identity.run(
        (config) => recoverDone(postAuthenticationsConfirm(body, config), isVerified),
        {
          name: 'postAuthenticationsConfirm',
          isSecret: true,
          apply: () => self.changeUserInfo(() => ({ is_verified: true, mobile })),
        },
      );
    },
    postAuthenticationsConfirmAsyncCancel: () => identity.cancel(),
  };
});
