import { APP_VERSION } from '@/foundation/config';

// Paths relative to a client's origin. A name in brackets stands for one segment.

// Sign-in, users and their lists.
export const API_PATH_AUTHENTICATIONS_TOKEN_REFRESH = '/v3/authentications/tokens/refresh';
export const API_PATH_AUTHENTICATIONS_REQUEST = '/v3/authentications/request';
export const API_PATH_AUTHENTICATIONS_CONFIRM = '/v3/authentications/confirm';
export const API_PATH_DEVICES_FCM = '/v1/devices/fcm';
export const API_PATH_DEVICES_REVOKE_ALL = '/v1/devices/fcm/revoke_all';
export const API_PATH_ACCOUNTS_USERS_SEND_VERIFY_SMS = '/accounts/users/send-verify-sms';
export const API_PATH_ACCOUNTS_USERS_SMS_LOGIN = '/accounts/users/sms-login';
export const API_PATH_ACCOUNTS_USERS_APPLE_LOGIN = '/accounts/users/apple-login';
export const API_PATH_ACCOUNTS_USERS_SIGN_UP = '/accounts/users/sign-up';
export const API_PATH_ACCOUNTS_USERS_WITHDRAWAL = '/v3/accounts/users/withdrawal';
export const API_PATH_ACCOUNTS_USERS_ADD_ACTIVITY = '/accounts/users/add-activity';
export const API_PATH_ACCOUNTS_USERS_ADD_CATEGORIES = '/accounts/users/add-categories';
export const API_PATH_ACCOUNTS_USERS_RESET_ACTIVITY_CATEGORY =
  '/accounts/users/reset-activity-category';
export const API_PATH_ACCOUNTS_USERS_SET_AREA = '/accounts/users/set-area';
export const API_PATH_ACCOUNTS_USERS_ADD_LIKE_AREA = '/accounts/users/add-like-area';
export const API_PATH_ACCOUNTS_USERS_USERID_CREWS_INTEREST_AREA =
  '/v1/users/[userId]/crews/interest-area';
export const API_PATH_ACCOUNTS_USERS_USERID_LIKE_AREA = '/accounts/users/[userId]/like-area';
export const API_PATH_ACCOUNTS_USERS_CHECK_NICKNAME = '/accounts/users/check-nickname';
export const API_PATH_ACCOUNTS_USERS_SET_NICKNAME = '/accounts/users/set-nickname';
export const API_PATH_ACCOUNTS_USERS_SET_IMAGE = '/accounts/users/set-image';
export const API_PATH_ACCOUNTS_USERS_ALLOW_CHATTING_PUSH =
  '/accounts/users/set-allow-chatting-push';
export const API_PATH_ACCOUNTS_USERS_ALLOW_MARKETING_PUSH =
  '/accounts/users/set-allow-marketing-push';
export const API_PATH_ACCOUNTS_USERS_ALLOW_SERVICE_PUSH = '/accounts/users/set-allow-service-push';
export const API_PATH_ACCOUNTS_USERS_USERID_NOTIFICATION_CREW =
  '/accounts/users/[userId]/notification/crew';
export const API_PATH_ACCOUNTS_USERS_USERID_NOTIFICATION_KEYWORD =
  '/accounts/users/[userId]/notification/keyword';
export const API_PATH_ACCOUNTS_USERS_USERID_KEYWORDS = '/accounts/users/[userId]/keywords';
export const API_PATH_ACCOUNTS_USERS_USERID_KEYWORDS_KEYWORDID =
  '/accounts/users/[userId]/keywords/[keywordId]';
export const API_PATH_ACCOUNTS_USERS_USERID_NOTIFICATIONS =
  '/accounts/users/[userId]/notifications';
export const API_PATH_ACCOUNTS_USERS_USERID_NOTIFICATIONS_READ_ALL =
  '/accounts/users/[userId]/notifications/read-all';
export const API_PATH_ACCOUNTS_USERS = '/accounts/users';
export const API_PATH_ACCOUNTS_USERS_USERID = '/accounts/users/[userId]';
export const API_PATH_ACCOUNTS_USERS_USERID_PROFILE = '/accounts/users/[userId]/profile';
export const API_PATH_ACCOUNTS_USERS_USERID_RELATED_USERS =
  '/accounts/users/[userId]/related-users';
