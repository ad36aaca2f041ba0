import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { type ComponentType, createElement } from 'react';
import * as routes from '@/foundation/routes';
import { MessageDetailCrewChatPinnedScreen } from '@/screens/chat/crew/pinned/MessageDetailCrewChatPinnedScreen';
import { MessageDetailCrewScreen } from '@/screens/chat/crew/room/MessageDetailCrewScreen';
import { MessageDetailCrewChatSearchScreen } from '@/screens/chat/crew/search/MessageDetailCrewChatSearchScreen';
import { MessageDetailCrewChatSettingScreen } from '@/screens/chat/crew/setting/MessageDetailCrewChatSettingScreen';
import { MessageDetailProductFraudInquiryScreen } from '@/screens/chat/fraud/MessageDetailProductFraudInquiryScreen';
import { ProductMessageList } from '@/screens/chat/rooms/ProductMessageList';
import { MessageDetailProductScreen } from '@/screens/chat/trade/MessageDetailProductScreen';
import { CommunityFilteringScreen, FeedFilteringScreen } from '@/screens/community/list/Community';
import { CrewFeedLikeScreen, FeedLikeScreen } from '@/screens/community/post/LikeScreens';
import { CrewFeedDetailScreen, FeedDetailScreen } from '@/screens/community/post/PostScreens';
import {
  ModalFeedActivityRecordEditScreen,
  ModalFeedActivityRecordUploadScreen,
  ModalFeedEditScreen,
  ModalFeedUploadScreen,
} from '@/screens/community/upload/PostUpload';
import { CrewDetailScreen } from '@/screens/crew/detail/CrewDetailScreen';
import {
  CrewSettingMemberInviteScreen,
  MessageDetailCrewChatInviteScreen,
  ModalCrewUploadMemberInviteScreen,
} from '@/screens/crew/invite/CrewMemberInvite';
import { CrewSettingScreen } from '@/screens/crew/setting/CrewSettingScreen';
import {
  CrewSettingMemberBlockedScreen,
  CrewSettingMemberScreen,
} from '@/screens/crew/setting/MemberScreens';
import { ModalCrewEditScreen, ModalCrewUploadScreen } from '@/screens/crew/upload/CrewUpload';
import { ProductPaymentPurchaseCancelScreen } from '@/screens/payment/cancel/ProductPaymentPurchaseCancelScreen';
import { ProductPaymentSafePurchaseScreen } from '@/screens/payment/checkout/ProductPaymentSafePurchaseScreen';
import { ProductPaymentSelectOptionScreen } from '@/screens/payment/option/ProductPaymentSelectOptionScreen';
import { ProductPaymentOrderDetailScreen } from '@/screens/payment/order/ProductPaymentOrderDetailScreen';
import { ReviewDetailScreen } from '@/screens/payment/review/ReviewDetailScreen';
import { ModalActivitySettingScreen } from '@/screens/product/activitySetting/ModalActivitySettingScreen';
import { ProductDetailScreen } from '@/screens/product/detail/ProductDetailScreen';
import { ProductFilteringScreen } from '@/screens/product/list/Product';
import { ProductDetailModuleListScreen } from '@/screens/product/moduleList/ProductDetailModuleListScreen';
import { ProductPullUpScreen } from '@/screens/product/pullUp/ProductPullUpScreen';
import { ProductRecentViewedScreen } from '@/screens/product/recent/ProductRecentViewedScreen';
import { TraderSelectScreen } from '@/screens/product/traderSelect/TraderSelectScreen';
import {
  ModalProductEditScreen,
  ModalProductUploadScreen,
} from '@/screens/product/upload/ProductUpload';
import { ModalNicknameEditScreen } from '@/screens/profile/edit/ModalNicknameEditScreen';
import { ModalProfileEditScreen } from '@/screens/profile/edit/ModalProfileEditScreen';
import { MyProfileCrewScreen, ProfileCrewScreen } from '@/screens/profile/lists/CrewScreens';
import { MyProfileFollowScreen, ProfileFollowScreen } from '@/screens/profile/lists/FollowScreens';
import { MyProfileFeedScreen, ProfileFeedScreen } from '@/screens/profile/lists/PostScreens';
import {
  MyProfileProductScreen,
  ProfileProductScreen,
} from '@/screens/profile/lists/ProductScreens';
import { MyProfileReviewScreen, ProfileReviewScreen } from '@/screens/profile/lists/ReviewScreens';
import { ProfileScreen } from '@/screens/profile/page/ProfileScreen';
import { ModalLocationSearch } from '@/screens/search/area/ModalLocationSearch';
import { ModalLocationSettingScreen } from '@/screens/search/area/ModalLocationSettingScreen';
import { TotalMenuScreen } from '@/screens/search/menu/TotalMenuScreen';
import { SearchAddressScreen } from '@/screens/search/place/SearchAddressScreen';
import { SearchScreen } from '@/screens/search/SearchScreen';
import {
  ModalBankAccountAddScreen,
  ModalBankAccountEditScreen,
} from '@/screens/settings/account/ModalBankAccountScreens';
import { SettingBankAccountManagementScreen } from '@/screens/settings/account/SettingBankAccountManagementScreen';
import {
  ModalDeliveryAddressAddScreen,
  ModalDeliveryAddressEditScreen,
} from '@/screens/settings/address/ModalDeliveryAddressScreens';
import { SettingDeliveryAddressManagementScreen } from '@/screens/settings/address/SettingDeliveryAddressManagementScreen';
import { SettingBlockedUserScreen } from '@/screens/settings/blocked/SettingBlockedUserScreen';
import { SettingDeactivateScreen } from '@/screens/settings/deactivate/SettingDeactivateScreen';
import { SettingDevelopOptionScreen } from '@/screens/settings/develop/SettingDevelopOptionScreen';
import { SettingPhoneAuthenticationScreen } from '@/screens/settings/identity/SettingPhoneAuthenticationScreen';
import { SettingKeywordManagementScreen } from '@/screens/settings/keywords/SettingKeywordManagementScreen';
import { SettingLoginInfoScreen } from '@/screens/settings/menu/SettingLoginInfoScreen';
import { SettingScreen } from '@/screens/settings/menu/SettingScreen';
import { SettingNoticeScreen } from '@/screens/settings/notices/SettingNoticeScreen';
import { SettingFaqScreen, SettingNoticeDetailScreen } from '@/screens/settings/notices/WebScreens';
import { NotificationScreen } from '@/screens/settings/notifications/NotificationScreen';
import { SettingNotificationScreen } from '@/screens/settings/notifications/SettingNotificationScreen';
import { ReportScreen } from '@/screens/settings/report/ReportScreen';
import { FrameFirst } from '@/ui/page/FrameFirst';
import { TabNavigator } from '../tabs/TabNavigator';

