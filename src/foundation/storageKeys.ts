import type {
  BankAccountRecord,
  Brand,
  ChatRoom,
  Keyword,
  OrderRequest,
  PlacedOrder,
  PurchaseLine,
  UserInfo,
} from '@/records';
import { latestFirst } from './latestFirst';
import { SCREEN_COMMUNITY, SCREEN_HOME, SCREEN_PRODUCT } from './routes';
import { type Codec, flag, list, mark, oneOf, record, text, wholeNumber } from './storedCodecs';

export const STORAGE_PREFIX = '_quarel_';

export const STORAGE_KEY_FIRST_LAUNCH = '_quarel_firstLaunch';
export const STORAGE_KEY_JWT = '_quarel_jwt';
export const STORAGE_KEY_REFRESH_TOKEN = '_quarel_refreshToken';
export const STORAGE_KEY_PUSH_TOKEN = '_quarel_pushToken';
export const STORAGE_KEY_USER_INFO = '_quarel_userInfo';
export const STORAGE_KEY_USER_LOCATION_INDEX = '_quarel_userLocationIndex';
export const STORAGE_KEY_USER_LOCATION_ID = '_quarel_userLocationId';
export const STORAGE_KEY_LAST_TAB_NAME = '_quarel_lastTabName';
export const STORAGE_KEY_MY_KEYWORD_LIST = '_quarel_myKeywordList';
export const STORAGE_KEY_MY_BANK_ACCOUNT_LIST = '_quarel_myBankAccountList';
export const STORAGE_KEY_NEVER_SEE_FRONT_BANNER_IDS = '_quarel_neverSeeFrontBannerIds';
export const STORAGE_KEY_MESSAGE_ROOM_LIST = '_quarel_messageRoomList';
export const STORAGE_KEY_JOINED_CREW_CHAT_HISTORY = '_quarel_joinedCrewChatHistory';
export const STORAGE_KEY_IS_VISIBLE_MAP_VIEW_HISTORY = '_quarel_isVisibleMapViewHistory';
export const STORAGE_KEY_BRAND_LIST = '_quarel_brandList';
export const STORAGE_KEY_LINK_META_DATA_LIST = '_quarel_linkMetaDataList';
export const STORAGE_KEY_PHOTO_PERMISSION_CHECKED = '_quarel_photoPermissionChecked';
export const STORAGE_KEY_SEARCH_HISTORY = '_quarel_searchHistory';
export const STORAGE_KEY_SEARCH_LOCATION_HISTORY = '_quarel_searchLocationHistory';
export const STORAGE_KEY_SEARCH_CHAT_HISTORY = '_quarel_searchChatHistory';
export const STORAGE_KEY_PROFILE_MY_PRODUCT_CHIP_INDEX = '_quarel_profileMyProductChipIndex';
export const STORAGE_KEY_PROFILE_MY_CREW_CHIP_INDEX = '_quarel_profileMyCrewChipIndex';
export const STORAGE_KEY_PROFILE_MY_FEED_CHIP_INDEX = '_quarel_profileMyFeedChipIndex';
export const STORAGE_KEY_PROFILE_HAS_BANNERS = '_quarel_profileHasBanners';
export const STORAGE_KEY_PRODUCT_DELIVERY_FEE = '_quarel_productDeliveryFee';
export const STORAGE_KEY_IS_REAL_PAY = '_quarel_isRealPay';
export const STORAGE_KEY_OPEN_ORDERS = '_quarel_openOrders';

/** The preview data of a linked page; missing texts are empty. */
export type LinkMetaData = {
  title: string;
  description: string;
  image: string;
  url: string;
  /** Milliseconds since 1970. */
  created_at: number;
};

