/*
 * Holds the home's sections and the items shown in them, and fills both from the server. The list
 * of sections should be loaded first, because `sizeOf` reads from it how many rows each section
 * asks for. Most sections then load through `fill`, which joins a request family, a reader and the
 * list to write; products by activity go into a record keyed by activity id instead. Record events
 * from other stores arrive through the subscription in `afterAttach` and update the same lists, so
 * a like or a removal shows here without a reload.
 */
import { types } from 'mobx-state-tree';
import { getBanners, getHomeModules } from '@/api/configuration';
import {
  getHomeModulesBoards,
  getHomeModulesCrews,
  getHomeModulesProducts,
  getHomeModulesProductsRelatedToRecentViewedProducts,
  getHomeModulesRecentViewedProducts,
} from '@/api/home';
import { PAGE_SIZE } from '@/api/paging';
import type {
  Banner,
  CrewData,
  CursorPage,
  FeedData,
  HomeModule,
  HomeModuleType,
  ProductData,
} from '@/records';
import { BANNER_PLATFORM } from './bannerPlatform';
import { mergeById, mergePost, removeById, removePost, withTileImage } from './merge';
import { intoList, listOf, type PageReader, pageAt, type Query, resultsOf } from './paged';
import { subscribeStore } from './recordEvents';
import { type Answer, type FieldOf, type RequestFamily, requestFamily } from './requests';

const HOME_BANNERS = 2;

/**
 * `changeProducts`, `isBare` and the subscription all go through these names. A product list
 * missing here would get no edits from events. `as const` keeps the names literal, which lets
 * `self[list]` be typed as a list of products.
 */
const productLists = [
  'homeRecentViewedProductList',
  'homeRecentViewedProductSimilarList',
  'homePopularProductList',
  'homeNewProductList',
] as const;

