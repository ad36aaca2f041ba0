import { getFullDate } from '@/foundation/format/date';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { UserInfo } from '@/records';
import type { Answer } from '@/stores/requests';
import type { RootStore } from '@/stores/root';

type User = UserInfo | undefined;
type Switch = (store: RootStore['UserStore'], isOn: boolean) => Promise<Answer>;

export type PushSwitch = {
  title: string;
  detail: (user: User) => string;
  isOn: (user: User) => boolean;
  set: Switch;
};

const settingOf =
  (key: Parameters<RootStore['UserStore']['postSetPushAsync']>[1]): Switch =>
  (store, value) =>
    store.postSetPushAsync({ value }, key);
const notificationOf =
  (key: Parameters<RootStore['UserStore']['postPushAsync']>[0]): Switch =>
  (store, isOn) =>
    isOn ? store.postPushAsync(key) : store.deletePushAsync(key);

const consentDate = (user: User) =>
  user?.marketing_consent ? getFullDate(user.marketing_consent_agreed_at, 'date') : '';

/** The notification settings, in order. Each shows the service's value. */
export const pushSwitches: readonly PushSwitch[] = [
  {
    title: strings.alarm_product,
    detail: () => strings.alarm_product_guide,
    isOn: (user) => user?.allow_chatting_push ?? false,
    set: settingOf('allow_chatting_push'),
  },
  {
    title: strings.alarm_crew,
    detail: () => strings.alarm_crew_guide,
    isOn: (user) => user?.notification?.crew_notification?.allow_crew_push ?? false,
    set: notificationOf('allow_crew_push'),
  },
  {
    title: strings.alarm_marketing,
    detail: (user) => fillText(strings.alarm_marketing_agree_date, consentDate(user)),
    isOn: (user) => user?.allow_marketing_push ?? false,
    set: settingOf('allow_marketing_push'),
  },
  {
    title: strings.alarm_service,
    detail: () => strings.alarm_user_activity,
    isOn: (user) => user?.allow_service_push ?? false,
    set: settingOf('allow_service_push'),
  },
  {
    title: strings.alarm_keyword,
    detail: () => strings.alarm_keyword_guide,
    isOn: (user) => user?.notification?.keyword?.allow_keyword_push ?? false,
    set: notificationOf('allow_keyword_push'),
  },
];
