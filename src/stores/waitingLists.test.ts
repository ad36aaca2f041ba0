import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import type { CrewData, FollowUser, ProductData } from '@/api/types';
import { type Service, startService } from '../../service/testing';
import { signedInStore } from '../../test/signedInStore';
import type { RootStore } from './root';
import { PagedList } from './usePagedList';

let service: Service;
let user: RootStore['UserStore'];
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  user = signedInStore(service).UserStore;
});
it('two lists of the own profile load side by side', async () => {
  const products = new PagedList<ProductData>({
    items: () => user.mySellTotalProductList,
    load: (query, cursor) => user.getMyProductAsync('sell', 0, query, cursor) as never,
    cancel: () => user.requestMyProfileListAsyncCancel(),
  });
  const crews = new PagedList<CrewData>({
    items: () => user.joinCrewList,
    load: (query, cursor) => user.getMyCrewAsync('join', query, cursor),
    cancel: () => user.requestMyProfileListAsyncCancel(0),
    isBusy: () => user.isLoadingMyProfileList,
  });
  await Promise.all([products.load(), crews.load()]);
  expect(crews.isLoaded).toBe(true);
});

it('followers and followings load side by side', async () => {
  const list = (kind: 0 | 1) =>
    new PagedList<FollowUser>({
      items: () => (kind === 0 ? user.followerList : user.followingList),
      load: (query, cursor) => user.getMyFollowAsync(kind, query, cursor),
      cancel: () => user.requestMyFollowListAsyncCancel(),
      isBusy: () => user.isLoadingMyFollowList,
    });
  const [followers, followings] = [list(0), list(1)];
  await Promise.all([followers.load(), followings.load()]);
  expect(followings.isLoaded).toBe(true);
});

it('a new query for one tab leaves the others alone', async () => {
  const tab = (chip: 0 | 1) =>
    new PagedList<ProductData>({
      items: () =>
        chip === 0 ? user.mySellTotalProductList : (user.mySellProgressingProductList as never),
      load: (query, cursor) => user.getMyProductAsync('sell', chip, query, cursor) as never,
      cancel: () => user.requestMyProfileListAsyncCancel(chip),
      isBusy: () => user.isLoadingMyProfileList,
    });
  const [all, progressing] = [tab(0), tab(1)];
  const first = all.load();
  const other = progressing.load();
  const anew = all.load({ keyword: '텐트' });
  await Promise.all([first, other, anew]);
  expect(progressing.isLoaded).toBe(true);
});
