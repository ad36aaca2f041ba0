import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SearchEntry } from '@/components/search/SearchEntry';
import { colors } from '@/foundation/colors';
import {
  SCREEN_COMMUNITY_FILTERING,
  SCREEN_FEED_FILTERING,
  SCREEN_HOME,
  SCREEN_NOTIFICATION,
  SCREEN_PRODUCT_FILTERING,
  SCREEN_SEARCH,
  SCREEN_TOTAL_MENU,
} from '@/foundation/routes';
import { afterPaint } from '@/foundation/schedule';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn } from '@/navigation/moves';
import { useParamsOnce } from '@/navigation/useParamsOnce';
import { useWhenSeen } from '@/navigation/useWhenSeen';
import { useStore } from '@/stores/root';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';

/** The home's header: category menu, search and notifications. */
export const TabHeader = observer(function TabHeader({ style }: { style?: StyleProp<ViewStyle> }) {
  const { UserStore } = useStore();
  usePickedActivity();
  // The home never unmounts, so it checks whenever it is shown: after the frame that shows it, which
  // a request would delay.
  useWhenSeen(() =>
    afterPaint(() =>
      UserStore.getUsersUseridNotificationsAsync({ page_size: 1 }).catch(() => undefined),
    ),
  );
  return (
    <View style={[styles.bar, style]}>
      <IconButton
        name="menu"
        size={32}
        label={strings.view_all}
        onPress={() => {
          trackEvent('main_menu');
          openOrReturn(SCREEN_TOTAL_MENU);
        }}
      />
      <SearchEntry
        placeholder={strings.input_search_home_placeholder}
        onPress={() => openOrReturn(SCREEN_SEARCH)}
      />
      <View>
        <IconButton
          name="bell"
          size={32}
          label={UserStore.isUnreadNotification ? labels.newNotifications : strings.notification}
          onPress={() => openOrReturn(SCREEN_NOTIFICATION)}
        />
        {UserStore.isUnreadNotification && <View testID="news" style={styles.news} />}
      </View>
    </View>
  );
});

/**
 * The activity picker returns its choice in the home's route parameters; this opens the requested
 * list.
 */
function usePickedActivity() {
  useParamsOnce(SCREEN_HOME, ['type', 'activityId', 'categoryIdList'], (picked) => {
    const { type, activityId = -1, categoryIdList = [] } = picked;
    if (type === 'product') openOrReturn(SCREEN_PRODUCT_FILTERING, { activityId, categoryIdList });
    if (type === 'crew') {
      const choice = { crewActivityId: activityId, crewCategoryIdList: [activityId] };
      openOrReturn(SCREEN_COMMUNITY_FILTERING, { tabIndex: 1, ...choice });
    }
    if (type === 'feed') {
      const choice = { feedActivityId: activityId, feedCategoryIdList: categoryIdList };
      openOrReturn(SCREEN_FEED_FILTERING, { tabIndex: 0, ...choice });
    }
  });
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 56,
    paddingHorizontal: 14,
    backgroundColor: colors.$white,
  },
  news: {
    position: 'absolute',
    top: 2,
    right: 2,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: colors.$sunrise_orange,
    pointerEvents: 'none',
  },
});
