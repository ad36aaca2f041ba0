import { getBoards } from '@/api/boards';
import { getStoresRecentViewedProducts } from '@/api/products';
import {
  getSearchesAll,
  getSearchesAutocomplete,
  getSearchesBoards,
  getSearchesCrews,
  getSearchesPopularUnusedProducts,
  getSearchesProducts,
  getSearchesQuarelRecommendedKeywords,
  getSearchesTopCrews,
  getSearchesTopKeywords,
  getSearchesUsers,
} from '@/api/search';
import type {
  CrewData,
  CursorPage,
  FeedData,
  FollowUser,
  PopularKeyword,
  ProductData,
  RecommendedKeyword,
} from '@/records';
import { mergeById, mergePost, removeById, removePost } from './merge';
import { intoList, listOf, type PageReader, pageAt, type Query } from './paged';
import { subscribeStore } from './recordEvents';
import { type Answer, type FieldOf, type RequestFamily, requestFamily } from './requests';
import { SearchHistory } from './search/history';

const productLists = [
  'searchTotalProductList',
  'searchProductList',
  'searchRecentViewedProductList',
  'searchRecommendProductList',
] as const;
const crewLists = ['searchTotalCrewList', 'searchCrewList', 'searchPopularCrewList'] as const;
const feedLists = ['searchTotalFeedList', 'searchFeedList', 'searchFeedPopularList'] as const;
const userLists = ['searchTotalUserList', 'searchUserList'] as const;

