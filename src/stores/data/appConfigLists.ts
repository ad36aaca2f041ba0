/*
 * Turns the service's nested configuration into a flat object that the data store copies over its
 * own fields.
 */
import { Platform } from 'react-native';
import type { AppConfig } from '@/records';
import { phoneCarriers } from './options';

/** Maps the service's configuration to fields of the store. Missing lists are empty. */
export function appConfigLists(config: AppConfig) {
  const templates = config.template_group;
  const payment = config.payment_group;
  // Payment methods are listed per platform; anything other than iOS takes the "aos" list.
  const platform = Platform.OS === 'ios' ? 'ios' : 'aos';
  // The keys must match the store's field names exactly, since the caller assigns the whole
  // object. Each list falls back to an empty one when it or its group is null or undefined, so old
  // entries don't survive. Fields not named here, such as paymentCardQuotaFreeList, keep their
  // value.
  return {
    activityCategoryList: config.activities ?? [],
    productGradeList: config.product_grades ?? [],
    productQuickMessageLit: config.quick_message_group?.product_inquiries ?? [],
    deactivateReasonList: templates?.withdrawal_reasons ?? [],
    reportProductReasonList: templates?.product_reports ?? [],
    reportUserReasonList: templates?.user_reports ?? [],
    reportFeedReasonList: templates?.board_reports ?? [],
    reportFeedCommentReasonList: templates?.board_comment_reports ?? [],
    feedCategoryList: config.board_categories ?? [],
    sportTypeList: config.sport_types ?? [],
    paymentMethodList: payment?.methods?.[platform] ?? [],
    paymentCardList: payment?.cards ?? [],
    paymentCardQuotaList: payment?.card_quotas ?? [],
    paymentBankList: payment?.banks ?? [],
    paymentVirtualBankList: payment?.vbanks ?? [],
    paymentCancelReasonSellerList: payment?.cancel_reasons?.seller ?? [],
    paymentCancelReasonBuyerList: payment?.cancel_reasons?.buyer ?? [],
    phoneCarrierList: phoneCarriers,
  };
}
