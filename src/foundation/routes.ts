import type { NavigatorScreenParams } from '@react-navigation/native';
import type {
  BankAccountRecord,
  ChatMessage,
  Comment,
  CrewChatRoom,
  CrewData,
  DeliveryAddressRecord,
  FeedData,
  Order,
  Picture,
  Place,
  ProductData,
  Review,
  TempOrder,
  UserInfo,
} from '@/records';

// Signed out.
export const SCREEN_SIGNIN_NAVIGATOR = 'SigninNavigator';
export const SCREEN_SIGNIN = 'Signin';
export const SCREEN_SIGNIN_PHONE_VERIFICATION = 'SigninPhoneVerification';

// The five tabs, in their order.
export const SCREEN_TAB_NAVIGATOR = 'TabNavigator';
export const SCREEN_HOME = 'Home';
export const SCREEN_PRODUCT = 'Product';
/** The misspelling is part of stored values and statistics: keep it. */
export const SCREEN_COMMUNITY = 'Communty';
export const SCREEN_MESSAGE = 'Message';
export const SCREEN_MY_PROFILE = 'MyProfile';

// Pushed screens.
export const SCREEN_PRODUCT_DETAIL = 'ProductDetail';
export const SCREEN_PRODUCT_FILTERING = 'ProductFiltering';
export const SCREEN_PRODUCT_RECENT_VIEWED = 'ProductRecentViewed';
export const SCREEN_PRODUCT_DETAIL_MODULE_LIST = 'ProductDetailModuleList';
export const SCREEN_PRODUCT_PULL_UP = 'ProductPullUp';
export const SCREEN_PRODUCT_TRADER_SELECT = 'ProductTraderSelect';
export const SCREEN_PRODUCT_MESSAGE_LIST = 'ProductMessageList';
export const SCREEN_MESSAGE_DETAIL_PRODUCT = 'MessageDetailProduct';
export const SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY = 'MessageDetailProductFraudInquiry';
export const SCREEN_PRODUCT_PAYMENT_SELECT_OPTION = 'ProductPaymentSelectOption';
export const SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE = 'ProductPaymentSafePurchase';
export const SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL = 'ProductPaymentOrderDetail';
export const SCREEN_PRODUCT_PAYMENT_PURCHASE_CANCEL = 'ProductPaymentPurchaseCancel';
export const SCREEN_REVIEW_DETAIL = 'ReviewDetail';
export const SCREEN_COMMUNITY_FILTERING = 'CommunityFiltering';
export const SCREEN_FEED_DETAIL = 'FeedDetail';
export const SCREEN_FEED_FILTERING = 'FeedFiltering';
export const SCREEN_FEED_LIKE = 'FeedLike';
export const SCREEN_CREW_DETAIL = 'CrewDetail';
export const SCREEN_CREW_SETTING = 'CrewSetting';
export const SCREEN_CREW_SETTING_MEMBER = 'CrewSettingMember';
export const SCREEN_CREW_SETTING_MEMBER_INVITE = 'CrewSettingMemberInvite';
export const SCREEN_CREW_SETTING_MEMBER_BLOCKED = 'CrewSettingMemberBlocked';
export const SCREEN_CREW_FEED_DETAIL = 'CrewFeedDetail';
export const SCREEN_CREW_FEED_LIKE = 'CrewFeedLike';
export const SCREEN_MESSAGE_DETAIL_CREW = 'MessageDetailCrew';
export const SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING = 'MessageDetailCrewChatSetting';
export const SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH = 'MessageDetailCrewChatSearch';
export const SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED = 'MessageDetailCrewChatPinned';
export const SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE = 'MessageDetailCrewChatInvite';
export const SCREEN_PROFILE = 'Profile';
export const SCREEN_PROFILE_FOLLOW = 'ProfileFollow';
export const SCREEN_MY_PROFILE_FOLLOW = 'MyProfileFollow';
export const SCREEN_PROFILE_PRODUCT = 'ProfileProduct';
export const SCREEN_MY_PROFILE_PRODUCT = 'MyProfileProduct';
export const SCREEN_PROFILE_REVIEW = 'ProfileReview';
export const SCREEN_MY_PROFILE_REVIEW = 'MyProfileReview';
export const SCREEN_PROFILE_CREW = 'ProfileCrew';
export const SCREEN_MY_PROFILE_CREW = 'MyProfileCrew';
export const SCREEN_PROFILE_FEED = 'ProfileFeed';
export const SCREEN_MY_PROFILE_FEED = 'MyProfileFeed';
export const SCREEN_TOTAL_MENU = 'TotalMenu';
export const SCREEN_SEARCH = 'Search';
export const SCREEN_SEARCH_ADDRESS = 'SearchAddress';
export const SCREEN_NOTIFICATION = 'Notification';
export const SCREEN_REPORT = 'Report';
export const SCREEN_SETTING = 'Setting';
export const SCREEN_SETTING_NOTIFICATION = 'SettingNotification';
export const SCREEN_SETTING_KEYWORD_MANAGEMENT = 'SettingKeywordManagement';
export const SCREEN_SETTING_LOGIN_INFO = 'SettingLoginInfo';
export const SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT = 'SettingDeliveryAddressManagement';
export const SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT = 'SettingBankAccountManagement';
export const SCREEN_SETTING_PHONE_AUTHENTICATION = 'SettingPhoneAuthentication';
export const SCREEN_SETTING_DEACTIVATE = 'SettingDeactivate';
export const SCREEN_SETTING_BLOCKED_USER = 'SettingBlockedUser';
export const SCREEN_SETTING_NOTICE = 'SettingNotice';
export const SCREEN_SETTING_NOTICE_DETAIL = 'SettingNoticeDetail';
export const SCREEN_SETTING_FAQ = 'SettingFaq';
export const SCREEN_SETTING_DEVELOP_OPTION = 'SettingDevelopOption';

