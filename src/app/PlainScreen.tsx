import { useHeaderHeight } from '@react-navigation/elements';
import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomText } from '@/components/basic/CustomText';
import { Drawing } from '@/components/basic/Drawing';
import { IconButton } from '@/components/basic/IconButton';
import { labels } from '@/components/basic/labels';
import { colors } from '@/foundation/colors';
import * as routes from '@/foundation/routes';
import { type StringKey, strings } from '@/foundation/strings';
import { leave } from '@/navigation/moves';

/** Routes whose screens are still to be built, and what each will be about. */
const titles: Partial<Record<routes.RouteName, StringKey>> = {
  [routes.SCREEN_MESSAGE]: 'message',
  [routes.SCREEN_CREW_SETTING]: 'crew_management',
  [routes.SCREEN_CREW_SETTING_MEMBER]: 'user_management',
  [routes.SCREEN_CREW_SETTING_MEMBER_INVITE]: 'invite_member',
  [routes.SCREEN_CREW_SETTING_MEMBER_BLOCKED]: 'crew_blocked_member',
  [routes.SCREEN_PROFILE]: 'profile',
  [routes.SCREEN_PROFILE_FOLLOW]: 'follower',
  [routes.SCREEN_MY_PROFILE_FOLLOW]: 'follower',
  [routes.SCREEN_PROFILE_PRODUCT]: 'product',
  [routes.SCREEN_MY_PROFILE_PRODUCT]: 'product',
  [routes.SCREEN_PROFILE_REVIEW]: 'received_review',
  [routes.SCREEN_MY_PROFILE_REVIEW]: 'received_review',
  [routes.SCREEN_PROFILE_CREW]: 'crew',
  [routes.SCREEN_MY_PROFILE_CREW]: 'crew',
  [routes.SCREEN_PROFILE_FEED]: 'post',
  [routes.SCREEN_MY_PROFILE_FEED]: 'post',
  [routes.SCREEN_TOTAL_MENU]: 'view_all',
  [routes.SCREEN_SEARCH]: 'search',
  [routes.SCREEN_NOTIFICATION]: 'notification',
  [routes.SCREEN_REPORT]: 'report_post',
  [routes.SCREEN_SETTING]: 'setting',
  [routes.SCREEN_SETTING_NOTIFICATION]: 'setting_notification',
  [routes.SCREEN_SETTING_KEYWORD_MANAGEMENT]: 'keyword_notification_management',
  [routes.SCREEN_SETTING_LOGIN_INFO]: 'login_info',
  [routes.SCREEN_SETTING_DEACTIVATE]: 'deactivate_account',
  [routes.SCREEN_SETTING_BLOCKED_USER]: 'blocked_user',
  [routes.SCREEN_SETTING_NOTICE]: 'notice',
  [routes.SCREEN_SETTING_NOTICE_DETAIL]: 'notice',
  [routes.SCREEN_SETTING_FAQ]: 'faq',
  [routes.SCREEN_SETTING_DEVELOP_OPTION]: 'setting',
  [routes.SCREEN_MODAL_CREW_UPLOAD]: 'floating_btn_upload_crew',
  [routes.SCREEN_MODAL_CREW_UPLOAD_MEMBER_INVITE]: 'invite_member',
  [routes.SCREEN_MODAL_CREW_EDIT]: 'crew_edit',
  [routes.SCREEN_MODAL_PROFILE_EDIT]: 'profile_edit',
  [routes.SCREEN_MODAL_NICKNAME_EDIT]: 'nickname_edit',
};

/** Stands in for a screen that is still to come: says which, and leads back. */
export function PlainScreen() {
  const { name } = useRoute();
  // Below a header there is a way back already.
  const needsBack = useHeaderHeight() === 0;
  const title = titles[name as routes.RouteName];
  return (
    <PlainPage
      title={title ? strings[title] : name}
      onPressBack={needsBack ? () => leave() : undefined}
    />
  );
}

function PlainPage({ title, onPressBack }: { title: string; onPressBack?: () => void }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.screen}>
      <View style={[styles.header, { marginTop: top }]}>
        {onPressBack && (
          <IconButton name="back" size={32} label={labels.back} onPress={onPressBack} />
        )}
      </View>
      <View style={styles.content}>
        <Drawing name="tent" />
        <CustomText style={styles.title} fontWeight="bold" props={{ accessibilityRole: 'header' }}>
          {title}
        </CustomText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  header: { height: 48, paddingHorizontal: 14, justifyContent: 'center' },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: 96, gap: 16 },
  title: { fontSize: 20, lineHeight: 28 },
});
