import type { Id } from '@/api/endpoint';
import {
  type RouteName,
  type RouteParams,
  SCREEN_CREW_DETAIL,
  SCREEN_CREW_FEED_DETAIL,
  SCREEN_FEED_DETAIL,
  SCREEN_MESSAGE_DETAIL_CREW,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING,
  SCREEN_MESSAGE_DETAIL_PRODUCT,
  SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY,
  SCREEN_PRODUCT_DETAIL,
  SCREEN_PRODUCT_MESSAGE_LIST,
  SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL,
  SCREEN_PRODUCT_PAYMENT_SELECT_OPTION,
  SCREEN_PRODUCT_PULL_UP,
  SCREEN_PRODUCT_TRADER_SELECT,
  SCREEN_PROFILE,
  SCREEN_REVIEW_DETAIL,
  SCREEN_SETTING_NOTICE_DETAIL,
} from '@/foundation/routes';

const productId = ({ productData }: { productData?: { id?: number } }): Id => productData?.id ?? '';
const chatId = ({ crewChatData }: { crewChatData?: { id?: number } }): Id => crewChatData?.id ?? '';

/**
 * What distinguishes two pages of the same screen: the records that they show. Screens that aren't
 * listed show the same for everything, so that `openOrReturn` returns to any open page of theirs.
 */
const pageIds: { [Name in RouteName]?: (params: NonNullable<RouteParams[Name]>) => Id } = {
  [SCREEN_PRODUCT_DETAIL]: (params) => params.productId,
  [SCREEN_CREW_DETAIL]: (params) => params.crewId,
  // Post numbers are unique within a crew only.
  [SCREEN_CREW_FEED_DETAIL]: ({ crewId, crewFeedId }) => `${crewId}/${crewFeedId}`,
  [SCREEN_FEED_DETAIL]: (params) => params.feedId,
  [SCREEN_MESSAGE_DETAIL_PRODUCT]: (params) => params.roomId,
  [SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY]: (params) => params.roomId,
  [SCREEN_MESSAGE_DETAIL_CREW]: (params) => params.roomId,
  [SCREEN_PROFILE]: (params) => params.profileId,
  [SCREEN_REVIEW_DETAIL]: (params) => params.reviewData?.id ?? '',
  [SCREEN_SETTING_NOTICE_DETAIL]: (params) => params.noticeId,
  [SCREEN_PRODUCT_PULL_UP]: productId,
  [SCREEN_PRODUCT_TRADER_SELECT]: (params) => `${productId(params)}/${params.isSelectBuyer}`,
  [SCREEN_PRODUCT_MESSAGE_LIST]: productId,
  [SCREEN_PRODUCT_PAYMENT_SELECT_OPTION]: productId,
  [SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL]: ({ orderNumber = '' }) => orderNumber,
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED]: chatId,
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH]: chatId,
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING]: chatId,
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE]: chatId,
};

export function pageId(name: RouteName, params: object | undefined): Id | undefined {
  const read = pageIds[name] as ((params: object) => Id) | undefined;
  const id = read?.(params ?? {});
  // A room that was opened without its id can't be recognised.
  return id === '' ? undefined : id;
}