export const API_PATH_ACCOUNTS_USERS_USERID_FOLLOW = '/accounts/users/[userId]/follow';
export const API_PATH_ACCOUNTS_USERS_USERID_FOLLOWERS = '/accounts/users/[userId]/followers';
export const API_PATH_ACCOUNTS_USERS_USERID_FOLLOWINGS = '/accounts/users/[userId]/followings';
export const API_PATH_ACCOUNTS_USERS_USERID_BLOCK = '/accounts/users/[userId]/block';
export const API_PATH_ACCOUNTS_USERS_USERID_BLOCK_USERS = '/accounts/users/[userId]/block-users';
export const API_PATH_ACCOUNTS_USERS_REPORT_GOODS = '/accounts/users/report-goods';
export const API_PATH_ACCOUNTS_USERS_REPORT_USERS = '/accounts/users/report-users';
export const API_PATH_ACCOUNTS_USERS_REPORT_MESSAGE = '/accounts/users/report-message';
export const API_PATH_ACCOUNTS_USERS_USERID_ALL_PRODUCTS =
  '/v3/accounts/users/[userId]/all-products';
export const API_PATH_ACCOUNTS_USERS_USERID_LIKED_PRODUCTS =
  '/v3/accounts/users/[userId]/liked-products';
export const API_PATH_ACCOUNTS_USERS_USERID_SELLING_PRODUCTS =
  '/v3/accounts/users/[userId]/selling-products';
export const API_PATH_ACCOUNTS_USERS_USERID_RESERVED_PRODUCTS =
  '/v3/accounts/users/[userId]/reserved-products';
export const API_PATH_ACCOUNTS_USERS_USERID_SOLD_PRODUCTS =
  '/v3/accounts/users/[userId]/sold-products';
export const API_PATH_ACCOUNTS_USERS_USERID_PURCHASED_PRODUCTS =
  '/v3/accounts/users/[userId]/purchased-products';
export const API_PATH_ACCOUNTS_USERS_USERID_ORDER_PRODUCTS_AS_BUYER =
  '/v3/accounts/users/[userId]/order-products/as-buyer';
export const API_PATH_ACCOUNTS_USERS_USERID_ORDER_PRODUCTS_AS_SELLER =
  '/v3/accounts/users/[userId]/order-products/as-seller';
export const API_PATH_ACCOUNTS_USERS_USERID_BOARDS = '/v3/accounts/users/[userId]/boards';
export const API_PATH_ACCOUNTS_USERS_USERID_LIKED_BOARDS = `/v3/accounts/users/[userId]/liked-boards?app_version=${APP_VERSION}`;
export const API_PATH_ACCOUNTS_USERS_USERID_INTERACTED_BOARDS =
  '/v3/accounts/users/[userId]/interacted-boards';
export const API_PATH_ACCOUNTS_USERS_USERID_INTERESTED_BOARDS =
  '/v3/accounts/users/[userId]/interested-boards';
export const API_PATH_ACCOUNTS_USERS_USERID_CREWS = '/v3/accounts/users/[userId]/crews';
export const API_PATH_ACCOUNTS_USERS_USERID_CREWS_ASMEMBER =
  '/v3/accounts/users/[userId]/crews/as-member';
export const API_PATH_ACCOUNTS_USERS_USERID_CREWS_ASOWNER =
  '/v3/accounts/users/[userId]/crews/as-owner';
export const API_PATH_ACCOUNTS_USERS_USERID_RECEIVED_REVIEWS =
  '/accounts/users/[userId]/received-reviews';
export const API_PATH_ACCOUNTS_USERS_USERID_ACTIVITY_STATS_TOTAL =
  '/v3/accounts/users/[userId]/activity-stats/total';

