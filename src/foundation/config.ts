import { buildValue } from '@/platform/env';

export { requiredValue } from '@/platform/requiredValue';

// Missing build values are empty texts here. Code that can't work without one calls
// `requiredValue`.

export const RUN_ENV = buildValue('RUN_ENV');
/** Guards everything that test builds must not do. */
export const IS_PRODUCTION = RUN_ENV === 'prd';

export const API_PATH_ORIGIN = buildValue('API_PATH_ORIGIN');
export const API_PATH_ORIGIN_CHAT = buildValue('API_PATH_ORIGIN_CHAT');
export const WEB_SERVICE_ORIGIN = buildValue('WEB_SERVICE_ORIGIN');
export const WEB_SERVICE_DOMAIN = buildValue('WEB_SERVICE_DOMAIN');
export const WEB_SOCKET_URL = buildValue('WEB_SOCKET_URL');
export const REMOTE_CONFIG_URL = buildValue('REMOTE_CONFIG_URL');
export const MEDIA_STORAGE_HOST = buildValue('MEDIA_STORAGE_HOST');
export const MEDIA_RESIZED_HOST = buildValue('MEDIA_RESIZED_HOST');
/** Tile address for the browser's map, with {z}, {x} and {y}. Phones have native maps. */
export const MAP_TILE_URL = buildValue('MAP_TILE_URL');
/** Android's maps don't open without this key. */
export const AOS_MAP_KEY = buildValue('AOS_MAP_KEY');

export const SHORT_URL_PREFIX = buildValue('SHORT_URL_PREFIX');
export const DYNAMIC_LINK_HOST = buildValue('DYNAMIC_LINK_HOST');
export const DEEP_LINK_SERVICE_HOST = buildValue('DEEP_LINK_SERVICE_HOST');
export const ADJUST_BRAND_URL_HOST_1 = buildValue('ADJUST_BRAND_URL_HOST_1');
export const ADJUST_BRAND_URL_HOST_2 = buildValue('ADJUST_BRAND_URL_HOST_2');

export const VIDEO_SITE_DOMAIN = buildValue('VIDEO_SITE_DOMAIN');
export const VIDEO_SITE_SHORT_DOMAIN = buildValue('VIDEO_SITE_SHORT_DOMAIN');
export const VIDEO_SITE_PLAYER_URL = buildValue('VIDEO_SITE_PLAYER_URL');

export const IOS_APP_BUNDLE_ID = buildValue('IOS_APP_BUNDLE_ID');
export const IOS_APP_STORE_ID = buildValue('IOS_APP_STORE_ID');
export const AOS_APP_PACKAGE_NAME = buildValue('AOS_APP_PACKAGE_NAME');
export const IOS_STORE_URL = buildValue('IOS_STORE_URL');
export const AOS_STORE_URL = buildValue('AOS_STORE_URL');

export const QUAREL_ENC_KEY = buildValue('QUAREL_ENC_KEY');
export const ONESIGNAL_APP_ID = buildValue('ONESIGNAL_APP_ID');
export const SDK_AMPLITUDE_KEY = buildValue('SDK_AMPLITUDE_KEY');
export const SDK_FACEBOOK_APP_ID = buildValue('SDK_FACEBOOK_APP_ID');
export const SDK_ADJUST_APP_TOKEN = buildValue('SDK_ADJUST_APP_TOKEN');
export const SDK_CHANNEL_TALK_KEY = buildValue('SDK_CHANNEL_TALK_KEY');

export const POLICY_URL_TERMS = buildValue('POLICY_URL_TERMS');
export const POLICY_URL_PRIVACY = buildValue('POLICY_URL_PRIVACY');
export const POLICY_URL_TERMS_PAY = buildValue('POLICY_URL_TERMS_PAY');
export const POLICY_URL_PAY_AGREE_1 = buildValue('POLICY_URL_PAY_AGREE_1');
export const POLICY_URL_PAY_AGREE_2 = buildValue('POLICY_URL_PAY_AGREE_2');
export const QUAREL_URL_BUSINESS = buildValue('QUAREL_URL_BUSINESS');
export const QUAREL_URL_CS = buildValue('QUAREL_URL_CS');
export const QUAREL_URL_FAQ = buildValue('QUAREL_URL_FAQ');
export const QUAREL_URL_RESEARCH = buildValue('QUAREL_URL_RESEARCH');
export const DELIVERY_SERVICE_URL = buildValue('DELIVERY_SERVICE_URL');
/**
 * The script of a postal address search, which adds a class `Postcode` (see `ui/webview/postalPage`).
 * Its addresses have `zonecode`, `roadAddress`, `jibunAddress` and `buildingName`.
 */
export const POSTAL_SEARCH_SCRIPT_URL = buildValue('POSTAL_SEARCH_SCRIPT_URL');

export const PG_PORTONE_STORE_ID = buildValue('PG_PORTONE_STORE_ID');
export const PG_PORTONE_PG_CODE_TOSS = buildValue('PG_PORTONE_PG_CODE_TOSS');
export const PG_PORTONE_PG_MID_CARD = buildValue('PG_PORTONE_PG_MID_CARD');
export const PG_PORTONE_PG_MID_EASY_PAY = buildValue('PG_PORTONE_PG_MID_EASY_PAY');
export const PG_PORTONE_PG_MID_DEV = buildValue('PG_PORTONE_PG_MID_DEV');
/** Purchases below this amount can't be paid in instalments. */
export const PG_PAYMENT_MINIMUM_PRICE_QUOTA = Number(buildValue('PG_PAYMENT_MINIMUM_PRICE_QUOTA'));