/** Called when the screen is first opened, which loads its code. */
// biome-ignore lint/suspicious/noExplicitAny: each screen has the parameters of its own route
type LoadScreen = () => ComponentType<any>;

export const tabNavigator: LoadScreen = () => TabNavigator;

type PushedRoute = Exclude<
  keyof routes.RootParams,
  typeof routes.SCREEN_TAB_NAVIGATOR | typeof routes.SCREEN_SIGNIN_NAVIGATOR | `Modal${string}`
>;
type ModalRoute = Extract<keyof routes.RootParams, `Modal${string}`>;

const pushedScreens: Record<PushedRoute, LoadScreen> = {
  [routes.SCREEN_PRODUCT_FILTERING]: () => ProductFilteringScreen,
  [routes.SCREEN_PRODUCT_RECENT_VIEWED]: () => ProductRecentViewedScreen,
  [routes.SCREEN_PRODUCT_DETAIL]: () => ProductDetailScreen,
  [routes.SCREEN_PRODUCT_DETAIL_MODULE_LIST]: () => ProductDetailModuleListScreen,
  [routes.SCREEN_PRODUCT_PULL_UP]: () => ProductPullUpScreen,
  [routes.SCREEN_PRODUCT_TRADER_SELECT]: () => TraderSelectScreen,
  [routes.SCREEN_PRODUCT_MESSAGE_LIST]: () => ProductMessageList,
  [routes.SCREEN_MESSAGE_DETAIL_PRODUCT]: () => MessageDetailProductScreen,
  [routes.SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY]: () =>
    MessageDetailProductFraudInquiryScreen,
  [routes.SCREEN_PRODUCT_PAYMENT_SELECT_OPTION]: () => ProductPaymentSelectOptionScreen,
  [routes.SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE]: () => ProductPaymentSafePurchaseScreen,
  [routes.SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL]: () => ProductPaymentOrderDetailScreen,
  [routes.SCREEN_PRODUCT_PAYMENT_PURCHASE_CANCEL]: () => ProductPaymentPurchaseCancelScreen,
  [routes.SCREEN_REVIEW_DETAIL]: () => ReviewDetailScreen,
  [routes.SCREEN_COMMUNITY_FILTERING]: () => CommunityFilteringScreen,
  [routes.SCREEN_FEED_DETAIL]: () => FeedDetailScreen,
  [routes.SCREEN_FEED_FILTERING]: () => FeedFilteringScreen,
  [routes.SCREEN_FEED_LIKE]: () => FeedLikeScreen,
  [routes.SCREEN_CREW_DETAIL]: () => CrewDetailScreen,
  [routes.SCREEN_CREW_SETTING]: () => CrewSettingScreen,
  [routes.SCREEN_CREW_SETTING_MEMBER]: () => CrewSettingMemberScreen,
  [routes.SCREEN_CREW_SETTING_MEMBER_INVITE]: () => CrewSettingMemberInviteScreen,
  [routes.SCREEN_CREW_SETTING_MEMBER_BLOCKED]: () => CrewSettingMemberBlockedScreen,
  [routes.SCREEN_CREW_FEED_DETAIL]: () => CrewFeedDetailScreen,
  [routes.SCREEN_CREW_FEED_LIKE]: () => CrewFeedLikeScreen,
  [routes.SCREEN_MESSAGE_DETAIL_CREW]: () => MessageDetailCrewScreen,
  [routes.SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING]: () => MessageDetailCrewChatSettingScreen,
  [routes.SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH]: () => MessageDetailCrewChatSearchScreen,
  [routes.SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED]: () => MessageDetailCrewChatPinnedScreen,
  [routes.SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE]: () => MessageDetailCrewChatInviteScreen,
  [routes.SCREEN_PROFILE]: () => ProfileScreen,
  [routes.SCREEN_PROFILE_FOLLOW]: () => ProfileFollowScreen,
  [routes.SCREEN_MY_PROFILE_FOLLOW]: () => MyProfileFollowScreen,
  [routes.SCREEN_PROFILE_PRODUCT]: () => ProfileProductScreen,
  [routes.SCREEN_MY_PROFILE_PRODUCT]: () => MyProfileProductScreen,
  [routes.SCREEN_PROFILE_REVIEW]: () => ProfileReviewScreen,
  [routes.SCREEN_MY_PROFILE_REVIEW]: () => MyProfileReviewScreen,
  [routes.SCREEN_PROFILE_CREW]: () => ProfileCrewScreen,
  [routes.SCREEN_MY_PROFILE_CREW]: () => MyProfileCrewScreen,
  [routes.SCREEN_PROFILE_FEED]: () => ProfileFeedScreen,
  [routes.SCREEN_MY_PROFILE_FEED]: () => MyProfileFeedScreen,
  [routes.SCREEN_TOTAL_MENU]: () => TotalMenuScreen,
  [routes.SCREEN_SEARCH]: () => SearchScreen,
  [routes.SCREEN_SEARCH_ADDRESS]: () => SearchAddressScreen,
  [routes.SCREEN_NOTIFICATION]: () => NotificationScreen,
  [routes.SCREEN_REPORT]: () => ReportScreen,
  [routes.SCREEN_SETTING]: () => SettingScreen,
  [routes.SCREEN_SETTING_NOTIFICATION]: () => SettingNotificationScreen,
  [routes.SCREEN_SETTING_KEYWORD_MANAGEMENT]: () => SettingKeywordManagementScreen,
  [routes.SCREEN_SETTING_LOGIN_INFO]: () => SettingLoginInfoScreen,
  [routes.SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT]: () => SettingDeliveryAddressManagementScreen,
  [routes.SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT]: () => SettingBankAccountManagementScreen,
  [routes.SCREEN_SETTING_PHONE_AUTHENTICATION]: () => SettingPhoneAuthenticationScreen,
  [routes.SCREEN_SETTING_DEACTIVATE]: () => SettingDeactivateScreen,
  [routes.SCREEN_SETTING_BLOCKED_USER]: () => SettingBlockedUserScreen,
  [routes.SCREEN_SETTING_NOTICE]: () => SettingNoticeScreen,
  [routes.SCREEN_SETTING_NOTICE_DETAIL]: () => SettingNoticeDetailScreen,
  [routes.SCREEN_SETTING_FAQ]: () => SettingFaqScreen,
  [routes.SCREEN_SETTING_DEVELOP_OPTION]: () => SettingDevelopOptionScreen,
};

