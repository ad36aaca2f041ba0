import { applySnapshot, getSnapshot } from 'mobx-state-tree';
import { expect, it, vi } from 'vitest';
import { restoreSession } from '@/app/start/session';
import * as pushToken from '@/foundation/pushToken';
import { restoreSaved, save } from '@/foundation/saved';
import * as keys from '@/foundation/storageKeys';
import { secureStore } from '@/platform/storage/secureStore';
import { startService } from '../../../service/testing';
import { createStore } from '../root';

/** A recognisable value for every field that isn't a flag. */
function filled(value: unknown): unknown {
  if (Array.isArray(value)) return [{ id: 1 }];
  if (typeof value === 'string') return 'x';
  if (typeof value === 'number') return 5;
  return typeof value === 'boolean' ? value : { 1: [{ id: 1 }] };
}

it("keeps only public data and the phone's own settings for the next user", () => {
  const root = createStore();
  const fields = Object.entries(getSnapshot(root)).flatMap(([store, snapshot]) =>
    Object.entries<unknown>(snapshot).map(([field, value]) => ({ store, field, value })),
  );
  const tree: Record<string, Record<string, unknown>> = {};
  for (const { store, field, value } of fields) {
    tree[store] = { ...tree[store], [field]: filled(value) };
  }
  applySnapshot(root, tree);

  root.AuthStore.initializeAuthStore();

  const now = getSnapshot(root) as typeof tree;
  const left = fields.filter(
    ({ store, field, value }) =>
      typeof value !== 'boolean' &&
      JSON.stringify(now[store]?.[field]) === JSON.stringify(filled(value)),
  );
  const names = left.map(({ store, field }) => `${store}.${field}`);
  expect(names.filter((name) => !name.startsWith('DataStore'))).toEqual([
    'AuthStore.blockUserErrorCode',
    'PaymentStore.paymentMethodList',
    'PaymentStore.paymentCardList',
    'PaymentStore.paymentCardQuotaList',
    'PaymentStore.paymentBankList',
    'HomeStore.homeModuleList',
    'ProductStore.productDetailModuleList',
    'CrewStore.crewChatHistoryList',
    'SearchStore.searchHistoryList',
    'SearchStore.searchLocationHistoryList',
    'SearchStore.searchChatHistoryList',
    'MediaStore.videoVolume',
  ]);
});

it('leaves the next user no bank account or push message of somebody who has given up signing in again', async () => {
  const service = await startService();
  const start = async () => {
    const root = createStore();
    await restoreSession(root, await restoreSaved(), { canRetry: async () => false });
    return root;
  };
  const { access, refresh, user } = service.signIn(1);
  await save(keys.STORAGE_KEY_JWT, access);
  await save(keys.STORAGE_KEY_REFRESH_TOKEN, refresh);
  await save(keys.STORAGE_KEY_USER_INFO, user);
  await save(keys.STORAGE_KEY_MY_BANK_ACCOUNT_LIST, service.world.member(1).accounts);
  // This start can't read the tokens, so the user has to sign in again.
  const broken = vi.spyOn(secureStore, 'get').mockRejectedValue(new Error('Busy'));
  const { AuthStore } = await start();
  broken.mockRestore();
  const signIn = async (id: number) => {
    const mobile = Number(service.world.member(id).info.mobile);
    await AuthStore.postUsersSendVerifySmsAsync({ mobile, android_hash_code: '' });
    return AuthStore.postUsersSmsLoginAsync({ mobile, auth_key: service.code(mobile) ?? '' });
  };
  const record = 'GET /accounts/users/1';
  service.next(record, { hold: true });
  signIn(1).catch(() => 'cancelled');
  await vi.waitFor(() => expect(service.requests(record)).toHaveLength(1), 10_000);
  const endMessages = vi.spyOn(pushToken, 'deletePushToken');
  AuthStore.postUsersSmsLoginAsyncCancel();
  expect(endMessages).toHaveBeenCalledOnce();
  await signIn(2);

  const next = await start();
  expect(next.AuthStore.userInfo?.id).toBe(2);
  expect(next.UserStore.myBankAccountList).toEqual([]);
  await service.close();
});