/** Search results, suggestions and history. */
export const SearchStore = SearchHistory.named('SearchStore')
  .props({
    isLoadingSearchAll: false,
    isLoadingSearchProduct: false,
    isLoadingSearchCrew: false,
    isLoadingSearchRest: false,
    isLoadingSearchUser: false,
    isLoadingSearchPopularKeyword: false,
    isLoadingSearchRecentViewedProduct: false,
    isLoadingSearchFeedPopular: false,
    isLoadingSearchPopularCrew: false,
    isLoadingSearchAutoCompleteKeyword: false,
    isLoadingSearchRecommendKeyword: false,
    isLoadingSearchRecommendProduct: false,
    getSearchesProductsNext: '',
    getSearchesCrewsNext: '',
    getSearchesBoardsNext: '',
    getSearchesUsersNext: '',
    searchTotalProductList: listOf<ProductData>(),
    searchTotalCrewList: listOf<CrewData>(),
    searchTotalFeedList: listOf<FeedData>(),
    searchTotalUserList: listOf<FollowUser>(),
    searchProductList: listOf<ProductData>(),
    searchCrewList: listOf<CrewData>(),
    searchFeedList: listOf<FeedData>(),
    searchUserList: listOf<FollowUser>(),
    searchRecommendKeywordList: listOf<RecommendedKeyword>(),
    searchPopularKeywordList: listOf<PopularKeyword>(),
    searchAutoCompleteKeywordList: listOf<string>(),
    searchRecentViewedProductList: listOf<ProductData>(),
    searchFeedPopularList: listOf<FeedData>(),
    searchPopularCrewList: listOf<CrewData>(),
    searchRecommendProductList: listOf<ProductData>(),
  })
  .actions((self) => ({
    updateSearchProductListItem(product?: Partial<ProductData>) {
      for (const list of productLists) self[list] = mergeById(self[list], product);
    },
    updateSearchCrewListItem(crew?: Partial<CrewData>) {
      for (const list of crewLists) self[list] = mergeById(self[list], crew);
    },
    updateSearchFeedListItem(post?: Partial<FeedData>) {
      for (const list of feedLists) self[list] = mergePost(self[list], post);
    },
    removeSearchProductList(productId: number) {
      for (const list of productLists) self[list] = removeById(self[list], productId);
    },
    removeSearchCrewList(crewId: number) {
      for (const list of crewLists) self[list] = removeById(self[list], crewId);
    },
    removeSearchFeedList(postId: number, crewId?: number) {
      for (const list of feedLists) self[list] = removePost(self[list], postId, crewId);
    },
    removeSearchUserList(userId: number) {
      for (const list of userLists) self[list] = removeById(self[list], userId);
    },
  }))
  .actions((self) => ({
    afterAttach: () =>
      subscribeStore(
        self,
        {
          product: self.updateSearchProductListItem,
          productRemoved: self.removeSearchProductList,
          post: self.updateSearchFeedListItem,
          postRemoved: self.removeSearchFeedList,
          crew: self.updateSearchCrewListItem,
          crewRemoved: self.removeSearchCrewList,
        },
        [...productLists, ...feedLists, ...userLists],
      ),
  }))
  .actions((self) => {
    const all = requestFamily(self, 'isLoadingSearchAll');
    const products = requestFamily(self, 'isLoadingSearchProduct');
    const crews = requestFamily(self, 'isLoadingSearchCrew');
    const boards = requestFamily(self, 'isLoadingSearchRest');
    const users = requestFamily(self, 'isLoadingSearchUser');
    const topKeywords = requestFamily(self, 'isLoadingSearchPopularKeyword');
    const viewed = requestFamily(self, 'isLoadingSearchRecentViewedProduct');
    const popularPosts = requestFamily(self, 'isLoadingSearchFeedPopular');
    const topCrews = requestFamily(self, 'isLoadingSearchPopularCrew');
    const suggestions = requestFamily(self, 'isLoadingSearchAutoCompleteKeyword');
    const recommended = requestFamily(self, 'isLoadingSearchRecommendKeyword');
    const popularProducts = requestFamily(self, 'isLoadingSearchRecommendProduct');

    /** Keeps the next page's address until the first page of a new search has arrived. */
    const fill =
      <Item>(
        family: RequestFamily,
        read: PageReader<Item>,
        list: FieldOf<typeof self, readonly Item[]>,
        next?: FieldOf<typeof self, string>,
      ) =>
      (params?: Query, cursor?: string): Promise<Answer<CursorPage<Item>>> =>
        family.run(
          pageAt(read, params, cursor),
          intoList<typeof self, Item>(self, { list, next, isNextKept: true }, cursor),
        );

    return {
      getSearchesAllAsync: (params?: Query) =>
        all.run((config) => getSearchesAll({ ...config, params }), {
          apply: (found) => {
            self.searchTotalProductList = found?.products ?? [];
            self.searchTotalCrewList = found?.crews ?? [];
            self.searchTotalFeedList = found?.boards ?? [];
            self.searchTotalUserList = found?.users ?? [];
          },
        }),
      getSearchesProductsAsync: fill(
        products,
        getSearchesProducts,
        'searchProductList',
        'getSearchesProductsNext',
      ),
      getSearchesCrewsAsync: fill(
        crews,
        getSearchesCrews,
        'searchCrewList',
        'getSearchesCrewsNext',
      ),
      getSearchesBoardsAsync: fill(
        boards,
        getSearchesBoards,
        'searchFeedList',
        'getSearchesBoardsNext',
      ),
      getSearchesUsersAsync: fill(
        users,
        getSearchesUsers,
        'searchUserList',
        'getSearchesUsersNext',
      ),
      getSearchesQuarelRecommendedKeywordsAsync: fill(
        recommended,
        getSearchesQuarelRecommendedKeywords,
        'searchRecommendKeywordList',
      ),
      getSearchesTopKeywordsAsync: fill(
        topKeywords,
        getSearchesTopKeywords,
        'searchPopularKeywordList',
      ),
      getSearchesAutocompleteAsync: fill(
        suggestions,
        getSearchesAutocomplete,
        'searchAutoCompleteKeywordList',
      ),
      getStoresRecentViewedProductsAsync: fill(
        viewed,
        getStoresRecentViewedProducts,
        'searchRecentViewedProductList',
      ),
      getSearchFeedPopularAsync: fill(popularPosts, getBoards, 'searchFeedPopularList'),
      getSearchesTopCrewsAsync: fill(topCrews, getSearchesTopCrews, 'searchPopularCrewList'),
      getSearchesPopularUnusedProductsAsync: fill(
        popularProducts,
        getSearchesPopularUnusedProducts,
        'searchRecommendProductList',
      ),

      getSearchesAllAsyncCancel: () => all.cancel(),
      getSearchesProductsAsyncCancel: () => products.cancel(),
      getSearchesCrewsAsyncCancel: () => crews.cancel(),
      getSearchesBoardsAsyncCancel: () => boards.cancel(),
      getSearchesUsersAsyncCancel: () => users.cancel(),
      getSearchesTopKeywordsAsyncCancel: () => topKeywords.cancel(),
      getStoresRecentViewedProductsAsyncCancel: () => viewed.cancel(),
      getSearchFeedPopularAsyncCancel: () => popularPosts.cancel(),
      getSearchesTopCrewsAsyncCancel: () => topCrews.cancel(),
      getSearchesAutocompleteAsyncCancel: () => suggestions.cancel(),
      getSearchesQuarelRecommendedKeywordsAsyncCancel: () => recommended.cancel(),
      getSearchesPopularUnusedProductsAsyncCancel: () => popularProducts.cancel(),
      clearAllSearchRequest() {
        for (const family of [all, products, crews, boards, users]) family.cancel();
        for (const family of [topKeywords, viewed, popularPosts, topCrews]) family.cancel();
        for (const family of [suggestions, recommended, popularProducts]) family.cancel();
      },
    };
  })
  .actions((self) => ({
    /** Clears the results, but not the content of the search's start page. */
    initializeSearchStore() {
      self.clearAllSearchRequest();
      self.getSearchesProductsNext = '';
      self.getSearchesCrewsNext = '';
      self.getSearchesBoardsNext = '';
      self.getSearchesUsersNext = '';
      self.searchTotalProductList = [];
      self.searchTotalCrewList = [];
      self.searchTotalFeedList = [];
      self.searchTotalUserList = [];
      self.searchProductList = [];
      self.searchCrewList = [];
      self.searchFeedList = [];
      self.searchUserList = [];
      self.searchAutoCompleteKeywordList = [];
    },
  }));