// Screens that rise from the bottom.
export const SCREEN_MODAL_LOCATION_SEARCH = 'ModalLocationSearch';
export const SCREEN_MODAL_ACTIVITY_SETTING = 'ModalActivitySetting';
export const SCREEN_MODAL_PRODUCT_UPLOAD = 'ModalProductUpload';
export const SCREEN_MODAL_PRODUCT_EDIT = 'ModalProductEdit';
export const SCREEN_MODAL_DELIVERY_ADDRESS_ADD = 'ModalDeliveryAddressAdd';
export const SCREEN_MODAL_DELIVERY_ADDRESS_EDIT = 'ModalDeliveryAddressEdit';
export const SCREEN_MODAL_BANK_ACCOUNT_ADD = 'ModalBankAccountAdd';
export const SCREEN_MODAL_BANK_ACCOUNT_EDIT = 'ModalBankAccountEdit';
export const SCREEN_MODAL_FEED_UPLOAD = 'ModalFeedUpload';
export const SCREEN_MODAL_FEED_EDIT = 'ModalFeedEdit';
export const SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD = 'ModalFeedActivityRecordUpload';
export const SCREEN_MODAL_FEED_ACTIVITY_RECORD_EDIT = 'ModalFeedActivityRecordEdit';
export const SCREEN_MODAL_CREW_UPLOAD = 'ModalCrewUpload';
export const SCREEN_MODAL_CREW_UPLOAD_MEMBER_INVITE = 'ModalCrewUploadMemberInvite';
export const SCREEN_MODAL_CREW_EDIT = 'ModalCrewEdit';
export const SCREEN_MODAL_PROFILE_EDIT = 'ModalProfileEdit';
export const SCREEN_MODAL_NICKNAME_EDIT = 'ModalNicknameEdit';
export const SCREEN_MODAL_LOCATION_SETTING = 'ModalLocationSetting';

// Records are passed as parameters so that a screen can show something while it loads. They may be
// incomplete.

/** Rooms have numeric ids; links and push messages carry them as text. */
export type RoomId = number | string;

export type AppleIdentity = { channel: 'apple'; snsid: string; name: string; email?: string };

/** What the activity picker returns to the screen that opened it. */
type PickedActivity = {
  type?: 'product' | 'crew' | 'feed' | '';
  activityId?: number;
  categoryIdList?: number[];
};

type ProductFilter = PickedActivity & {
  productBrand?: 'brand' | 'second';
  productGradeId?: number;
  sortingQuery?: string;
  brandIdList?: number[];
};

type CommunityFilter = PickedActivity & {
  isVisibleMapView?: boolean;
  /** 0 posts, 1 crews. */
  tabIndex?: number;
  feedActivityId?: number;
  feedCategoryIdList?: number[];
  feedActivityIdList?: number[];
  crewActivityId?: number;
  crewCategoryIdList?: number[];
  joinStatusQuery?: number;
  sortingQuery?: string;
};

