import { modalContents } from '@/ui/modal/modalContents';
import { sheetContents } from '@/ui/sheet/sheetContents';

// What the sheet and modal hosts show. Each is loaded when it is first opened.

modalContents.register({
  signupTooltip: () =>
    (require('@/ui/modal/SignupTooltip') as typeof import('@/ui/modal/SignupTooltip'))
      .SignupTooltip,
  crewChatTooltip: () =>
    (
      require('@/screens/chat/crew/room/CrewChatTooltip') as typeof import('@/screens/chat/crew/room/CrewChatTooltip')
    ).CrewChatTooltip,
  crewChatMore: () =>
    (
      require('@/screens/chat/crew/drawer/CrewChatMore') as typeof import('@/screens/chat/crew/drawer/CrewChatMore')
    ).CrewChatMore,
  frontBanner: () =>
    (require('./notices/FrontBanner') as typeof import('./notices/FrontBanner')).FrontBanner,
  forceUpdate: () =>
    (require('./notices/ForceUpdate') as typeof import('./notices/ForceUpdate')).ForceUpdate,
  locationSetting: () =>
    (
      require('@/components/area/LocationSetting') as typeof import('@/components/area/LocationSetting')
    ).LocationSetting,
  searchDeliveryAddress: () =>
    (
      require('@/screens/settings/address/SearchDeliveryAddress') as typeof import('@/screens/settings/address/SearchDeliveryAddress')
    ).SearchDeliveryAddress,
  payment: () =>
    (
      require('@/screens/payment/checkout/ModalPayment') as typeof import('@/screens/payment/checkout/ModalPayment')
    ).ModalPayment,
  feedPicker: () =>
    (
      require('@/screens/community/upload/record/FeedPicker') as typeof import('@/screens/community/upload/record/FeedPicker')
    ).FeedPicker,
});

sheetContents.register({
  deactivateReason: () =>
    (
      require('@/screens/settings/deactivate/DeactivateReason') as typeof import('@/screens/settings/deactivate/DeactivateReason')
    ).DeactivateReason,
  miniProfile: () =>
    (
      require('@/components/chat/profile/MiniProfile') as typeof import('@/components/chat/profile/MiniProfile')
    ).MiniProfile,
  uploadGuide: () =>
    (
      require('@/screens/product/upload/guide/UploadGuide') as typeof import('@/screens/product/upload/guide/UploadGuide')
    ).UploadGuide,
  filteringOption: () =>
    (
      require('@/components/filter/sheet/FilteringOption') as typeof import('@/components/filter/sheet/FilteringOption')
    ).FilteringOption,
  paymentBankList: () =>
    (
      require('@/components/trade/PaymentBankList') as typeof import('@/components/trade/PaymentBankList')
    ).PaymentBankList,
  phoneCarrierList: () =>
    (
      require('@/screens/settings/identity/PhoneCarrierList') as typeof import('@/screens/settings/identity/PhoneCarrierList')
    ).PhoneCarrierList,
  paymentCancelReason: () =>
    (
      require('@/screens/payment/cancel/PaymentCancelReason') as typeof import('@/screens/payment/cancel/PaymentCancelReason')
    ).PaymentCancelReason,
  paymentCardList: () =>
    (
      require('@/screens/payment/checkout/PaymentCardList') as typeof import('@/screens/payment/checkout/PaymentCardList')
    ).PaymentCardList,
  paymentCardQuotaList: () =>
    (
      require('@/screens/payment/checkout/PaymentCardQuotaList') as typeof import('@/screens/payment/checkout/PaymentCardQuotaList')
    ).PaymentCardQuotaList,
  paymentSendMoney: () =>
    (
      require('@/screens/payment/complete/PaymentSendMoney') as typeof import('@/screens/payment/complete/PaymentSendMoney')
    ).PaymentSendMoney,
  reviewMore: () =>
    (
      require('@/screens/payment/review/ReviewMore') as typeof import('@/screens/payment/review/ReviewMore')
    ).ReviewMore,
});
