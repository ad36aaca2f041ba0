import { LocationSetting } from '@/components/area/LocationSetting';
import { MiniProfile } from '@/components/chat/profile/MiniProfile';
import { FilteringOption } from '@/components/filter/sheet/FilteringOption';
import { PaymentBankList } from '@/components/trade/PaymentBankList';
import { CrewChatMore } from '@/screens/chat/crew/drawer/CrewChatMore';
import { CrewChatTooltip } from '@/screens/chat/crew/room/CrewChatTooltip';
import { FeedPicker } from '@/screens/community/upload/record/FeedPicker';
import { PaymentCancelReason } from '@/screens/payment/cancel/PaymentCancelReason';
import { ModalPayment } from '@/screens/payment/checkout/ModalPayment';
import { PaymentCardList } from '@/screens/payment/checkout/PaymentCardList';
import { PaymentCardQuotaList } from '@/screens/payment/checkout/PaymentCardQuotaList';
import { PaymentSendMoney } from '@/screens/payment/complete/PaymentSendMoney';
import { ReviewMore } from '@/screens/payment/review/ReviewMore';
import { UploadGuide } from '@/screens/product/upload/guide/UploadGuide';
import { SearchDeliveryAddress } from '@/screens/settings/address/SearchDeliveryAddress';
import { DeactivateReason } from '@/screens/settings/deactivate/DeactivateReason';
import { PhoneCarrierList } from '@/screens/settings/identity/PhoneCarrierList';
import { modalContents } from '@/ui/modal/modalContents';
import { SignupTooltip } from '@/ui/modal/SignupTooltip';
import { sheetContents } from '@/ui/sheet/sheetContents';
import { ForceUpdate } from './notices/ForceUpdate';
import { FrontBanner } from './notices/FrontBanner';

// What the sheet and modal hosts show. Each is loaded when it is first opened.

modalContents.register({
  signupTooltip: () => SignupTooltip,
  crewChatTooltip: () => CrewChatTooltip,
  crewChatMore: () => CrewChatMore,
  frontBanner: () => FrontBanner,
  forceUpdate: () => ForceUpdate,
  locationSetting: () => LocationSetting,
  searchDeliveryAddress: () => SearchDeliveryAddress,
  payment: () => ModalPayment,
  feedPicker: () => FeedPicker,
});

sheetContents.register({
  deactivateReason: () => DeactivateReason,
  miniProfile: () => MiniProfile,
  uploadGuide: () => UploadGuide,
  filteringOption: () => FilteringOption,
  paymentBankList: () => PaymentBankList,
  phoneCarrierList: () => PhoneCarrierList,
  paymentCancelReason: () => PaymentCancelReason,
  paymentCardList: () => PaymentCardList,
  paymentCardQuotaList: () => PaymentCardQuotaList,
  paymentSendMoney: () => PaymentSendMoney,
  reviewMore: () => ReviewMore,
});