/** An order that the buyer may have paid or reserved without having seen it. */
export type OpenOrder = {
  goods: PurchaseLine;
  /** Missing for a transfer until it is answered, since the answer may get lost. */
  order?: PlacedOrder;
  /** How it was sent last, with the temporary order's number. Missing for a transfer. */
  request?: OrderRequest;
  /** For a transfer: orders not to look for, placed before it or seen by the buyer since. */
  others?: readonly string[];
  /** When the buyer has asked for it last, in milliseconds since 1970. */
  since: number;
};

export type StoredValues = {
  /** Absent until the first launch is over. */
  [STORAGE_KEY_FIRST_LAUNCH]: false;
  [STORAGE_KEY_JWT]: string;
  [STORAGE_KEY_REFRESH_TOKEN]: string;
  [STORAGE_KEY_PUSH_TOKEN]: string;
  [STORAGE_KEY_USER_INFO]: UserInfo;
  [STORAGE_KEY_USER_LOCATION_INDEX]: number;
  [STORAGE_KEY_USER_LOCATION_ID]: number;
  [STORAGE_KEY_LAST_TAB_NAME]: MainTab;
  [STORAGE_KEY_MY_KEYWORD_LIST]: readonly Keyword[];
  [STORAGE_KEY_MY_BANK_ACCOUNT_LIST]: readonly BankAccountRecord[];
  [STORAGE_KEY_NEVER_SEE_FRONT_BANNER_IDS]: readonly number[];
  [STORAGE_KEY_MESSAGE_ROOM_LIST]: readonly ChatRoom[];
  /** Ids of crews. */
  [STORAGE_KEY_JOINED_CREW_CHAT_HISTORY]: readonly number[];
  [STORAGE_KEY_IS_VISIBLE_MAP_VIEW_HISTORY]: boolean;
  [STORAGE_KEY_BRAND_LIST]: readonly Brand[];
  /** By the address of the linked page, oldest first. */
  [STORAGE_KEY_LINK_META_DATA_LIST]: Readonly<Record<string, LinkMetaData>>;
  [STORAGE_KEY_PHOTO_PERMISSION_CHECKED]: boolean;
  [STORAGE_KEY_SEARCH_HISTORY]: readonly string[];
  [STORAGE_KEY_SEARCH_LOCATION_HISTORY]: readonly string[];
  [STORAGE_KEY_SEARCH_CHAT_HISTORY]: readonly string[];
  [STORAGE_KEY_PROFILE_MY_PRODUCT_CHIP_INDEX]: number;
  [STORAGE_KEY_PROFILE_MY_CREW_CHIP_INDEX]: number;
  [STORAGE_KEY_PROFILE_MY_FEED_CHIP_INDEX]: number;
  /** Whether there were any when they were last loaded. */
  [STORAGE_KEY_PROFILE_HAS_BANNERS]: boolean;
  /** As typed: digits, maybe grouped with commas. */
  [STORAGE_KEY_PRODUCT_DELIVERY_FEE]: string;
  [STORAGE_KEY_IS_REAL_PAY]: true;
  [STORAGE_KEY_OPEN_ORDERS]: readonly OpenOrder[];
};

export type StorageKey = keyof StoredValues;
type MainTab = typeof SCREEN_HOME | typeof SCREEN_PRODUCT | typeof SCREEN_COMMUNITY;

/** The stores whose reset removes values, which is what a sign-out does. */
export type ResetStore = 'auth' | 'user' | 'message';

type Row<Value> = {
  codec: Codec<Value>;
  /** Kept in the system's encrypted store instead of the plain one. */
  secret?: true;
  /** Read at start, all together. */
  restored?: true;
  /** Only there for a quick start, and loaded again anyway: the first to go when space is short. */
  cached?: true;
  /** Without it the value stays, also for the next user of the phone. */
  removedWith?: ResetStore;
};

/** Android stores 6 MB in total, which thousands of rooms would fill. */
const MAX_ROOMS = 100;
const rooms = list<ChatRoom>('object');
const latestRooms: Codec<readonly ChatRoom[]> = {
  ...rooms,
  write: (all) => rooms.write(latestFirst(all).slice(0, MAX_ROOMS)),
};

