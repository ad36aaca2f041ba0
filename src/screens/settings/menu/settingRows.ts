/*
 * Lists the sections and rows of the settings menu as plain data, in the order in which they are
 * shown. Each row has a text key and either a route to push or the name of an action that the menu
 * screen carries out.
 */
import * as routes from '@/foundation/routes';
import type { StringKey } from '@/foundation/strings';

/**
 * A new action name also needs a function under the same name in SettingScreen's `actions`.
 */
type SettingRow = { text: StringKey } & (
  | { route: SettingPage }
  /** Actions of the menu itself. */
  | { action: 'showMessenger' | 'showResearch' | 'showTerms' | 'openDeveloping' | 'signOut' }
);
/**
 * The routes whose names begin with Setting, except the notice detail: it needs a noticeId, and a
 * row is pushed without parameters.
 */
type SettingPage = Exclude<
  Extract<keyof routes.RootParams, `Setting${string}`>,
  typeof routes.SCREEN_SETTING_NOTICE_DETAIL
>;

/** The rows of the settings menu. */
export const settingRows: { title?: StringKey; rows: SettingRow[] }[] = [
  {
    title: 'setting_user',
    rows: [
      { text: 'setting_notification', route: routes.SCREEN_SETTING_NOTIFICATION },
      { text: 'keyword_notification_management', route: routes.SCREEN_SETTING_KEYWORD_MANAGEMENT },
      { text: 'login_info', route: routes.SCREEN_SETTING_LOGIN_INFO },
      {
        text: 'delivery_address_management',
        route: routes.SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT,
      },
      { text: 'bank_account_management', route: routes.SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT },
      { text: 'blocked_user', route: routes.SCREEN_SETTING_BLOCKED_USER },
    ],
  },
  {
    title: 'support',
    rows: [
      { text: 'notice', route: routes.SCREEN_SETTING_NOTICE },
      { text: 'faq', route: routes.SCREEN_SETTING_FAQ },
      { text: 'customer_center', action: 'showMessenger' },
      { text: 'research_panel_support', action: 'showResearch' },
    ],
  },
  {
    title: 'service_info',
    rows: [
      { text: 'version', action: 'openDeveloping' },
      { text: 'policy_agree_title', action: 'showTerms' },
    ],
  },
  { rows: [{ text: 'logout', action: 'signOut' }] },
];
