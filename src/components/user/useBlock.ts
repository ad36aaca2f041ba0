import {
  deletetAccountsUsersUseridBlock,
  getAccountsUsersUseridAllProducts,
  postAccountsUsersUseridBlock,
} from '@/api/accounts';
import type { ProductData, UserInfo } from '@/records';
import { useStore } from '@/stores/root';
import { PagedList } from '@/stores/usePagedList';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** All products that a member offers. Rows of other lists don't name their seller. */
async function productsOf(sellerId: number): Promise<readonly ProductData[]> {
  const products = new PagedList<ProductData>({
    name: 'getAccountsUsersUseridAllProducts',
    read: (config) => getAccountsUsersUseridAllProducts(sellerId, config),
  });
  await products.load();
  await products.loadAll();
  return products.items;
}

/** Blocks or unblocks somebody and shows the toast. Resolves with whether it succeeded. */
export function useBlock(name: string) {
  const requests = useRequest(name, 'write');
  const { AuthStore, ProductStore, UserStore } = useStore();
  const toast = useToast();

  return async ({ id, nickname }: Partial<UserInfo>, isBlocked = false): Promise<boolean> => {
    if (id === undefined) return false;
    const request = isBlocked ? deletetAccountsUsersUseridBlock : postAccountsUsersUseridBlock;
    // Requested before the block, after which the service may refuse it.
    const products = isBlocked ? undefined : productsOf(id);
    try {
      const answer = await requests.run((config) => request(id, config));
      if (answer?.status !== 201 && answer?.status !== 204) return false;
      if (isBlocked) UserStore.onUserUnblocked();
      else {
        UserStore.onUserBlocked(id);
        products?.then((theirs) => {
          for (const product of theirs) ProductStore.removeProductList(product.id);
          // The service no longer counts those that the user likes either.
          AuthStore.renewUserInfo();
        });
      }
      toast.show(isBlocked ? 'unblockedUser' : 'blockedUser', { data: { nickname } });
      return true;
    } catch (error) {
      failureToast(toast, error);
      return false;
    }
  };
}
