import { when } from 'mobx';
import { Platform } from 'react-native';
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

/**
 * Signs in whoever was signed in when the app was last closed. Answers false when the token could
 * not be renewed: the start then begins anew.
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
    AuthStore.initializeAuthStore();
    return true;
  }

  AuthStore.setJwt(jwt);
  AuthStore.setRefreshToken(refreshToken);
  AuthStore.setPushToken(saved[STORAGE_KEY_PUSH_TOKEN] ?? '');
  AuthStore.setUserInfo(user);
  restoreLists(store, saved);

  // Whoever looked at another app meanwhile has set off a renewal by coming back.
  await when(() => !AuthStore.isLoadingToken);
  if (!AuthStore.refreshToken) return true;
  if (remainingTokenTime(AuthStore.jwt) < TOKEN_RENEWAL_TIME) {
    try {
      const response = await AuthStore.postAuthenticationsTokenRefreshAsync(true);
      if (response?.status !== 200) return true;
    } catch (error) {
      // A refused token has ended the session: there is nothing to try again.
      return !AuthStore.refreshToken || !(await retries.mayTryAgain(error));
    }
  } else {
    log('Auto Login');
  }
  await resetActivity(store);
  await loadUser(store, retries);
  return true;
}

/** Each list by itself: none of them is worth the sign-in. */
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
 * Every launch begins with all activities, on the service as on the phone. The phone remembers the
 * last one until the token is good, so that a start that begins anew still tells the service.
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
    if (AuthStore.jwt && (await retries.mayTryAgain(error))) await loadUser(store, retries);
  }
}
