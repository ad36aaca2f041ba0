import type {
  CursorPage,
  FeedData,
  ProductData,
  ProductUploadRequest,
  RecommendedCategory,
  Review,
  SellerData,
  TradePartner,
  TradeStatus,
  Won,
  Wrapped,
} from '@/records';
import type { ApiResponse } from './client';
import { get, type Id, post, postEmpty, remove, sendForm } from './endpoint';
import * as paths from './paths';
import { retryWrite } from './retry';

type ByProduct = [productId: Id];

/** The service may send an option's stock as a text. */
const withNumericStocks =
  <Args extends unknown[], Data extends ProductData | ''>(
    send: (...args: Args) => Promise<ApiResponse<Data>>,
  ) =>
  async (...args: Args): Promise<ApiResponse<Data>> => {
    const answer = await send(...args);
    const { options = [] } = answer.data || {};
    for (const option of options) {
      if (option.stock !== undefined) option.stock = Number(option.stock);
    }
    return answer;
  };

export const getStoresProducts = get<CursorPage<ProductData>>(paths.API_PATH_STORES_PRODUCTS);
export const postStoresProducts = withNumericStocks(
  sendForm<ProductUploadRequest, ProductData>('post', paths.API_PATH_STORES_PRODUCTS),
);
export const getStoresProductsProductid = withNumericStocks(
  get<ProductData, ByProduct>(paths.API_PATH_STORES_PRODUCTS_PRODUCTID),
);
export const putStoresProductsProductid = withNumericStocks(
  sendForm<ProductUploadRequest, ProductData, ByProduct>(
    'put',
    paths.API_PATH_STORES_PRODUCTS_PRODUCTID,
  ),
);
export const deleteStoresProductsProductid = remove<ByProduct>(
  paths.API_PATH_STORES_PRODUCTS_PRODUCTID,
  200,
);
export const getStoresRecentViewedProducts = get<CursorPage<ProductData>>(
  paths.API_PATH_STORES_RECENT_VIEWED_PRODUCTS,
);
export const getStoresProductsProductidSeller = get<SellerData, ByProduct>(
  paths.API_PATH_STORES_PRODUCTS_PRODUCTID_SELLER,
);
export const getStoresProductsProductidReviews = get<CursorPage<Review>, ByProduct>(
  paths.API_PATH_STORES_PRODUCTS_PRODUCTID_REVIEWS,
);
export const getStoresProductsProductidRecommendedProducts = get<
  CursorPage<ProductData>,
  ByProduct
>(paths.API_PATH_STORES_PRODUCTS_PRODUCTID_RECOMMENDED_PRODUCTS);
export const getStoresProductsProductidRelatedProducts = get<CursorPage<ProductData>, ByProduct>(
  paths.API_PATH_STORES_PRODUCTS_PRODUCTID_RELATED_PRODUCTS,
);
export const getStoresProductsProductidRelatedBoards = get<CursorPage<FeedData>, ByProduct>(
  paths.API_PATH_STORES_PRODUCTS_PRODUCTID_RELATED_BOARDS,
);

// Trading, liking and hiding.

export const postStoresProductsProductidReservation = withNumericStocks(
  post<{ status: TradeStatus; user_id?: number }, ProductData, ByProduct>(
    paths.API_PATH_STORES_PRODUCTS_PRODUCTID_RESERVATION,
  ),
);
export const getStoresProductsProductidReservationUsers = get<CursorPage<TradePartner>, ByProduct>(
  paths.API_PATH_STORES_PRODUCTS_PRODUCTID_RESERVATION_USERS,
);
export const postStoresProductsProductidPullUp = withNumericStocks(
  post<{ price: Won }, ProductData | '', ByProduct>(
    paths.API_PATH_STORES_PRODUCTS_PRODUCTID_PULL_UP,
  ),
);
export const postStoresProductsProductidQuickMessageQuickmessageid = postEmpty<
  [productId: Id, quickmessageId: Id],
  { room_id: number }
>(paths.API_PATH_STORES_PRODUCTS_PRODUCTID_QUICK_MESSAGE_QUICKMESSAGEID);
export const postUsersAddLikeGoods = retryWrite(
  post<{ goods_id: number }>(paths.API_PATH_ACCOUNTS_USERS_ADD_LIKE_GOODS),
);
export const deleteUsersAddLikeGoods = remove<[], { goods_id: number }>(
  paths.API_PATH_ACCOUNTS_USERS_ADD_LIKE_GOODS,
  200,
);
export const postUsersAddBlockGoods = retryWrite(
  post<{ block_goods_id: number }>(paths.API_PATH_ACCOUNTS_USERS_ADD_BLOCK_GOODS),
);
export const deleteUsersAddBlockGoods = remove<[], unknown>(
  paths.API_PATH_ACCOUNTS_USERS_ADD_BLOCK_GOODS,
);
export const postAccountsUsersUseridPurchasedGoodsDeletePurchased = retryWrite(
  post<{ goods_id: number }, unknown, [userId: Id]>(
    paths.API_PATH_ACCOUNTS_USERS_USERID_PURCHASED_GOODS_DELETE_PURCHASED,
  ),
);

// Help with a new product.

export const postRecommendationsCategories = post<
  { title: string },
  CursorPage<RecommendedCategory>
>(paths.API_PATH_RECOMMENDATIONS_CATEGORIES);
export const postRecommendationsProductContent = post<{ title: string }, { content?: string }>(
  paths.API_PATH_RECOMMENDATIONS_PRODUCT_CONTENT,
);

// Older endpoints, of which only the first is still in use. Despite its name, `getCrewsPopular`
// lists products.

export const postGoodsGoodsidJoinRoom = postEmpty<ByProduct, Wrapped<{ id: number }>>(
  paths.API_PATH_GOODS_GOODSID_JOIN_ROOM,
);
export const getCrewsPopular = get<unknown>(paths.API_PATH_GOODS_LIST);
export const getGoodsChatuser = get<unknown>(paths.API_PATH_GOODS_CHATUSER);
export const postGoodsChangeProcess = post<unknown>(paths.API_PATH_GOODS_CHANGEPROCESS);
export const postGoodsBooker = post<unknown>(paths.API_PATH_GOODS_BOOKER);
export const postGoodsBuyer = post<unknown>(paths.API_PATH_GOODS_BUYER);
export const postGoodsGoodsidCompleteReservation = post<unknown, unknown, ByProduct>(
  paths.API_PATH_GOODS_GOODSID_COMPLETE_RESERVATION,
);
export const postGoodsGoodsidCreateReservation = post<unknown, unknown, ByProduct>(
  paths.API_PATH_GOODS_GOODSID_CREATE_RESERVATION,
);
export const postGoodsGoodsidResetReservation = postEmpty<ByProduct>(
  paths.API_PATH_GOODS_GOODSID_RESET_RESERVATION,
);
