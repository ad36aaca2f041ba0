import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { type ComponentType, createElement } from 'react';
import * as routes from '@/foundation/routes';
import { pageId } from '@/navigation/deepLinkRoute';
import '../overlays';

/** Code of a screen is loaded when the screen is first opened. */
// biome-ignore lint/suspicious/noExplicitAny: each screen has the parameters of its own route
type LoadScreen = () => ComponentType<any>;

export const tabNavigator: LoadScreen = () => require('../tabs/TabNavigator').TabNavigator;

type PushedRoute = Exclude<
  keyof routes.RootParams,
  typeof routes.SCREEN_TAB_NAVIGATOR | typeof routes.SCREEN_SIGNIN_NAVIGATOR | `Modal${string}`
>;
type ModalRoute = Extract<keyof routes.RootParams, `Modal${string}`>;

const pushedScreens: Record<PushedRoute, LoadScreen> = {
  [routes.SCREEN_PRODUCT_FILTERING]: () =>
    require('@/screens/product/list/Product').ProductFilteringScreen,
  [routes.SCREEN_PRODUCT_RECENT_VIEWED]: () =>
    require('@/screens/product/recent/ProductRecentViewedScreen').ProductRecentViewedScreen,
  [routes.SCREEN_PRODUCT_DETAIL]: () =>
    require('@/screens/product/detail/ProductDetailScreen').ProductDetailScreen,
  [routes.SCREEN_PRODUCT_DETAIL_MODULE_LIST]: () =>
    require('@/screens/product/moduleList/ProductDetailModuleListScreen')
      .ProductDetailModuleListScreen,
  [routes.SCREEN_PRODUCT_PULL_UP]: () =>
    require('@/screens/product/pullUp/ProductPullUpScreen').ProductPullUpScreen,
  [routes.SCREEN_PRODUCT_TRADER_SELECT]: () =>
    require('@/screens/product/traderSelect/TraderSelectScreen').TraderSelectScreen,
  [routes.SCREEN_PRODUCT_MESSAGE_LIST]: () =>
    require('@/screens/chat/rooms/ProductMessageList').ProductMessageList,
  [routes.SCREEN_MESSAGE_DETAIL_PRODUCT]: () =>
    require('@/screens/chat/trade/MessageDetailProductScreen').MessageDetailProductScreen,
  [routes.SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY]: () =>
    require('@/screens/chat/fraud/MessageDetailProductFraudInquiryScreen')
      .MessageDetailProductFraudInquiryScreen,
  [routes.SCREEN_PRODUCT_PAYMENT_SELECT_OPTION]: () =>
    require('@/screens/payment/option/ProductPaymentSelectOptionScreen')
      .ProductPaymentSelectOptionScreen,
  [routes.SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE]: () =>
    require('@/screens/payment/checkout/ProductPaymentSafePurchaseScreen')
      .ProductPaymentSafePurchaseScreen,
  [routes.SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL]: () =>
    require('@/screens/payment/order/ProductPaymentOrderDetailScreen')
      .ProductPaymentOrderDetailScreen,
  [routes.SCREEN_PRODUCT_PAYMENT_PURCHASE_CANCEL]: () =>
    require('@/screens/payment/cancel/ProductPaymentPurchaseCancelScreen')
      .ProductPaymentPurchaseCancelScreen,
  [routes.SCREEN_REVIEW_DETAIL]: () =>
    require('@/screens/payment/review/ReviewDetailScreen').ReviewDetailScreen,
  [routes.SCREEN_COMMUNITY_FILTERING]: () =>
    require('@/screens/community/list/Community').CommunityFilteringScreen,
  [routes.SCREEN_FEED_DETAIL]: () =>
    require('@/screens/community/post/PostScreens').FeedDetailScreen,
  [routes.SCREEN_FEED_FILTERING]: () =>
    require('@/screens/community/list/Community').FeedFilteringScreen,
  [routes.SCREEN_FEED_LIKE]: () => require('@/screens/community/post/LikeScreens').FeedLikeScreen,
  [routes.SCREEN_CREW_DETAIL]: () =>
    require('@/screens/crew/detail/CrewDetailScreen').CrewDetailScreen,
  [routes.SCREEN_CREW_SETTING]: () =>
    require('@/screens/crew/setting/CrewSettingScreen').CrewSettingScreen,
  [routes.SCREEN_CREW_SETTING_MEMBER]: () =>
    require('@/screens/crew/setting/MemberScreens').CrewSettingMemberScreen,
  [routes.SCREEN_CREW_SETTING_MEMBER_INVITE]: () =>
    require('@/screens/crew/invite/CrewMemberInvite').CrewSettingMemberInviteScreen,
  [routes.SCREEN_CREW_SETTING_MEMBER_BLOCKED]: () =>
    require('@/screens/crew/setting/MemberScreens').CrewSettingMemberBlockedScreen,
  [routes.SCREEN_CREW_FEED_DETAIL]: () =>
    require('@/screens/community/post/PostScreens').CrewFeedDetailScreen,
  [routes.SCREEN_CREW_FEED_LIKE]: () =>
    require('@/screens/community/post/LikeScreens').CrewFeedLikeScreen,
  [routes.SCREEN_MESSAGE_DETAIL_CREW]: () =>
    require('@/screens/chat/crew/room/MessageDetailCrewScreen').MessageDetailCrewScreen,
  [routes.SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING]: () =>
    require('@/screens/chat/crew/setting/MessageDetailCrewChatSettingScreen')
      .MessageDetailCrewChatSettingScreen,
  [routes.SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH]: () =>
    require('@/screens/chat/crew/search/MessageDetailCrewChatSearchScreen')
      .MessageDetailCrewChatSearchScreen,
  [routes.SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED]: () =>
    require('@/screens/chat/crew/pinned/MessageDetailCrewChatPinnedScreen')
      .MessageDetailCrewChatPinnedScreen,
  [routes.SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE]: () =>
    require('@/screens/crew/invite/CrewMemberInvite').MessageDetailCrewChatInviteScreen,
  [routes.SCREEN_PROFILE]: () => require('@/screens/profile/page/ProfileScreen').ProfileScreen,
  [routes.SCREEN_PROFILE_FOLLOW]: () =>
    require('@/screens/profile/lists/FollowScreens').ProfileFollowScreen,
  [routes.SCREEN_MY_PROFILE_FOLLOW]: () =>
    require('@/screens/profile/lists/FollowScreens').MyProfileFollowScreen,
  [routes.SCREEN_PROFILE_PRODUCT]: () =>
    require('@/screens/profile/lists/ProductScreens').ProfileProductScreen,
  [routes.SCREEN_MY_PROFILE_PRODUCT]: () =>
    require('@/screens/profile/lists/ProductScreens').MyProfileProductScreen,
  [routes.SCREEN_PROFILE_REVIEW]: () =>
    require('@/screens/profile/lists/ReviewScreens').ProfileReviewScreen,
  [routes.SCREEN_MY_PROFILE_REVIEW]: () =>
    require('@/screens/profile/lists/ReviewScreens').MyProfileReviewScreen,
  [routes.SCREEN_PROFILE_CREW]: () =>
    require('@/screens/profile/lists/CrewScreens').ProfileCrewScreen,
  [routes.SCREEN_MY_PROFILE_CREW]: () =>
    require('@/screens/profile/lists/CrewScreens').MyProfileCrewScreen,
  [routes.SCREEN_PROFILE_FEED]: () =>
    require('@/screens/profile/lists/PostScreens').ProfileFeedScreen,
  [routes.SCREEN_MY_PROFILE_FEED]: () =>
    require('@/screens/profile/lists/PostScreens').MyProfileFeedScreen,
  [routes.SCREEN_TOTAL_MENU]: () =>
    require('@/screens/search/menu/TotalMenuScreen').TotalMenuScreen,
  [routes.SCREEN_SEARCH]: () => require('@/screens/search/SearchScreen').SearchScreen,
  [routes.SCREEN_SEARCH_ADDRESS]: () =>
    require('@/screens/search/place/SearchAddressScreen').SearchAddressScreen,
  [routes.SCREEN_NOTIFICATION]: () =>
    require('@/screens/settings/notifications/NotificationScreen').NotificationScreen,
  [routes.SCREEN_REPORT]: () => require('@/screens/settings/report/ReportScreen').ReportScreen,
  [routes.SCREEN_SETTING]: () => require('@/screens/settings/menu/SettingScreen').SettingScreen,
  [routes.SCREEN_SETTING_NOTIFICATION]: () =>
    require('@/screens/settings/notifications/SettingNotificationScreen').SettingNotificationScreen,
  [routes.SCREEN_SETTING_KEYWORD_MANAGEMENT]: () =>
    require('@/screens/settings/keywords/SettingKeywordManagementScreen')
      .SettingKeywordManagementScreen,
  [routes.SCREEN_SETTING_LOGIN_INFO]: () =>
    require('@/screens/settings/menu/SettingLoginInfoScreen').SettingLoginInfoScreen,
  [routes.SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT]: () =>
    require('@/screens/settings/address/SettingDeliveryAddressManagementScreen')
      .SettingDeliveryAddressManagementScreen,
  [routes.SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT]: () =>
    require('@/screens/settings/account/SettingBankAccountManagementScreen')
      .SettingBankAccountManagementScreen,
  [routes.SCREEN_SETTING_PHONE_AUTHENTICATION]: () =>
    require('@/screens/settings/identity/SettingPhoneAuthenticationScreen')
      .SettingPhoneAuthenticationScreen,
  [routes.SCREEN_SETTING_DEACTIVATE]: () =>
    require('@/screens/settings/deactivate/SettingDeactivateScreen').SettingDeactivateScreen,
  [routes.SCREEN_SETTING_BLOCKED_USER]: () =>
    require('@/screens/settings/blocked/SettingBlockedUserScreen').SettingBlockedUserScreen,
  [routes.SCREEN_SETTING_NOTICE]: () =>
    require('@/screens/settings/notices/SettingNoticeScreen').SettingNoticeScreen,
  [routes.SCREEN_SETTING_NOTICE_DETAIL]: () =>
    require('@/screens/settings/notices/WebScreens').SettingNoticeDetailScreen,
  [routes.SCREEN_SETTING_FAQ]: () =>
    require('@/screens/settings/notices/WebScreens').SettingFaqScreen,
  [routes.SCREEN_SETTING_DEVELOP_OPTION]: () =>
    require('@/screens/settings/develop/SettingDevelopOptionScreen').SettingDevelopOptionScreen,
};