type ProfileTab = {
  tabIndex?: number;
  deepLinkType?: string;
  feedActivityId?: number;
  feedStartDate?: string;
  feedEndDate?: string;
};

type ProductForm = {
  originData?: Partial<ProductData>;
  activityId?: number;
  categoryId?: number;
  categoryIdList?: number[];
  isSetActivityByModal?: boolean;
  addLocation?: Place;
};

type FeedForm = {
  originData?: Partial<FeedData>;
  activityId?: number;
  categoryId?: number;
  isFixedCrewFeed?: boolean;
  isCrewFeed?: boolean;
  crewData?: Partial<CrewData>;
  addLocation?: Place;
};

type MemberSelection = {
  isInviteAll?: boolean;
  totalMemberCount?: number;
  inviteList?: number[];
  excludeList?: number[];
};

type CrewForm = MemberSelection & {
  originData?: Partial<CrewData>;
  activityId?: number;
  categoryId?: number;
};

type MemberInvitation = MemberSelection & { crewData?: Partial<CrewData> };

type TradeListType = 'sell' | 'buy' | 'like';
type CrewListType = 'create' | 'join';
type FeedListType = 'create' | 'join' | 'like';

type Report = {
  reportType?:
    | 'product'
    | 'user'
    | 'message'
    | 'feed'
    | 'feedComment'
    | 'crewFeed'
    | 'crewFeedComment';
  reportProductData?: Partial<ProductData>;
  reportUserData?: Partial<UserInfo>;
  reportMessageData?: Partial<ChatMessage>;
  reportFeedData?: Partial<FeedData>;
  reportFeedCommentData?: Partial<Comment>;
  reportCrewData?: Partial<CrewData>;
  reportCrewFeedData?: Partial<FeedData>;
  reportCrewFeedCommentData?: Partial<Comment>;
};

export type SigninParams = {
  [SCREEN_SIGNIN]: undefined;
  [SCREEN_SIGNIN_PHONE_VERIFICATION]:
    | { step?: number; type?: 'mobile' | 'apple'; snsParams?: AppleIdentity }
    | undefined;
};

export type TabParams = {
  [SCREEN_HOME]: PickedActivity | undefined;
  [SCREEN_PRODUCT]: ProductFilter | undefined;
  [SCREEN_COMMUNITY]: CommunityFilter | undefined;
  [SCREEN_MESSAGE]: undefined;
  [SCREEN_MY_PROFILE]: ProfileTab | undefined;
};