/** Screens that slide in from the bottom. */
export const modalScreens: Record<ModalRoute, LoadScreen> = {
  [routes.SCREEN_MODAL_ACTIVITY_SETTING]: () => ModalActivitySettingScreen,
  [routes.SCREEN_MODAL_PRODUCT_UPLOAD]: () => ModalProductUploadScreen,
  [routes.SCREEN_MODAL_PRODUCT_EDIT]: () => ModalProductEditScreen,
  [routes.SCREEN_MODAL_DELIVERY_ADDRESS_ADD]: () => ModalDeliveryAddressAddScreen,
  [routes.SCREEN_MODAL_DELIVERY_ADDRESS_EDIT]: () => ModalDeliveryAddressEditScreen,
  [routes.SCREEN_MODAL_BANK_ACCOUNT_ADD]: () => ModalBankAccountAddScreen,
  [routes.SCREEN_MODAL_BANK_ACCOUNT_EDIT]: () => ModalBankAccountEditScreen,
  [routes.SCREEN_MODAL_FEED_UPLOAD]: () => ModalFeedUploadScreen,
  [routes.SCREEN_MODAL_FEED_EDIT]: () => ModalFeedEditScreen,
  [routes.SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD]: () => ModalFeedActivityRecordUploadScreen,
  [routes.SCREEN_MODAL_FEED_ACTIVITY_RECORD_EDIT]: () => ModalFeedActivityRecordEditScreen,
  [routes.SCREEN_MODAL_CREW_UPLOAD]: () => ModalCrewUploadScreen,
  [routes.SCREEN_MODAL_CREW_UPLOAD_MEMBER_INVITE]: () => ModalCrewUploadMemberInviteScreen,
  [routes.SCREEN_MODAL_CREW_EDIT]: () => ModalCrewEditScreen,
  [routes.SCREEN_MODAL_PROFILE_EDIT]: () => ModalProfileEditScreen,
  [routes.SCREEN_MODAL_NICKNAME_EDIT]: () => ModalNicknameEditScreen,
  [routes.SCREEN_MODAL_LOCATION_SETTING]: () => ModalLocationSettingScreen,
  [routes.SCREEN_MODAL_LOCATION_SEARCH]: () => ModalLocationSearch,
};

export const pushedRoutes = Object.keys(pushedScreens) as PushedRoute[];

type PushedScreenProps = { route: { name: PushedRoute } };

const OpenedScreen = ({ name }: PushedScreenProps['route']) => createElement(pushedScreens[name]());

export const PushedScreen = ({ route: { name } }: PushedScreenProps) => (
  <FrameFirst isBlack={name === routes.SCREEN_PROFILE}>
    <OpenedScreen name={name} />
  </FrameFirst>
);

/** Options of the screens that don't slide in from the side. */
export const ownOptions: Partial<Record<PushedRoute, NativeStackNavigationOptions>> = {
  [routes.SCREEN_CREW_DETAIL]: { animation: 'slide_from_bottom', gestureEnabled: false },
};