/** These rise from the bottom. */
export const modalScreens: Record<ModalRoute, LoadScreen> = {
  [routes.SCREEN_MODAL_ACTIVITY_SETTING]: () =>
    require('@/screens/product/activitySetting/ModalActivitySettingScreen')
      .ModalActivitySettingScreen,
  [routes.SCREEN_MODAL_PRODUCT_UPLOAD]: () =>
    require('@/screens/product/upload/ProductUpload').ModalProductUploadScreen,
  [routes.SCREEN_MODAL_PRODUCT_EDIT]: () =>
    require('@/screens/product/upload/ProductUpload').ModalProductEditScreen,
  [routes.SCREEN_MODAL_DELIVERY_ADDRESS_ADD]: () =>
    require('@/screens/settings/address/ModalDeliveryAddressScreens').ModalDeliveryAddressAddScreen,
  [routes.SCREEN_MODAL_DELIVERY_ADDRESS_EDIT]: () =>
    require('@/screens/settings/address/ModalDeliveryAddressScreens')
      .ModalDeliveryAddressEditScreen,
  [routes.SCREEN_MODAL_BANK_ACCOUNT_ADD]: () =>
    require('@/screens/settings/account/ModalBankAccountScreens').ModalBankAccountAddScreen,
  [routes.SCREEN_MODAL_BANK_ACCOUNT_EDIT]: () =>
    require('@/screens/settings/account/ModalBankAccountScreens').ModalBankAccountEditScreen,
  [routes.SCREEN_MODAL_FEED_UPLOAD]: () =>
    require('@/screens/community/upload/PostUpload').ModalFeedUploadScreen,
  [routes.SCREEN_MODAL_FEED_EDIT]: () =>
    require('@/screens/community/upload/PostUpload').ModalFeedEditScreen,
  [routes.SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD]: () =>
    require('@/screens/community/upload/PostUpload').ModalFeedActivityRecordUploadScreen,
  [routes.SCREEN_MODAL_FEED_ACTIVITY_RECORD_EDIT]: () =>
    require('@/screens/community/upload/PostUpload').ModalFeedActivityRecordEditScreen,
  [routes.SCREEN_MODAL_CREW_UPLOAD]: () =>
    require('@/screens/crew/upload/CrewUpload').ModalCrewUploadScreen,
  [routes.SCREEN_MODAL_CREW_UPLOAD_MEMBER_INVITE]: () =>
    require('@/screens/crew/invite/CrewMemberInvite').ModalCrewUploadMemberInviteScreen,
  [routes.SCREEN_MODAL_CREW_EDIT]: () =>
    require('@/screens/crew/upload/CrewUpload').ModalCrewEditScreen,
  [routes.SCREEN_MODAL_PROFILE_EDIT]: () =>
    require('@/screens/profile/edit/ModalProfileEditScreen').ModalProfileEditScreen,
  [routes.SCREEN_MODAL_NICKNAME_EDIT]: () =>
    require('@/screens/profile/edit/ModalNicknameEditScreen').ModalNicknameEditScreen,
  [routes.SCREEN_MODAL_LOCATION_SETTING]: () =>
    require('@/screens/search/area/ModalLocationSettingScreen').ModalLocationSettingScreen,
  [routes.SCREEN_MODAL_LOCATION_SEARCH]: () =>
    require('@/screens/search/area/ModalLocationSearch').ModalLocationSearch,
};

export const pushedRoutes = Object.keys(pushedScreens) as PushedRoute[];

type PushedScreenProps = { route: { name: PushedRoute; params?: object } };

/**
 * An open screen that is gone back to for another record begins anew, and takes nothing of the last
 * one for its own.
 */
export const PushedScreen = ({ route: { name, params } }: PushedScreenProps) =>
  createElement(pushedScreens[name](), { key: pageId(name, params) });

/** Screens that don't come from the side, as the others do. */
export const ownOptions: Partial<Record<PushedRoute, NativeStackNavigationOptions>> = {
  [routes.SCREEN_CREW_DETAIL]: { animation: 'slide_from_bottom', gestureEnabled: false },
};