// Configuration, home, areas and search.
export const API_PATH_APP_CONFIG = '/v3/app/config';
export const API_PATH_ACTIVITIES = '/v1/activities';
export const API_PATH_UNITS = '/v3/units';
export const API_PATH_BRANDS = '/v3/brands';
export const API_PATH_REPORT_TEMPLATES = '/accounts/report_templates';
export const API_PATH_WITHDRAWAL_TEMPLATES = '/accounts/withdrawal_templates';
export const API_PATH_BANNERS = '/v3/banners';
export const API_PATH_HOME_MODULES = '/v3/home-modules';
export const API_PATH_HOME_MODULES_BANNERS = '/v3/home-modules/banners';
export const API_PATH_HOME_MODULES_BOARDS = '/v3/home-modules/boards';
export const API_PATH_HOME_MODULES_PRODUCTS = '/v3/home-modules/products';
export const API_PATH_HOME_MODULES_RECENT_VIEWED_PRODUCTS =
  '/v3/home-modules/recent-viewed-products';
export const API_PATH_HOME_MODULES_PRODUCTS_RELATED_TO_RECENT_VIEWED_PRODUCTS =
  '/v3/home-modules/products-related-to-recent-viewed-products';
export const API_PATH_HOME_MODULES_CREWS = '/v3/home-modules/crews';
export const API_PATH_PRODUCT_DETAIL_MODULES = '/v3/product-detail-modules';
export const API_PATH_AREA = '/accounts/area';
export const API_PATH_AREA_VERIFY_CLOSE_AREA = '/accounts/area/verify-close-area';
export const API_PATH_NOTICES = '/v1/notices';
export const API_PATH_NOTICES_NOTICEID = '/v1/notices/[noticeId]';
export const API_PATH_UTILS_HTML_PARSER = '/utils/html-parser';
export const API_PATH_SEARCHES_ALL = '/v3/searches/all';
export const API_PATH_SEARCHES_PRODUCTS = '/v3/searches/products';
export const API_PATH_SEARCHES_CREWS = '/v3/searches/crews';
export const API_PATH_SEARCHES_BOARDS = '/v3/searches/boards';
export const API_PATH_SEARCHES_USERS = '/v3/searches/users';
export const API_PATH_SEARCHES_AUTOCOMPLETE = '/v3/searches/autocomplete';
export const API_PATH_SEARCHES_TOP_KEYWORDS = '/searches/top-keywords';
export const API_PATH_SEARCHES_TOP_CREWS = '/searches/top-crews';
export const API_PATH_SEARCHES_QUAREL_RECOMMENDED_KEYWORDS =
  '/v3/searches/quarel-recommended-keywords';
export const API_PATH_SEARCHES_POPULAR_UNUSED_PRODUCTS = '/v3/searches/popular-unused-products';
export const API_PATH_SEARCHES_LOCATIONS = '/v3/searches/locations';
export const API_PATH_SEARCHES_CLICK = '/searches/click';
export const API_PATH_SEARCHES_TOP_KEYWORDS_CLICK = '/v3/searches/top-keywords/click';
export const API_PATH_SEARCHES_QUAREL_RECOMMENDED_KEYWORDS_KEYWORDID_CLICK =
  '/v3/searches/quarel-recommended-keywords/[keywordId]/click';

// Products.
export const API_PATH_STORES_PRODUCTS = '/v3/stores/products';
export const API_PATH_STORES_PRODUCTS_PRODUCTID = '/v3/stores/products/[productId]';
export const API_PATH_STORES_RECENT_VIEWED_PRODUCTS = '/v3/stores/recent-viewed-products';
export const API_PATH_STORES_PRODUCTS_PRODUCTID_SELLER = '/v3/stores/products/[productId]/seller';
export const API_PATH_STORES_PRODUCTS_PRODUCTID_REVIEWS = '/v3/stores/products/[productId]/reviews';
export const API_PATH_STORES_PRODUCTS_PRODUCTID_RECOMMENDED_PRODUCTS =
  '/v3/stores/products/[productId]/recommended-products';
export const API_PATH_STORES_PRODUCTS_PRODUCTID_RELATED_PRODUCTS =
  '/v3/stores/products/[productId]/related-products';
