import { LocationSetting } from '@/components/area/LocationSetting';
import { CrewChatMore } from '@/screens/chat/crew/drawer/CrewChatMore';
import { CrewChatTooltip } from '@/screens/chat/crew/room/CrewChatTooltip';
import { FeedPicker } from '@/screens/community/upload/record/FeedPicker';
import { ModalPayment } from '@/screens/payment/checkout/ModalPayment';
import { SearchDeliveryAddress } from '@/screens/settings/address/SearchDeliveryAddress';
import { modalContents } from '@/ui/modal/modalContents';
import { SignupTooltip } from '@/ui/modal/SignupTooltip';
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