export const storedValues: { readonly [Key in StorageKey]: Row<StoredValues[Key]> } = {
  [STORAGE_KEY_FIRST_LAUNCH]: { codec: mark(false), restored: true },
  [STORAGE_KEY_JWT]: { codec: text, secret: true, restored: true, removedWith: 'auth' },
  [STORAGE_KEY_REFRESH_TOKEN]: { codec: text, secret: true, restored: true, removedWith: 'auth' },
  [STORAGE_KEY_PUSH_TOKEN]: { codec: text, restored: true, removedWith: 'auth' },
  [STORAGE_KEY_USER_INFO]: { codec: record(), restored: true, removedWith: 'auth' },
  [STORAGE_KEY_USER_LOCATION_INDEX]: { codec: wholeNumber, removedWith: 'user' },
  [STORAGE_KEY_USER_LOCATION_ID]: { codec: wholeNumber, removedWith: 'user' },
  [STORAGE_KEY_MY_KEYWORD_LIST]: { codec: list('object'), restored: true, removedWith: 'user' },
  [STORAGE_KEY_MY_BANK_ACCOUNT_LIST]: {
    codec: list('object'),
    restored: true,
    removedWith: 'user',
  },
  [STORAGE_KEY_MESSAGE_ROOM_LIST]: {
    codec: latestRooms,
    restored: true,
    cached: true,
    removedWith: 'message',
  },
  [STORAGE_KEY_JOINED_CREW_CHAT_HISTORY]: { codec: list('number'), restored: true },
  [STORAGE_KEY_IS_VISIBLE_MAP_VIEW_HISTORY]: { codec: flag, restored: true },
  [STORAGE_KEY_BRAND_LIST]: { codec: list('object'), restored: true, cached: true },
  [STORAGE_KEY_LINK_META_DATA_LIST]: { codec: record(), restored: true, cached: true },
  [STORAGE_KEY_PHOTO_PERMISSION_CHECKED]: { codec: flag, restored: true },
  [STORAGE_KEY_LAST_TAB_NAME]: { codec: oneOf(SCREEN_HOME, SCREEN_PRODUCT, SCREEN_COMMUNITY) },
  [STORAGE_KEY_NEVER_SEE_FRONT_BANNER_IDS]: { codec: list('number') },
  [STORAGE_KEY_SEARCH_HISTORY]: { codec: list('string') },
  [STORAGE_KEY_SEARCH_LOCATION_HISTORY]: { codec: list('string') },
  [STORAGE_KEY_SEARCH_CHAT_HISTORY]: { codec: list('string') },
  [STORAGE_KEY_PROFILE_MY_PRODUCT_CHIP_INDEX]: { codec: wholeNumber },
  [STORAGE_KEY_PROFILE_MY_CREW_CHIP_INDEX]: { codec: wholeNumber },
  [STORAGE_KEY_PROFILE_MY_FEED_CHIP_INDEX]: { codec: wholeNumber },
  [STORAGE_KEY_PROFILE_HAS_BANNERS]: { codec: flag },
  [STORAGE_KEY_PRODUCT_DELIVERY_FEE]: { codec: text },
  [STORAGE_KEY_IS_REAL_PAY]: { codec: mark(true) },
  // Kept after a sign-out: the user must not pay again after signing in again. The service shows
  // these orders to their buyer only.
  [STORAGE_KEY_OPEN_ORDERS]: { codec: list('object') },
};

const keys = Object.keys(storedValues) as StorageKey[];

export const cachedKeys = keys.filter((key) => storedValues[key].cached);

export const restoredKeys = keys.filter((key) => storedValues[key].restored);

export const keysRemovedWith = (store: ResetStore): StorageKey[] =>
  keys.filter((key) => storedValues[key].removedWith === store);