export const API_PATH_STORES_PRODUCTS_PRODUCTID_RELATED_BOARDS =
  '/v3/stores/products/[productId]/related-boards';
export const API_PATH_STORES_PRODUCTS_PRODUCTID_RESERVATION =
  '/v3/stores/products/[productId]/reservation';
export const API_PATH_STORES_PRODUCTS_PRODUCTID_RESERVATION_USERS =
  '/v3/stores/products/[productId]/reservation-users';
export const API_PATH_STORES_PRODUCTS_PRODUCTID_PULL_UP = '/stores/products/[productId]/pull-up';
export const API_PATH_STORES_PRODUCTS_PRODUCTID_QUICK_MESSAGE_QUICKMESSAGEID =
  '/v3/stores/products/[productId]/quick-message/[quickmessageId]';
export const API_PATH_ACCOUNTS_USERS_ADD_LIKE_GOODS = '/accounts/users/add-like-goods';
export const API_PATH_ACCOUNTS_USERS_ADD_BLOCK_GOODS = '/accounts/users/add-block-goods';
export const API_PATH_ACCOUNTS_USERS_USERID_PURCHASED_GOODS_DELETE_PURCHASED =
  '/v1/users/[userId]/purchased-goods/delete-purchased';
export const API_PATH_RECOMMENDATIONS_CATEGORIES = '/v3/recommendations/categories';
export const API_PATH_RECOMMENDATIONS_PRODUCT_CONTENT = '/v3/recommendations/product-content';
export const API_PATH_GOODS_GOODSID_JOIN_ROOM = '/v1/goods/[goodsId]/join-room';
export const API_PATH_GOODS_LIST = '/v1/goods/list';
export const API_PATH_GOODS_CHATUSER = '/v1/goods/chatuser';
export const API_PATH_GOODS_CHANGEPROCESS = '/v1/goods/changeprocess';
export const API_PATH_GOODS_BOOKER = '/v1/goods/booker';
export const API_PATH_GOODS_BUYER = '/v1/goods/buyer';
export const API_PATH_GOODS_GOODSID_COMPLETE_RESERVATION =
  '/v1/goods/[goodsId]/complete-reservation';
export const API_PATH_GOODS_GOODSID_CREATE_RESERVATION = '/v1/goods/[goodsId]/create-reservation';
export const API_PATH_GOODS_GOODSID_RESET_RESERVATION = '/v1/goods/[goodsId]/reset-reservation';

// Payment, orders, addresses and reviews.
export const API_PATH_PAYMENTS_PAYMENT_METHODS = '/v3/payments/payment-methods';
export const API_PATH_PAYMENTS_CARDS = '/v3/payments/cards';
export const API_PATH_PAYMENTS_CARD_QUOTAS = '/v3/payments/card-quotas';
export const API_PATH_PAYMENTS_BANKS = '/v3/payments/banks';
export const API_PATH_PAYMENTS_BANK_ACCOUNTS = '/v3/payments/bank-accounts';
export const API_PATH_PAYMENTS_BANK_ACCOUNTS_BANKACCOUNTID =
  '/v3/payments/bank-accounts/[bankAccountId]';
export const API_PATH_PAYMENTS_BANK_ACCOUNTS_BANKACCOUNTID_DEFAULT =
  '/v3/payments/bank-accounts/[bankAccountId]/default';
export const API_PATH_ACCOUNTS_USERS_USERID_DELIVERY_ADDRESS =
  '/v3/accounts/users/[userId]/delivery-address';
export const API_PATH_ACCOUNTS_USERS_USERID_DELIVERY_ADDRESS_ADDRESSID =
  '/v3/accounts/users/[userId]/delivery-address/[addressId]';
export const API_PATH_PAYMENTS_TEMP_ORDERS = '/v3/payments/temp-orders';
export const API_PATH_PAYMENTS_TEMP_PURCHASE_AMOUNT = '/v3/payments/temp-purchase-amount';
export const API_PATH_PAYMENTS_ORDERS = '/v3/payments/orders';
export const API_PATH_PAYMENTS_ORDERS_ORDERNUMBER = '/v3/payments/orders/[orderNumber]';
export const API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_APPROVE =
  '/v3/payments/orders/[orderNumber]/approve';