export const APP_VERSION = buildValue('APP_VERSION');
export const APP_BUILD_NUMBER = buildValue('APP_BUILD_NUMBER');

export const APP_SCHEME = 'duzuvarirared://';
export const DEFAULT_COUNTRY = 'kr';
export const SUPPORT_COUNTRIES: readonly string[] = ['kr'];
export const DEFAULT_LANGUAGE = 'ko';

// Maximum text lengths, in UTF-16 code units like `maxLength` of an input.

export const MAX_LENGTH_INPUT_DEFAULT = 100;
/** Including hyphens. */
export const MAX_LENGTH_LOGIN_PHONE_NUMBER = 13;
/** Digits only. */
export const MIN_LENGTH_LOGIN_PHONE_NUMBER = 10;
export const MAX_LENGTH_LOGIN_CERTIFICATION_NUMBER = 4;
export const MAX_LENGTH_AUTH_PHONE_NUMBER = 11;
export const MAX_LENGTH_AUTH_CERTIFICATION_NUMBER = 6;
export const MAX_LENGTH_BIRTH_DATE_6 = 6;
export const MAX_LENGTH_GENDER_DIGIT = 1;
export const MAX_LENGTH_INPUT_PRODUCT_TITLE = 120;
export const MAX_LENGTH_INPUT_PRODUCT_PRICE = 9;
export const MAX_LENGTH_INPUT_PRODUCT_DESCRIPTION = 2000;
export const MAX_LENGTH_INPUT_PRODUCT_VIDEO_LINK = 500;
export const MAX_LENGTH_INPUT_PRODUCT_ADDITIONAL_INFO = 10;
export const MAX_LENGTH_CREW_TITLE = 40;
export const MAX_LENGTH_CREW_DESCRIPTION = 2000;
export const MAX_LENGTH_CREW_CHAT_TITLE = 40;
export const MAX_LENGTH_CREW_CHAT_WELCOME = 400;
export const MAX_LENGTH_PROFILE_NICKNAME = 12;
export const MAX_LENGTH_PROFILE_DESCRIPTION = 120;
export const MAX_LENGTH_PROFILE_LINK = 1000;
/** Also applies to comments and replies. */
export const MAX_LENGTH_MESSAGE_CHAT = 500;
export const MAX_LENGTH_REVIEW_DESCRIPTION = 1000;
export const MAX_LENGTH_PAYMENT_CANCEL_REASON = 1000;
export const MAX_LENGTH_DEACTIVATE_REASON = 1000;
export const MAX_LENGTH_INPUT_BANK_ACCOUNT_HOLDER = 40;
export const MAX_LENGTH_INPUT_BANK_ACCOUNT_NUMBER = 30;
export const MAX_LENGTH_INPUT_ACTIVITY_RECORD_DISTANCE = 7;
/** Lists show longer posts folded, cut to this length. */
export const MAX_LENGTH_FEED_LIST_CONTENT_FOLD = 200;

// Counts.

export const MAX_LENGTH_SEARCH_HISTORY = 10;
export const MAX_LENGTH_PRODUCT_PHOTO = 10;
export const MAX_LENGTH_MESSAGE_PHOTO = 10;
export const MAX_LENGTH_CREW_PHOTO = 5;
export const MAX_LENGTH_BANK_ACCOUNT = 2;
export const MAX_LENGTH_INPUT_DELIVERY_ADDRESS = 10;
export const MAX_LENGTH_INTEREST_LOCATION = 1;
export const MAX_TOTAL_PULL_UP_COUNT = 15;
/** Days that must pass between two pull-ups. */
export const MAX_PULL_UP_DAY_LIMIT = 3;
export const MAX_MY_KEYWORD_LIST_COUNT = 30;
/** Maximum length of one alert keyword. */
export const MAX_MY_KEYWORD_COUNT = 30;

// Amounts, in won.

export const MAX_PRODUCT_SALE_PRICE = 999_999_999;
export const MAX_PRODUCT_SALE_STOCK = 100;
export const MIN_PRODUCT_DELIVERY_FEE = 100;
export const MAX_PRODUCT_DELIVERY_FEE = 100_000;
export const MIN_SAFE_PAYMENT_PRICE = 500;
export const MAX_SAFE_PAYMENT_PRICE = 5_000_000;

/** In layout points. Taller content is folded on the product page. */
export const MAX_PRODUCT_CONTENT_IMAGE_LIST_HEIGHT = 2000;

export const MAX_ACTIVITY_RECORD_HOUR = 99;
export const MAX_ACTIVITY_RECORD_MINNUTE = 59;
export const MAX_ACTIVITY_RECORD_SECOND = 59;
export const MAX_ACTIVITY_RECORD_DISTANCE = 10_000;
export const MAX_ACTIVITY_RECORD_ALTITUDE = 10_000;

/** Bytes. */
export const MAX_UPLOAD_VIDEO_SIZE = 300_000_000;
/** Seconds. */
export const MAX_UPLOAD_VIDEO_DURATION = 300;

/** Centre of the community map when the position is unknown. */
export const MAP_DEFAUL_LATITUDE = 37.53609444;
export const MAP_DEFAUL_LONGITUDE = 126.9675222;
export const MAP_DEFAUL_LATITUDE_DELTA = 0.3;
export const MAP_DEFAUL_LONGITUDE_DELTA = 0.3;
/** Span of a map that shows a single place. */
export const MAP_VIEW_LATITUDE_DELTA = 0.01;
export const MAP_VIEW_LONGITUDE_DELTA = 0.01;

/** Debounce in milliseconds for requests that start while the user types. */
export const TIMEOUT_AUTO_SUBMIT_COUNT = 200;
