// Signed out.
export const SCREEN_SIGNIN_NAVIGATOR = 'SigninNavigator';
export const SCREEN_SIGNIN = 'Signin';
export const SCREEN_SIGNIN_PHONE_VERIFICATION = 'SigninPhoneVerification';

// The five tabs, in their order.
export const SCREEN_TAB_NAVIGATOR = 'TabNavigator';
export const SCREEN_HOME = 'Home';
export const SCREEN_PRODUCT = 'Product';
/** Spelt like this in stored values and reports: don't mend it. */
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

/** Parameters of each route; `undefined` for a route that takes none. */
export type RouteParams = Record<string, object | undefined>;
export type RouteName = keyof RouteParams;
