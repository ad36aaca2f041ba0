/*
 * Shows a notice, chosen by its id, and the FAQ as web pages inside ServicePage.
 */
import { QUAREL_URL_FAQ, WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { SCREEN_SETTING_NOTICE_DETAIL } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { ServicePage } from './ServicePage';

export function SettingNoticeDetailScreen() {
  const [{ noticeId }] = useScreenParams(SCREEN_SETTING_NOTICE_DETAIL);
  const address = `${WEB_SERVICE_ORIGIN}/notice/${noticeId}`;
  // Notices may post addresses for the app to open; the FAQ keeps the default, which is false.
  return <ServicePage canPostLinks address={address} name={strings.notice} />;
}

export const SettingFaqScreen = () => <ServicePage address={QUAREL_URL_FAQ} name={strings.faq} />;