export const API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_CONFIRM =
  '/v3/payments/orders/[orderNumber]/confirm';
export const API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_CANCEL_REQUEST =
  '/v3/payments/orders/[orderNumber]/cancel/request';
export const API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_CANCEL_ACCEPT =
  '/v3/payments/orders/[orderNumber]/cancel/accept';
export const API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_CANCEL_REJECT =
  '/v3/payments/orders/[orderNumber]/cancel/reject';
export const API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_DELIVERY_ADDRESS =
  '/v3/payments/orders/[orderNumber]/delivery-address';
export const API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_REVIEW_AS_REVIEWER =
  '/v3/payments/orders/[orderNumber]/review-as-reviewer';
export const API_PATH_REVIEWS = '/reviews';
export const API_PATH_REVIEWS_REVIEWID = '/reviews/[reviewId]';

// Community posts, which the service calls boards.
export const API_PATH_BOARDS = '/v3/boards';
export const API_PATH_BOARDS_BOARDID = '/v3/boards/[boardId]';
export const API_PATH_BOARDS_BOARDID_LIKE = `/v3/boards/[boardId]/like?app_version=${APP_VERSION}`;
export const API_PATH_BOARDS_BOARDID_LIKED_USERS = '/v3/boards/[boardId]/liked-users';
export const API_PATH_BOARDS_BOARDID_INTEREST = '/v3/boards/[boardId]/interest';
export const API_PATH_BOARDS_BOARDID_BLOCK = '/v3/boards/[boardId]/block';
export const API_PATH_BOARDS_BOARDID_REPORT = '/v3/boards/[boardId]/report';
export const API_PATH_BOARD_LOCATIONS = '/v3/board-locations';
export const API_PATH_BOARDS_BOARDID_COMMENTS = '/v3/boards/[boardId]/comments';
export const API_PATH_BOARDS_BOARDID_COMMENTS_COMMENTID =
  '/v3/boards/[boardId]/comments/[commentId]';
export const API_PATH_BOARDS_BOARDID_COMMENTS_COMMENTID_LIKE =
  '/v3/boards/[boardId]/comments/[commentId]/like';
export const API_PATH_BOARDS_BOARDID_COMMENTS_COMMENTID_REPORT =
  '/v3/boards/[boardId]/comments/[commentId]/report';

// Crews, their posts and their chat rooms.
export const API_PATH_CREWS = '/v3/crews';
export const API_PATH_CREWS_CREWID = '/v3/crews/[crewId]';
export const API_PATH_CREW_LOCATIONS = '/v3/crew-locations';
export const API_PATH_CREWS_CREWID_JOIN = '/crews/[crewId]/join';
export const API_PATH_CREWS_CREWID_LEAVE = '/crews/[crewId]/leave';
export const API_PATH_CREWS_CREWID_NOTIFICATION = '/crews/[crewId]/notification';
export const API_PATH_CREWS_CREWID_MEMBERS = '/crews/[crewId]/members';
export const API_PATH_CREWS_CREWID_INVITABLE_USERS = '/crews/[crewId]/invitable-users';
export const API_PATH_CREWS_CREWID_MEMBERS_INVITE = '/crews/[crewId]/members/invite';
export const API_PATH_CREWS_CREWID_MEMBERS_BAN = '/crews/[crewId]/members/ban';
export const API_PATH_CREWS_CREWID_MEMBERS_BLOCK = '/v3/crews/[crewId]/members/block';
export const API_PATH_CREWS_CREWID_BLOCKED_MEMBERS = '/crews/[crewId]/blocked-members';
export const API_PATH_CREWS_CREWID_ALBUMS = '/v3/crews/[crewId]/albums';
export const API_PATH_CREWS_CREWID_BOARDS = '/v3/crews/[crewId]/boards';
export const API_PATH_CREWS_CREWID_BOARDS_BOARDID = '/v3/crews/[crewId]/boards/[boardId]';
export const API_PATH_CREWS_CREWID_BOARDS_BOARDID_PIN = '/v3/crews/[crewId]/boards/[boardId]/pin';
export const API_PATH_CREWS_CREWID_BOARDS_BOARDID_LIKE = `/v3/crews/[crewId]/boards/[boardId]/like?app_version=${APP_VERSION}`;
export const API_PATH_CREWS_CREWID_BOARDS_BOARDID_LIKED_USERS =
  '/v3/crews/[crewId]/boards/[boardId]/liked-users';
