import * as routes from '@/foundation/routes';
import type { StringKey } from '@/foundation/strings';

type SettingRow = { text: StringKey } & (
  | { opens: SettingPage }
  /** Actions of the menu itself. */
  | { does: 'showMessenger' | 'showResearch' | 'showTerms' | 'openDeveloping' | 'signOut' }
);
type SettingPage = Exclude<
  Extract<keyof routes.RootParams, `Setting${string}`>,
  typeof routes.SCREEN_SETTING_NOTICE_DETAIL
>;

/** The rows of the settings menu. */
export const settingRows: { title?: StringKey; rows: SettingRow[] }[] = [
  {
    title: 'setting_user',
    rows: [
      { text: 'setting_notification', opens: routes.SCREEN_SETTING_NOTIFICATION },
      { text: 'keyword_notification_management', opens: routes.SCREEN_SETTING_KEYWORD_MANAGEMENT },
      { text: 'login_info', opens: routes.SCREEN_SETTING_LOGIN_INFO },
      {
        text: 'delivery_address_management',
        opens: routes.SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT,
      },
      { text: 'bank_account_management', opens: routes.SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT },
      { text: 'blocked_user', opens: routes.SCREEN_SETTING_BLOCKED_USER },
    ],
  },
  {
    title: 'support',
    rows: [
      { text: 'notice', opens: routes.SCREEN_SETTING_NOTICE },
      { text: 'faq', opens: routes.SCREEN_SETTING_FAQ },
      { text: 'customer_center', does: 'showMessenger' },
      { text: 'research_panel_support', does: 'showResearch' },
    ],
  },
  {
    title: 'service_info',
    rows: [
      { text: 'version', does: 'openDeveloping' },
      { text: 'policy_agree_title', does: 'showTerms' },
    ],
  },
  { rows: [{ text: 'logout', does: 'signOut' }] },
];
