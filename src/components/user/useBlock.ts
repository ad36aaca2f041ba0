import {
  deletetAccountsUsersUseridBlock,
  getAccountsUsersUseridAllProducts,
  postAccountsUsersUseridBlock,
} from '@/api/accounts';
import type { ProductData, UserInfo } from '@/records';
import { type RootStore, useStore } from '@/stores/root';
import { PagedList } from '@/stores/usePagedList';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/**
 * Removes a blocked member's products from all lists. Their rows don't name the seller, so the
 * member's own list tells which they are.
 */
async function removeProductsOf(sellerId: number, store: RootStore): Promise<void> {
  const products = new PagedList<ProductData>({
    name: 'getBlockedUsersProducts',
    read: (config) => getAccountsUsersUseridAllProducts(sellerId, config),
  });
  await products.load();
  await products.loadAll();
  for (const { id } of products.items) store.ProductStore.removeProductList(id);
  // The service no longer counts those that the user likes either.
  store.AuthStore.renewUserInfo();
}

/** Blocks or unblocks somebody and shows the toast. Resolves with whether it succeeded. */
export function useBlock(name: string) {
  const requests = useRequest(name, 'write');
  const store = useStore();
  const { UserStore } = store;
  const toast = useToast();

  return async ({ id, nickname }: Partial<UserInfo>, isBlocked = false): Promise<boolean> => {
    if (id === undefined) return false;
    const request = isBlocked ? deletetAccountsUsersUseridBlock : postAccountsUsersUseridBlock;
    try {
      const answer = await requests.run((config) => request(id, config));
      if (answer?.status !== 201 && answer?.status !== 204) return false;
      if (isBlocked) UserStore.onUserUnblocked();
      else {
        UserStore.onUserBlocked(id);
        removeProductsOf(id, store);
      }
      toast.show(isBlocked ? 'unblockedUser' : 'blockedUser', { data: { nickname } });
      return true;
    } catch (error) {
      failureToast(toast, error);
      return false;
    }
  };
}