export const API_PATH_CREWS_CREWID_BOARDS_BOARDID_INTEREST =
  '/v3/crews/[crewId]/boards/[boardId]/interest';
export const API_PATH_CREWS_CREWID_BOARDS_BOARDID_REPORT =
  '/v3/crews/[crewId]/boards/[boardId]/report';
export const API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS =
  '/v3/crews/[crewId]/boards/[boardId]/comments';
export const API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS_COMMENTID =
  '/v3/crews/[crewId]/boards/[boardId]/comments/[commentId]';
export const API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS_COMMENTID_LIKE =
  '/v3/crews/[crewId]/boards/[boardId]/comments/[commentId]/like';
export const API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS_COMMENTID_REPORT =
  '/v3/crews/[crewId]/boards/[boardId]/comments/[commentId]/report';
export const API_PATH_CREWS_CREWID_CREWCHATS = '/crews/[crewId]/crewchats';
export const API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID = '/crews/[crewId]/crewchats/[crewChatId]';
export const API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_ENTER =
  '/crews/[crewId]/crewchats/[crewChatId]/enter';
export const API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_JOIN =
  '/crews/[crewId]/crewchats/[crewChatId]/join';
export const API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_LEAVE =
  '/crews/[crewId]/crewchats/[crewChatId]/leave';
export const API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_NOTIFICATION =
  '/crews/[crewId]/crewchats/[crewChatId]/notification';
export const API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_MEMBERS =
  '/crews/[crewId]/crewchats/[crewChatId]/members';
export const API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_INVITABLE_USERS =
  '/crews/[crewId]/crewchats/[crewChatId]/invitable-users';
export const API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_MEMBERS_INVITE =
  '/crews/[crewId]/crewchats/[crewChatId]/members/invite';
export const API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_MEMBERS_BAN =
  '/crews/[crewId]/crewchats/[crewChatId]/members/ban';

// Chats and uploads.
export const API_PATH_CHATS_CHATROOMS = '/v3/chats/chatrooms';
export const API_PATH_CHATS_CHATROOMS_ROOMID = '/v3/chats/chatrooms/[roomId]';
export const API_PATH_CHATS_CHATROOMS_ROOMID_LEAVE = '/v3/chats/chatrooms/[roomId]/leave';
export const API_PATH_CHATS_CHATROOMS_ROOMID_MESSAGES = '/chats/chatrooms/[roomId]/messages';
export const API_PATH_CHATS_CHATROOMS_ROOMID_MESSAGES_MESSAGEID =
  '/chats/chatrooms/[roomId]/messages/[messageId]';
export const API_PATH_CHATROOMS_ROOMID_MESSAGES = '/api/v1/chatrooms/[roomId]/messages';
export const API_PATH_ROOMS_ROOMID_MESSAGES = '/v1/rooms/[roomId]/messages';
export const API_PATH_ROOMS_ROOMID_MESSAGES_CREWS = '/v1/rooms/[roomId]/messages/crews';
export const API_PATH_ROOMS_ROOMID_PINNED_MESSAGES = '/v1/rooms/[roomId]/pinned-messages';
export const API_PATH_ROOMS_ROOMID_MESSAGES_MESSAGEID_PIN =
  '/v1/rooms/[roomId]/messages/[messageId]/pin';
export const API_PATH_SEARCHES_ROOMS_ROOMID_MESSAGES = '/searches/rooms/[roomId]/messages';
export const API_PATH_FRAUD_SEARCH = '/v3/fraud/search';
export const API_PATH_IMAGES = '/v1/images';
export const API_PATH_VIDEOS = '/v3/videos';
export const API_PATH_MEDIAS = '/v3/medias';
