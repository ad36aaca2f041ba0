/*
 * Loads products and sends the user's actions on them: likes, hiding, pull-ups and deletions.
 * Requests run through families that own a loading flag and can be canceled. A successful action
 * doesn't write to lists directly but publishes an event; this store subscribes to the same events
 * for its own two lists, as other stores can for theirs. Resets cancel before they clear, because
 * a late response would fill a list again.
 */
import { types } from 'mobx-state-tree';
import { getProductDetailModules } from '@/api/configuration';
import type { Id } from '@/api/endpoint';
import { errorStatus } from '@/api/errors';
import {
  getHomeModulesProductsRelatedToRecentViewedProducts,
  getHomeModulesRecentViewedProducts,
} from '@/api/home';
import {
  deleteStoresProductsProductid,
  deleteUsersAddBlockGoods,
  deleteUsersAddLikeGoods,
  getStoresProducts,
  getStoresProductsProductid,
  postAccountsUsersUseridPurchasedGoodsDeletePurchased,
  postStoresProductsProductidPullUp,
  postUsersAddBlockGoods,
  postUsersAddLikeGoods,
} from '@/api/products';
import { recoverLost } from '@/api/retry';
import { addTrackUserProps } from '@/foundation/tracking/identity';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import type { CursorPage, ProductData, ProductDetailModule } from '@/records';
import { countOwn } from './countOwn';
import { counted, mergeById, removeById } from './merge';
import { intoList, listOf, pageAt, type Query, resultsOf } from './paged';
import { publish, publishCreated, subscribeStore } from './recordEvents';
import { type Answer, requestFamily, type Send } from './requests';
import { rootOf, runIsolated } from './rootOf';
import { signedInId } from './user/signedIn';

/**
 * The fields that hold whole products. The event handlers below loop over them, so a new list of
 * products has to be added here to follow changes and removals.
 */
const productLists = ['productList', 'recentViewedProductList'] as const;

/** Already deleted: an earlier attempt succeeded, but its response was lost. */
const isDone = (error: unknown) => errorStatus(error) === 404;

