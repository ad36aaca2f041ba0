import { when } from 'mobx';
import { Platform } from 'react-native';
import { deletePushToken } from '@/foundation/pushToken';
import {
  STORAGE_KEY_BRAND_LIST,
  STORAGE_KEY_JOINED_CREW_CHAT_HISTORY,
  STORAGE_KEY_JWT,
  STORAGE_KEY_LINK_META_DATA_LIST,
  STORAGE_KEY_MESSAGE_ROOM_LIST,
  STORAGE_KEY_MY_BANK_ACCOUNT_LIST,
  STORAGE_KEY_MY_KEYWORD_LIST,
  STORAGE_KEY_PHOTO_PERMISSION_CHECKED,
  STORAGE_KEY_PUSH_TOKEN,
  STORAGE_KEY_REFRESH_TOKEN,
  STORAGE_KEY_USER_INFO,
  type StoredValues,
} from '@/foundation/storageKeys';
import { log } from '@/platform/log';
import { remainingTokenTime, TOKEN_RENEWAL_TIME } from '@/stores/auth/tokenTime';
import type { RootStore } from '@/stores/root';
import { runIsolated } from '@/stores/rootOf';
import type { Retries } from './retries';

type Saved = Partial<StoredValues>;

const sessionKeys = [STORAGE_KEY_JWT, STORAGE_KEY_REFRESH_TOKEN, STORAGE_KEY_USER_INFO];

/**
 * Restores the last session. Resolves with false if the token couldn't be renewed and the start has
 * to be repeated.
 */
export async function restoreSession(
  store: RootStore,
  saved: Saved,
  retries: Retries,
): Promise<boolean> {
  const jwt = saved[STORAGE_KEY_JWT];
  const refreshToken = saved[STORAGE_KEY_REFRESH_TOKEN];
  const user = saved[STORAGE_KEY_USER_INFO];
  const { AuthStore } = store;
  if (!jwt || !refreshToken || !user) {
    // Removes what is left of a session, unless the phone only can't read it now: its encrypted
    // store fails at times, and the next start may succeed.
    if (sessionKeys.every((key) => key in saved)) {
      AuthStore.initializeAuthStore();
      // Android can't do it offline, so somebody who has signed out in the mountains would still get
      // messages.
      deletePushToken();
    }
    // If somebody else signs in now, the sign-in removes this user's data.
    else if (user) AuthStore.setUserInfo(user);
    return true;
  }

  AuthStore.setJwt(jwt);
  AuthStore.setRefreshToken(refreshToken);
  AuthStore.setPushToken(saved[STORAGE_KEY_PUSH_TOKEN] ?? '');
  AuthStore.setUserInfo(user);
  restoreLists(store, saved);

  // If the user has switched apps meanwhile, the return has started a renewal.
  await when(() => !AuthStore.isLoadingToken);
  if (!AuthStore.refreshToken) return true;
  if (remainingTokenTime(AuthStore.jwt) < TOKEN_RENEWAL_TIME) {
    try {
      const response = await AuthStore.postAuthenticationsTokenRefreshAsync(true);
      if (response?.status !== 200) return true;
    } catch (error) {
      // A rejected token has ended the session, so there is nothing to retry.
      return !AuthStore.refreshToken || !(await retries.canRetry(error));
    }
  } else {
    log('Auto Login');
  }
  await resetActivity(store);
  await loadUser(store, retries);
  return true;
}

/** Each list is restored separately, so that a damaged one doesn't prevent the sign-in. */
function restoreLists(
  { CrewStore, DataStore, MessageStore, UserStore }: RootStore,
  saved: Saved,
): void {
  runIsolated(
    () =>
      DataStore.setIsPhotoPermissionChecked(
        Platform.OS !== 'ios' || saved[STORAGE_KEY_PHOTO_PERMISSION_CHECKED] === true,
      ),
    () => DataStore.setBrandList(saved[STORAGE_KEY_BRAND_LIST] ?? []),
    () => UserStore.setMyKeywordList(saved[STORAGE_KEY_MY_KEYWORD_LIST]),
    () => MessageStore.setMessageRoomList(saved[STORAGE_KEY_MESSAGE_ROOM_LIST]),
    () => CrewStore.setJoinedCrewChatHistoryList(saved[STORAGE_KEY_JOINED_CREW_CHAT_HISTORY]),
    () => UserStore.setMyBankAccountList(saved[STORAGE_KEY_MY_BANK_ACCOUNT_LIST]),
    () => DataStore.setMetaDataList(saved[STORAGE_KEY_LINK_META_DATA_LIST]),
  );
}

/**
 * Every start resets the activity filter, also in the service. The stored user keeps the last
 * activity until the token is valid, so that a repeated start still resets it in the service.
 */
async function resetActivity({ AuthStore }: RootStore): Promise<void> {
  const hadActivity = Boolean(AuthStore.userInfo?.activity);
  AuthStore.changeUserInfo(() => ({ activity: undefined, categories: [] }));
  if (!hadActivity) return;
  await AuthStore.postUsersResetActivityCategoryAsync().catch(() => undefined);
}

async function loadUser(store: RootStore, retries: Retries): Promise<void> {
  const { AuthStore } = store;
  try {
    await AuthStore.getAccountsUsersMeAsync();
    if (AuthStore.userInfo) AuthStore.signin();
  } catch (error) {
    if (AuthStore.jwt && (await retries.canRetry(error))) await loadUser(store, retries);
  }
}