/** The home: its sections in the server's order, and a list of items for each kind of section. */
export const HomeStore = types
  .model('HomeStore', {
    isLoadingHomeModule: false,
    isLoadingHomeBanner: false,
    isLoadingHomeFeed: false,
    isLoadingHomeRecentViewedProduct: false,
    isLoadingHomeRecentViewedProductSimilar: false,
    isLoadingHomeStoresProductsPopular: false,
    isLoadingHomeStoresProductsNew: false,
    isLoadingHomePopularCrew: false,
    homeModuleList: listOf<HomeModule>(),
    homeBannerList: listOf<Banner>(),
    homeFeedList: listOf<FeedData>(),
    homeRecentViewedProductList: listOf<ProductData>(),
    homeRecentViewedProductSimilarList: listOf<ProductData>(),
    homePopularProductList: listOf<ProductData>(),
    homeNewProductList: listOf<ProductData>(),
    homePopularCrewList: listOf<CrewData>(),
    /** By activity id. */
    homeActivityProductList: types.frozen<Readonly<Record<number, readonly ProductData[]>>>({}),
  })
  .views((self) => ({
    /** All sections are empty. */
    get isBare() {
      // Banners and the list of sections do not count, so a home that shows nothing but banners is
      // still bare. Activities count by their rows: both an empty record and one like { 1: [] }
      // give true.
      const lists = [self.homeFeedList, self.homePopularCrewList];
      const products = productLists.map((list) => self[list]);
      return [...lists, ...products, ...Object.values(self.homeActivityProductList)].every(
        (list) => list.length === 0,
      );
    },
  }))
  .actions((self) => ({
    // Runs `edit` once per list, so it has to cope with lists that do not hold the product. The
    // activity record is frozen and is therefore rebuilt as a whole; its ids pass through as
    // strings, which address the same entries as the numbers.
    changeProducts(edit: (products: readonly ProductData[]) => readonly ProductData[]) {
      for (const list of productLists) self[list] = edit(self[list]);
      self.homeActivityProductList = Object.fromEntries(
        Object.entries(self.homeActivityProductList).map(([id, list]) => [id, edit(list)]),
      );
    },
  }))
  .actions((self) => ({
    updateHomeProductListItem(change?: Partial<ProductData>) {
      self.changeProducts((products) => mergeById(products, change));
    },
    removeHomeProductList(productId: number) {
      self.changeProducts((products) => removeById(products, productId));
    },
    updateHomeFeedListItem(change?: Partial<FeedData>) {
      // Posts need their own merge, since a crew's post has a second number within its crew
      // besides its community id.
      self.homeFeedList = mergePost(self.homeFeedList, change);
    },
    // `id` is the community id unless a `crewId` comes with it; `FeedStore` publishes -1 when
    // there is none.
    removeHomeFeedList(id: number, crewId?: number) {
      self.homeFeedList = removePost(self.homeFeedList, id, crewId);
    },
    updateHomeCrewListItem(crew?: Partial<CrewData>) {
      self.homePopularCrewList = mergeById(self.homePopularCrewList, crew);
    },
    removeHomeCrewList(crewId: number) {
      self.homePopularCrewList = removeById(self.homePopularCrewList, crewId);
    },
  }))
  .actions((self) => ({
    // Runs once the store is attached to its parent. The handlers it passes are declared in the
    // block above, so that they exist on `self` by then.
    afterAttach: () =>
      subscribeStore(
        self,
        {
          // The tile image is prepared here and not in the update action, so a direct call of
          // `updateHomeProductListItem` merges the change just as it is given.
          product: (product) => self.updateHomeProductListItem(withTileImage(product)),
          productRemoved: self.removeHomeProductList,
          post: self.updateHomeFeedListItem,
          postRemoved: self.removeHomeFeedList,
          crew: (crew) => self.updateHomeCrewListItem(withTileImage(crew)),
          crewRemoved: self.removeHomeCrewList,
        },
        [...productLists, 'homeActivityProductList', 'homeFeedList'],
      ),
  }))
  .actions((self) => {
    const modules = requestFamily(self, 'isLoadingHomeModule');
    const banners = requestFamily(self, 'isLoadingHomeBanner');
    const boards = requestFamily(self, 'isLoadingHomeFeed');
    const viewed = requestFamily(self, 'isLoadingHomeRecentViewedProduct');
    const related = requestFamily(self, 'isLoadingHomeRecentViewedProductSimilar');
    const popular = requestFamily(self, 'isLoadingHomeStoresProductsPopular');
    const latest = requestFamily(self, 'isLoadingHomeStoresProductsNew');
    const crews = requestFamily(self, 'isLoadingHomePopularCrew');
    // Has no loading flag. One family serves all activities, told apart by the key of each
    // request.
    const byActivity = requestFamily(self);

    /** The number of items that the first section of this type shows. */
    const sizeOf = (type: HomeModuleType, activityId?: number) =>
      self.homeModuleList.find(
        (module) =>
          module.type === type && (activityId === undefined || module.activity?.id === activityId),
      )?.max_limit ?? PAGE_SIZE;

    /** Sections show a single page. */
    const fill = <Item>(
      family: RequestFamily,
      list: FieldOf<typeof self, readonly Item[]>,
      read: PageReader<Item>,
      params: Query,
    ): Promise<Answer<CursorPage<Item>>> =>
      family.run(pageAt(read, params), intoList<typeof self, Item>(self, { list }));

    return {
      getHomeModulesAsync: () =>
        modules.run((config) => getHomeModules(config), {
          outlivesSession: true,
          // Sorts a copy, because `sort` works in place and would reorder the answer that the
          // caller also receives. Sections with equal indexes keep the order in which they came.
          apply: (page) => {
            self.homeModuleList = [...resultsOf(page)].sort(
              (one, other) => one.index - other.index,
            );
          },
        }),
      // Takes a fixed page size, so banners do not depend on the list of sections.
      getHomeModulesBannersAsync: () =>
        fill(banners, 'homeBannerList', getBanners, {
          banner_type: HOME_BANNERS,
          platform_type: BANNER_PLATFORM,
          page_size: PAGE_SIZE,
        }),
      // Asks for the `max_limit` of the first `boards` section. With no such section, or before
      // the sections are loaded, `PAGE_SIZE` is used; a limit of 0 would be sent as 0, since `??`
      // replaces only null and undefined.
      getHomeModulesBoardsAsync: () =>
        fill(boards, 'homeFeedList', getHomeModulesBoards, {
          page_size: sizeOf('boards'),
          sort: 'latest',
        }),
      getHomeModulesRecentViewedProductsAsync: () =>
        fill(viewed, 'homeRecentViewedProductList', getHomeModulesRecentViewedProducts, {
          page_size: sizeOf('recent_viewed_products'),
        }),
      getHomeModulesProductsRelatedToRecentViewedProductsAsync: () =>
        fill(
          related,
          'homeRecentViewedProductSimilarList',
          getHomeModulesProductsRelatedToRecentViewedProducts,
          { page_size: sizeOf('products_related_to_recent_viewed_products') },
        ),
      getHomeModulesPopularProductsAsync: () =>
        fill(popular, 'homePopularProductList', getHomeModulesProducts, {
          page_size: sizeOf('popular_products'),
          sort: 'popular',
        }),
      // Uses the same endpoint as the popular products with another sort. The separate family lets
      // both load at once, each with its own flag.
      getHomeModulesProductsAsync: () =>
        fill(latest, 'homeNewProductList', getHomeModulesProducts, {
          page_size: sizeOf('products'),
          sort: 'latest',
        }),
      getHomeModulesPopularCrewsAsync: () =>
        fill(crews, 'homePopularCrewList', getHomeModulesCrews, {
          page_size: sizeOf('crews'),
          sort: 'latest',
        }),
      // The size comes from the section of this very activity: if activity 1 has a limit of 12,
      // its request asks for 12 rows, while an activity without a section asks for `PAGE_SIZE`.
      getHomeModulesProductsByActivityAsync(activityId: number) {
        const params = {
          page_size: sizeOf('products_by_activity', activityId),
          activity_id: activityId,
          sort: 'latest',
        };
        // With the activity as key, different activities load side by side, while a repeated call
        // for one that is still loading gives undefined.
        return byActivity.run(pageAt(getHomeModulesProducts, params), {
          key: activityId,
          apply: (page) => {
            // The record is read when the answer arrives, not when the request starts. Two
            // activities that load together therefore both stay in it, whichever answers last.
            self.homeActivityProductList = {
              ...self.homeActivityProductList,
              [activityId]: resultsOf(page),
            };
          },
        });
      },

      // The caller of a cancelled request sees a rejection with the message "canceled", so it has
      // to expect one.
      getHomeModulesAsyncCancel: () => modules.cancel(),
      getHomeModulesBannersAsyncCancel: () => banners.cancel(),
      getHomeModulesBoardsAsyncCancel: () => boards.cancel(),
      getHomeModulesRecentViewedProductsAsyncCancel: () => viewed.cancel(),
      getHomeModulesProductsRelatedToRecentViewedProductsAsyncCancel: () => related.cancel(),
      getHomeModulesPopularProductsAsyncCancel: () => popular.cancel(),
      getHomeModulesProductsAsyncCancel: () => latest.cancel(),
      getHomeModulesPopularCrewsAsyncCancel: () => crews.cancel(),
      // Without a key, this stops the requests of all activities.
      getHomeModulesProductsByActivityAsyncCancel: () => byActivity.cancel(),

      /** Cancels the requests of the sections, not that of the list of sections. */
      clearAllProductRequest() {
        for (const family of [banners, boards, viewed, related, popular, latest, crews, byActivity])
          family.cancel();
      },
    };
  })
  .actions((self) => ({
    // Only stops the section requests. The rows stay in place, and a running request for the list
    // of sections goes on.
    initializeHomeStore: () => self.clearAllProductRequest(),
  }));