/** Products that several screens show. Changes to a product reach every list that holds it. */
export const ProductStore = types
  .model('ProductStore', {
    isLoadingProductDetailModule: false,
    isLoadingProduct: false,
    isLoadingProductFiltering: false,
    isLoadingRecentViewedProduct: false,
    isLoadingProductPullUp: false,
    isLoadingProductDelete: false,
    isLoadingPurchasedDelete: false,
    isLoadingProductLike: false,
    isLoadingProductBlock: false,
    getStoresProductsNext: '',
    getStoresRecentViewedProductsNext: '',
    productDetailModuleList: listOf<ProductDetailModule>(),
    productList: listOf<ProductData>(),
    recentViewedProductList: listOf<ProductData>(),
  })
  .actions((self) => ({
    // Handles the `product` event. The change needs the product's `id`, by which the row is found;
    // its other fields are merged into that row.
    changeOwnProduct(change: Partial<ProductData>): void {
      for (const list of productLists) self[list] = mergeById(self[list], change);
    },
    removeOwnProduct(productId: number): void {
      for (const list of productLists) self[list] = removeById(self[list], productId);
    },
  }))
  .actions((self) => ({
    // `mobx-state-tree` calls this hook by itself when the store is attached to its parent. From
    // then on published changes reach the two lists of this store as well, which is why the
    // actions below only publish.
    afterAttach: () =>
      subscribeStore(
        self,
        { product: self.changeOwnProduct, productRemoved: self.removeOwnProduct },
        productLists,
      ),
    /** Merges a change into the product in every list that holds it. */
    updateProductListItem(change?: Partial<ProductData>): void {
      if (change) publish(self, ({ product }) => product?.(change));
    },
    /**
     * Publishes a new trade status set by the seller. A product that is back on sale has no order,
     * and the response doesn't say so.
     */
    publishTradeStatus(change: Partial<ProductData>): void {
      // `order` is cleared first and the change spread over it, so an order contained in the
      // change wins and a missing one removes the old order from the rows.
      publish(self, ({ product }) => product?.({ order: undefined, ...change }));
      publishCreated(self, 'order');
    },
    removeProductList(productId: number): void {
      publish(self, ({ productRemoved }) => productRemoved?.(productId));
    },
  }))
  .actions((self) => ({
    /**
     * Updates the stores after one of the user's own products was deleted, here or on another
     * phone.
     */
    onOwnProductDeleted: (productId: number): void =>
      runIsolated(
        () => self.removeProductList(productId),
        () =>
          rootOf(self).AuthStore.changeUserInfo(({ seller_counts }) => ({
            seller_counts: {
              ...seller_counts,
              all_product_count: counted(seller_counts?.all_product_count, -1),
            },
          })),
      ),
  }))
  .actions((self) => {
    // Each family is tied to one loading flag. A call that comes while the same request is running
    // resolves with nothing, so callers must expect `undefined`.
    const modules = requestFamily(self, 'isLoadingProductDetailModule');
    const products = requestFamily(self, 'isLoadingProduct');
    const filtering = requestFamily(self, 'isLoadingProductFiltering');
    const viewed = requestFamily(self, 'isLoadingRecentViewedProduct');
    const pullUps = requestFamily(self, 'isLoadingProductPullUp');
    const deletions = requestFamily(self, 'isLoadingProductDelete');
    const purchases = requestFamily(self, 'isLoadingPurchasedDelete');
    const likes = requestFamily(self, 'isLoadingProductLike');
    const blocks = requestFamily(self, 'isLoadingProductBlock');

    /** Sends a like or unlike, then updates the product and the user's own counter. */
    const changeLike = (
      product: ProductData,
      isLike: boolean,
      name: string,
      send: Send<unknown>,
    ): Promise<Answer> => {
      // The count is based on the product as the screen passed it: 4 becomes 5 with a like, and 0
      // stays 0 when one is taken back. Without a count the field is left out, so that rows keep
      // theirs.
      const { like_count } = product;
      const { UserStore } = rootOf(self);
      const { prepare, count } = countOwn(self, 'like_products_count', isLike);
      // The order matters: a like first announces the product to the list of likes, and the change
      // that follows then reaches that row too. The same steps serve a success and the case in
      // `onError`.
      const steps = [
        () =>
          isLike
            ? publish(self, ({ liked }) => liked?.(product))
            : UserStore.removeLikeProductList(product.id),
        () =>
          // Only the changed fields: others may have changed since the product was drawn.
          self.updateProductListItem({
            id: product.id,
            is_like: isLike,
            ...(like_count !== undefined && { like_count: counted(like_count, isLike ? 1 : -1) }),
          }),
        count,
      ];
      return likes.run(send, {
        name,
        prepare,
        // A 404 to an unlike means that the like is gone already, so the stores are updated as
        // after a success. For a like, a 404 says no such thing and changes nothing.
        onError: (error) => !isLike && isDone(error) && runIsolated(...steps),
        afterwards: steps,
      });
    };

    return {
      getProductDetailModulesAsync: (): Promise<Answer<CursorPage<ProductDetailModule>>> =>
        modules.run((config) => getProductDetailModules(config), {
          outlivesSession: true,
          // Replaces the list as a whole, also with an empty one if the response has no rows.
          apply: (page) => {
            self.productDetailModuleList = resultsOf(page);
          },
        }),
      // Without `cursor` it loads a first page, which clears the next address before the request
      // and replaces the list on arrival. With one it appends that page and ignores `params`,
      // since the address already contains them.
      getStoresProductsAsync: (
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<ProductData>>> =>
        products.run(pageAt(getStoresProducts, params, cursor), {
          name: 'getStoresProducts',
          ...intoList(self, { list: 'productList', next: 'getStoresProductsNext' }, cursor),
        }),
      /** For screens that keep their own list. */
      getStoresProductsFilteringAsync: (
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<ProductData>>> =>
        filtering.run(pageAt(getStoresProducts, params, cursor), {
          name: 'getStoresProductsFiltering',
        }),
      getRecentViewedProductsAsync(
        kind: 'viewed' | 'similar',
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<ProductData>>> {
        // Both kinds share a list, an address and a family, so only one of them can be shown at a
        // time. `read` matters for the first page only: a later one is loaded by its address,
        // whichever kind is passed.
        const read =
          kind === 'viewed'
            ? getHomeModulesRecentViewedProducts
            : getHomeModulesProductsRelatedToRecentViewedProducts;
        return viewed.run(pageAt(read, params, cursor), {
          name: 'getStoresRecentViewedProducts',
          ...intoList(
            self,
            { list: 'recentViewedProductList', next: 'getStoresRecentViewedProductsNext' },
            cursor,
          ),
        });
      },

      // Raises a product in the lists, with a new price. If the answer gets lost, the product is
      // read again to see whether the service did it. An empty body leaves the rows alone, but
      // `publishCreated` still runs.
      postStoresProductsProductidPullUpAsync: (
        productId: Id,
        body: { price: number },
        /** How often it had been pulled up before. */
        lastCount = 0,
      ): Promise<Answer<ProductData | ''>> =>
        pullUps.run(
          (config) =>
            recoverLost(postStoresProductsProductidPullUp(productId, body, config), async () => {
              // A higher count than before proves that the pull-up arrived: with a `lastCount` of
              // 2, reading 3 makes this response the answer, while 2 gives `undefined`.
              // `lastCount` must therefore be the count from before the tap.
              const now = await getStoresProductsProductid(productId);
              return (now.data.total_pull_up_count ?? 0) > lastCount ? now : undefined;
            }),
          {
            name: 'postStoresProductsProductidPullUp',
            afterwards: [
              (product) => product && self.updateProductListItem(product),
              () => publishCreated(self, 'product'),
            ],
          },
        ),
      // Deletes an own product. Tracking belongs to the steps after a success, so a product that
      // turns out to be gone already updates the stores without being reported as deleted.
      deleteStoresProductsProductidAsync: (product: ProductData): Promise<Answer> =>
        deletions.run((config) => deleteStoresProductsProductid(product.id, config), {
          name: 'deleteStoresProductsProductid',
          // The caller still gets the rejection with the 404; only the stores are brought up to
          // date.
          onError: (error) => isDone(error) && self.onOwnProductDeleted(product.id),
          afterwards: [
            () => self.onOwnProductDeleted(product.id),
            () => addTrackUserProps('delete_count', 1),
            () =>
              trackEvent('delete_second', {
                product_id: product.id ?? -1,
                title: product.title ?? '',
                price: product.price ?? 0,
                location: product.area?.address ?? '',
              }),
            () => {
              // Read at this point and not before the request, because the first step has lowered
              // the counter by now: with 7 products before, the tag is 6.
              const { seller_counts } = rootOf(self).AuthStore.userInfo ?? {};
              oneSignalSendTag('upload_second', seller_counts?.all_product_count ?? 0);
            },
          ],
        }),
      // Takes a purchase off the user's list. `goods_id` is the id of the product, not that of the
      // trade shown in the row. The list and the counter are separate steps.
      postAccountsUsersUseridPurchasedGoodsDeletePurchasedAsync(body: {
        goods_id: number;
      }): Promise<Answer> {
        const { AuthStore, UserStore } = rootOf(self);
        return purchases.run(
          (config) =>
            postAccountsUsersUseridPurchasedGoodsDeletePurchased(signedInId(self), body, config),
          {
            name: 'postAccountsUsersUseridPurchasedGoodsDeletePurchased',
            afterwards: [
              () => UserStore.removeMyBuyProductList(body.goods_id),
              () =>
                AuthStore.changeUserInfo(({ buyer_counts }) => ({
                  buyer_counts: {
                    ...buyer_counts,
                    all_order_count: counted(buyer_counts?.all_order_count, -1),
                  },
                })),
            ],
          },
        );
      },

      postUsersAddLikeGoodsAsync: (product: ProductData): Promise<Answer> =>
        changeLike(product, true, 'postUsersAddLikeGoods', (config) =>
          postUsersAddLikeGoods({ goods_id: product.id }, config),
        ),
      // This call takes only a config, so the id travels in its `data` instead of a body argument.
      deleteUsersAddLikeGoodsAsync: (product: ProductData): Promise<Answer> =>
        changeLike(product, false, 'deleteUsersAddLikeGoods', (config) =>
          deleteUsersAddLikeGoods({ ...config, data: { goods_id: product.id } }),
        ),
      /** Hides a product for this user. */
      postUsersAddBlockGoodsAsync: (body: { block_goods_id: number }): Promise<Answer> =>
        blocks.run((config) => postUsersAddBlockGoods(body, config), {
          name: 'postUsersAddBlockGoods',
          afterwards: [() => self.removeProductList(body.block_goods_id)],
        }),
      // Has no step afterwards: the row was dropped when the product was hidden, so there is
      // nothing left here to show again.
      deleteUsersAddBlockGoodsAsync: (body: { block_goods_id: number }): Promise<Answer> =>
        blocks.run((config) => deleteUsersAddBlockGoods({ ...config, data: body }), {
          name: 'deleteUsersAddBlockGoods',
        }),

      getProductDetailModulesAsyncCancel: () => modules.cancel(),
      getStoresProductsAsyncCancel: () => products.cancel(),
      getStoresProductsFilteringAsyncCancel: () => filtering.cancel(),
      getRecentViewedProductsAsyncCancel: () => viewed.cancel(),
      postStoresProductsProductidPullUpAsyncCancel: () => pullUps.cancel(),
      deleteStoresProductsProductidAsyncCancel: () => deletions.cancel(),
      postAccountsUsersUseridPurchasedGoodsDeletePurchasedAsyncCancel: () => purchases.cancel(),
      // Likes and unlikes run in the same family, so this stops either of them.
      goodsLikeAsyncCancel: () => likes.cancel(),
      goodsBlockAsyncCancel: () => blocks.cancel(),
      clearAllProductRequest() {
        for (const family of [
          modules,
          products,
          filtering,
          viewed,
          pullUps,
          deletions,
          likes,
          blocks,
        ])
          family.cancel();
      },
    };
  })
  .actions((self) => ({
    /** Call it when the filter changes, so that old results don't show under the new one. */
    clearProductList() {
      // Has to come first: a response that arrived after the clearing would fill the list with
      // products of the old filter. It also frees the family, as the next load would be dropped
      // while the old one runs.
      self.getStoresProductsAsyncCancel();
      // Goes together with the rows, since a page loaded by the old address would be appended to
      // the new list.
      self.getStoresProductsNext = '';
      self.productList = [];
    },
    // There is nothing to empty, because these results are never stored here.
    initializeProductFilteringScreen: () => self.getStoresProductsFilteringAsyncCancel(),
    initializeProductRecentViewedScreen() {
      // Canceled before the clearing, so that no late page of either kind returns to the emptied
      // list.
      self.getRecentViewedProductsAsyncCancel();
      self.getStoresRecentViewedProductsNext = '';
      self.recentViewedProductList = [];
    },
  }))
  .actions((self) => ({
    // Stops requests before it empties the two product lists and their next addresses.
    // `productDetailModuleList` keeps its rows.
    initializeProductStore() {
      self.clearAllProductRequest();
      self.initializeProductFilteringScreen();
      self.initializeProductRecentViewedScreen();
      self.clearProductList();
    },
  }));
