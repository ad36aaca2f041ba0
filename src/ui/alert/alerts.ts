import type { StringKey } from '@/foundation/strings';

type AlertRow = {
  /** Left out if the caller passes the text. */
  message?: StringKey;
  /** "확인" by default. */
  ok?: StringKey;
  /** "아니오" by default. */
  cancel?: StringKey;
  title?: StringKey;
  /** A bold line above the message. */
  boldLine?: StringKey;
};

/** The texts of all questions and notices. */
export const alerts = {
  changeActivityLocation: { message: 'change_activity_location_q', ok: 'agree_change' },
  deleteInterestLocation: { message: 'delete_interest_location_q', ok: 'agree_delete' },
  tradeReservedBlockChat: { message: 'trade_reserved_block_chat_q' },
  tradeCompleteBlockChat: { message: 'trade_complete_block_chat_q' },
  deleteProuctPost: { message: 'delete_prouct_post_q', ok: 'agree_delete' },
  locationNotMatchChange: {
    message: 'location_not_match_change_q',
    ok: 'agree_change',
    cancel: 'cancel',
  },
  contentsUploadCancel: { message: 'contents_upload_cancel_q', ok: 'agree_delete' },
  contentsEditCancel: { message: 'contents_edit_cancel_q', ok: 'agree_delete' },
  reservationSelectCancel: { message: 'reservation_select_cancel_q', ok: 'agree_cancel' },
  buyerSelectCancel: { message: 'buyer_select_cancel_q', ok: 'agree_cancel' },
  pageLeave: { message: 'page_leave_q', ok: 'agree_leave' },
  chattingRoomLeave: { message: 'leave_chatting_room_q', ok: 'agree_leave' },
  chattingBlockUser: { message: 'chatting_block_user_q', ok: 'agree_block' },
  deleteBuyList: { message: 'delete_buy_list_q', ok: 'agree_delete' },
  deleteLikeList: { message: 'delete_like_list_q', ok: 'agree_turnoff' },
  logout: { message: 'logout_q', ok: 'agree_do_it' },
  deactivateAccount: { message: 'deactivate_account_q', ok: 'agree_deactivate' },
  nicknameChangeCancel: { message: 'nickname_change_cancel_q', ok: 'agree_cancel' },
  nicknameChangeDateLimit: { message: 'nickname_change_date_limit_q', ok: 'agree_change' },
  reportUserCancel: { message: 'report_user_cancel_q', ok: 'agree_cancel' },
  postHide: { message: 'post_hide_q', ok: 'agree_not_see' },
  permissionDeniedLocation: {
    message: 'permission_denied_location_alert_description',
    ok: 'permit',
    cancel: 'cancel',
    boldLine: 'permission_denied_location_alert_title',
  },
  permissionDeniedPhoto: {
    message: 'permission_denied_photo_alert_description',
    ok: 'permit',
    cancel: 'cancel',
    boldLine: 'permission_denied_photo_alert_title',
  },
  crewNotificationTurnoff: { message: 'crew_notification_turnoff_q', ok: 'agree_turnoff' },
  crewLeave: { message: 'crew_leave_q', ok: 'agree_leave' },
  crewDelete: { message: 'crew_delete_q', ok: 'agree_delete' },
  crewKickUser: { message: 'crew_kick_user_q', ok: 'agree_kick' },
  crewBlockUser: { message: 'crew_block_user_q', ok: 'agree_block' },
  inviteAgainUser: { message: 'invite_again_user_q', ok: 'agree_invite' },
  crewUploadCancel: { message: 'crew_upload_cancel_q', ok: 'agree_delete' },
  pinMessage: { message: 'pin_message_q', ok: 'agree_pin' },
  unpinMessage: { message: 'unpin_message_q', ok: 'agree_turnoff' },
  deleteMessage: { message: 'delete_message_q', ok: 'agree_delete' },
  crewChatDelete: { message: 'crew_chat_delete_q', ok: 'agree_delete' },
  crewChatLeave: { message: 'crew_chat_leave_q', ok: 'agree_leave' },
  notifiedKeywordMaxRegisterCount: {
    message: 'notified_keyword_max_register_count',
    ok: 'setting_up',
    cancel: 'cancel',
    boldLine: 'delete_old_keyword',
  },
  notifiedKeywordNumberOfCharacters: { message: 'notified_keyword_number_of_characters' },
  alreadyRegisteredKeyword: { message: 'already_registered_keyword' },
  deleteRestContents: { message: 'delete_rest_contents_q', ok: 'agree_delete' },
  unfollowPost: { message: 'unfollow_post_q', ok: 'agree_turnoff' },
  selectPaymentMethod: { message: 'select_payment_method' },
  agreePaymentPolicy: { message: 'agree_payment_policy' },
  defaultBankAccountReleaseDisable: { message: 'default_bank_account_release_disable' },
  checkBankAccountNumber: {
    message: 'check_bank_account_number',
    title: 'unable_register_account',
  },
  bankAccountAlreadyRegistered: {
    message: 'bank_account_already_registered',
    title: 'duplicate_bank_account_register_block',
  },
  bankAccountAlreadyRegisteredOtherAccount: {
    message: 'bank_account_already_registered_other_account',
    title: 'duplicate_bank_account_register_block',
  },
  bankAccountCommonError: {
    message: 'bank_account_common_error',
    title: 'unable_register_account',
  },
  bankAccountMaxRegisterCount: {
    message: 'bank_account_max_register_count',
    title: 'notification',
  },
  bankAccountDelete: { message: 'bank_account_delete_q', ok: 'agree_delete', cancel: 'cancel' },
  bankAccountDeleteSettlementBankAccount: {
    message: 'bank_account_delete_settlement_bank_account_q',
    ok: 'agree_delete',
    cancel: 'cancel',
  },
  registerBankAccountReceiveMoney: { message: 'register_bank_account_receive_money' },
  sellApprove: { message: 'sell_approve_q', ok: 'agree_trade' },
  buyConfirm: { message: 'buy_confirm_q', ok: 'agree_receive' },
  paymentCancel: { message: 'payment_cancel_q', ok: 'agree_cancel' },
  certificationCarrierInfoError: { message: 'certification_carrier_info_error' },
  changeDefaultBankAccount: {
    message: 'change_default_bank_account_q',
    ok: 'agree_change',
    cancel: 'cancel',
  },
  productPaymentProgressBlockStatusChange: {
    message: 'product_payment_progress_block_status_change',
  },
  productPaymentProgressBlockDelete: { message: 'product_payment_progress_block_delete' },
  deleteCrewPost: { message: 'delete_crew_post_q' },
  deliveryAddressMaxRegisterCount: {
    message: 'delivery_address_max_register_count',
    title: 'notification',
  },
  deliveryAddressDelete: { message: 'delivery_address_delete_q', ok: 'agree_delete' },
  exceedFileSizeLimit: { message: 'exceed_file_size_limit' },
  notSupportVideo: { message: 'not_support_video' },
  mediaLoading: { message: 'media_loading_q', ok: 'agree_do_it' },
  unreadablePhoto: { message: 'unreadable_photo' },
  uploadInputOptionChange: { message: 'upload_input_option_change', ok: 'agree_change' },
  customAlert: {},
} as const satisfies Record<string, AlertRow>;

export type AlertType = keyof typeof alerts;
/** Unknown types get an empty alert. */
export const alertRow = (type: AlertType): AlertRow => alerts[type] ?? {};