export type RootParams = {
  [SCREEN_SIGNIN_NAVIGATOR]: NavigatorScreenParams<SigninParams> | undefined;
  [SCREEN_TAB_NAVIGATOR]: NavigatorScreenParams<TabParams> | undefined;

  [SCREEN_PRODUCT_FILTERING]: ProductFilter | undefined;
  [SCREEN_PRODUCT_RECENT_VIEWED]: { type?: 'viewed' | 'similar' } | undefined;
  [SCREEN_PRODUCT_DETAIL]: {
    productId: number;
    productData?: Partial<ProductData>;
    popToStep?: number;
    entryPoint?: string;
  };
  [SCREEN_PRODUCT_DETAIL_MODULE_LIST]: {
    listType: 'related_products' | 'related_vendor_products';
    productId?: number;
  };
  [SCREEN_PRODUCT_PULL_UP]: { productData: Partial<ProductData>; entryPoint: string };
  [SCREEN_PRODUCT_TRADER_SELECT]: {
    isSelectBuyer: boolean;
    fromScreen: RouteName;
    productData: Partial<ProductData>;
  };
  [SCREEN_PRODUCT_MESSAGE_LIST]: { productData: Partial<ProductData> };
  [SCREEN_PRODUCT_PAYMENT_SELECT_OPTION]: { isVendor?: boolean; productData: Partial<ProductData> };
  [SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE]: {
    isVendor?: boolean;
    orderData?: TempOrder;
    productData?: Partial<ProductData>;
    tradeMethod?: 'parcel' | 'direct';
    /** Returned by the address management. */
    deliveryAddress?: DeliveryAddressRecord;
  };
  [SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL]: {
    orderNumber?: string;
    productData?: Partial<ProductData>;
    popToStep?: number;
    /** Returned by the bank account form: approve the sale at once. */
    isApprove?: boolean;
  };
  [SCREEN_PRODUCT_PAYMENT_PURCHASE_CANCEL]: {
    isSeller: boolean;
    orderData: Partial<Order>;
    popToStep?: number;
  };
  [SCREEN_REVIEW_DETAIL]: {
    isMyReview: boolean;
    /** A review exists, even if its content isn't known yet. */
    isWritten?: boolean;
    isEditReview?: boolean;
    productData?: Partial<ProductData>;
    reviewData?: Partial<Review>;
    orderNumber?: string;
  };

  [SCREEN_MESSAGE_DETAIL_PRODUCT]: {
    roomId: RoomId;
    productData?: Partial<ProductData>;
    goToMessageId?: number;
    roomType?: string;
    crewId?: number;
    crewChatId?: number;
    crewChatData?: Partial<CrewChatRoom>;
  };
  [SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY]: {
    roomId: RoomId;
    productId: number;
    entryPoint: 'more' | 'guide';
  };
  [SCREEN_MESSAGE_DETAIL_CREW]: {
    roomId: RoomId;
    roomType?: string;
    crewId?: number;
    crewChatId?: number;
    crewData?: Partial<CrewData>;
    crewChatData?: Partial<CrewChatRoom>;
    entryPoint?: string;
    isPrivateCreate?: boolean;
    goToMessageId?: number;
  };
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING]: {
    crewChatData?: Partial<CrewChatRoom>;
    isFocusInputWelcomeMessage?: boolean;
  };
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH]: { crewChatData?: Partial<CrewChatRoom> };
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED]: { crewChatData?: Partial<CrewChatRoom> };
  [SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE]: {
    crewChatData?: Partial<CrewChatRoom>;
    isPrivateCreate?: boolean;
  };

  [SCREEN_COMMUNITY_FILTERING]: CommunityFilter | undefined;
  [SCREEN_FEED_FILTERING]: CommunityFilter | undefined;
  [SCREEN_FEED_DETAIL]: {
    feedId: number;
    feedData?: Partial<FeedData>;
    isGoToCommentList?: boolean;
    feedCommentId?: number;
    feedCommentParentId?: number;
    entryPoint?: string;
  };
  [SCREEN_FEED_LIKE]: { feedData: Partial<FeedData>; crewData?: Partial<CrewData> };

  [SCREEN_CREW_DETAIL]: {
    crewId: number;
    crewData?: Partial<CrewData>;
    images?: Picture[];
    /** 0 information, 1 posts, 2 album, 3 chats. */
    tabIndex?: number;
    entryPoint?: string;
    isUploadCrewchat?: boolean;
  };
  [SCREEN_CREW_SETTING]: { crewData?: Partial<CrewData> };
  [SCREEN_CREW_SETTING_MEMBER]: { crewData?: Partial<CrewData> };
  [SCREEN_CREW_SETTING_MEMBER_INVITE]: MemberInvitation;
  [SCREEN_CREW_SETTING_MEMBER_BLOCKED]: { crewData?: Partial<CrewData> };
  [SCREEN_CREW_FEED_DETAIL]: {
    crewId: number;
    crewFeedId: number;
    crewData?: Partial<CrewData>;
    crewFeedData?: Partial<FeedData>;
    isGoToCommentList?: boolean;
    crewFeedCommentId?: number;
    crewFeedCommentParentId?: number;
    entryPoint?: string;
  };
  [SCREEN_CREW_FEED_LIKE]: { feedData: Partial<FeedData>; crewData?: Partial<CrewData> };

  [SCREEN_PROFILE]: ProfileTab & { profileId: number };
  [SCREEN_PROFILE_FOLLOW]: { profileId: number; tabIndex?: number };
  [SCREEN_MY_PROFILE_FOLLOW]: { tabIndex?: number } | undefined;
  [SCREEN_PROFILE_PRODUCT]: {
    profileId: number;
    listType: TradeListType;
    tabIndex?: number;
    entryPoint?: string;
  };
  [SCREEN_MY_PROFILE_PRODUCT]: { listType: TradeListType; tabIndex?: number; entryPoint?: string };
  [SCREEN_PROFILE_REVIEW]: { profileId: number };
  [SCREEN_MY_PROFILE_REVIEW]: undefined;
  [SCREEN_PROFILE_CREW]: { profileId: number; listType: CrewListType };
  [SCREEN_MY_PROFILE_CREW]: { listType: CrewListType };
  [SCREEN_PROFILE_FEED]: { profileId: number; listType: FeedListType };
  [SCREEN_MY_PROFILE_FEED]: { listType: FeedListType };

  [SCREEN_TOTAL_MENU]: undefined;
  [SCREEN_SEARCH]:
    | {
        keyword?: string;
        /** 0 all, 1 products, 2 crews, 3 posts, 4 people. */
        tabIndex?: number;
        activityId?: number;
        categoryIdList?: number[];
        productGradeId?: number;
        sortingQuery?: string;
        brandIdList?: number[];
      }
    | undefined;
  [SCREEN_SEARCH_ADDRESS]: { returnScreen: RouteName; recommendLocationList?: Place[] };

  [SCREEN_NOTIFICATION]: undefined;
  [SCREEN_REPORT]: Report;
  [SCREEN_SETTING]: undefined;
  [SCREEN_SETTING_NOTIFICATION]: undefined;
  [SCREEN_SETTING_KEYWORD_MANAGEMENT]: undefined;
  [SCREEN_SETTING_LOGIN_INFO]: undefined;
  [SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT]:
    | {
        isSelectDefaultDeliveryAddress?: boolean;
        deliveryAddress?: DeliveryAddressRecord;
        returnScreen?: RouteName;
        orderNumber?: string;
        productData?: Partial<ProductData>;
        tradeMethod?: 'parcel' | 'direct';
      }
    | undefined;
  [SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT]: { isSelectDefaultBankAccount?: boolean } | undefined;
  [SCREEN_SETTING_PHONE_AUTHENTICATION]: { isAddBankAccountAndSellApprove?: boolean } | undefined;
  [SCREEN_SETTING_DEACTIVATE]: undefined;
  [SCREEN_SETTING_BLOCKED_USER]: undefined;
  [SCREEN_SETTING_NOTICE]: undefined;
  [SCREEN_SETTING_NOTICE_DETAIL]: { noticeId: number };
  [SCREEN_SETTING_FAQ]: undefined;
  [SCREEN_SETTING_DEVELOP_OPTION]: undefined;

  [SCREEN_MODAL_ACTIVITY_SETTING]: {
    type?: 'product' | 'crew' | 'feed';
    isUpload?: boolean;
    returnScreen: RouteName;
    activityId?: number;
    categoryId?: number;
  };
  [SCREEN_MODAL_PRODUCT_UPLOAD]: ProductForm | undefined;
  [SCREEN_MODAL_PRODUCT_EDIT]: ProductForm;
  [SCREEN_MODAL_DELIVERY_ADDRESS_ADD]: undefined;
  [SCREEN_MODAL_DELIVERY_ADDRESS_EDIT]: { deliveryAddress: DeliveryAddressRecord };
  [SCREEN_MODAL_BANK_ACCOUNT_ADD]: { isAddBankAccountAndSellApprove?: boolean } | undefined;
  [SCREEN_MODAL_BANK_ACCOUNT_EDIT]: { bankAccountData: BankAccountRecord };
  [SCREEN_MODAL_FEED_UPLOAD]: FeedForm | undefined;
  [SCREEN_MODAL_FEED_EDIT]: FeedForm;
  [SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD]: FeedForm | undefined;
  [SCREEN_MODAL_FEED_ACTIVITY_RECORD_EDIT]: FeedForm;
  [SCREEN_MODAL_CREW_UPLOAD]: CrewForm | undefined;
  [SCREEN_MODAL_CREW_UPLOAD_MEMBER_INVITE]: MemberInvitation | undefined;
  [SCREEN_MODAL_CREW_EDIT]: CrewForm;
  [SCREEN_MODAL_PROFILE_EDIT]: undefined;
  [SCREEN_MODAL_NICKNAME_EDIT]: undefined;
  [SCREEN_MODAL_LOCATION_SETTING]: { screen?: string; entryPoint?: string } | undefined;
  [SCREEN_MODAL_LOCATION_SEARCH]:
    | { isInterestLocation?: boolean; screen?: string; entryPoint?: string }
    | undefined;
};

/** Parameters of every route; `undefined` where it can be opened without any. */
export type RouteParams = SigninParams & TabParams & RootParams;
export type RouteName = keyof RouteParams;
