import { observer } from 'mobx-react-lite';
import { type ReactElement, useState } from 'react';
import { Animated, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { MainActivityListItem, ShortcutCell } from '@/components/filter/MainActivityListItem';
import { colors } from '@/foundation/colors';
import { SCREEN_MY_PROFILE_PRODUCT, SCREEN_PRODUCT_FILTERING } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn } from '@/navigation/moves';
import type { Activity } from '@/records';
import { useStore } from '@/stores/root';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { useAnimatedValue } from '@/ui/motion/useAnimatedValue';

/** Up to this number, the activities fit into the window without scrolling. */
const MAX_WITHOUT_SCROLLING = 8;
const COLUMNS = 5;
const PADDING = 20;
const TRACK = 100;

/** Shortcuts in two rows: liked products, brands, and each activity. */
export const TabActivityList = observer(function TabActivityList() {
  const { activityCategoryList } = useStore().DataStore;
  const width = Math.ceil(useWindowDimensions().width);
  const isScrolling = activityCategoryList.length > MAX_WITHOUT_SCROLLING;
  const offset = useAnimatedValue(0);
  const [contentWidth, setContentWidth] = useState(0);
  return (
    <View style={styles.strip}>
      <Animated.ScrollView
        horizontal
        scrollEnabled={Platform.OS === 'web' || isScrolling}
        showsHorizontalScrollIndicator={false}
        scrollsToTop={false}
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
          useNativeDriver: Platform.OS !== 'web',
        })}
        onContentSizeChange={isScrolling ? setContentWidth : undefined}
        contentContainerStyle={styles.content}
      >
        <Shortcuts cellWidth={(width - (isScrolling ? 1 : 2) * PADDING) / COLUMNS} />
      </Animated.ScrollView>
      {isScrolling && contentWidth > 0 && (
        <Progress offset={offset} width={width} contentWidth={contentWidth} />
      )}
    </View>
  );
});

/** A component of its own, so that measuring the strip doesn't redraw it. */
const Shortcuts = observer(function Shortcuts({ cellWidth }: { cellWidth: number }) {
  const { AuthStore, DataStore } = useStore();
  const openActivity = ({ id, name = '' }: Activity) => {
    const activity_product = `${name}_all`;
    trackEvent('filter_category', { place: 'home', content: 'store', activity_product });
    oneSignalSendTag('filter', `${activity_product}/${AuthStore.userInfo?.area?.address || 'all'}`);
    openOrReturn(SCREEN_PRODUCT_FILTERING, { activityId: id });
  };
  const cells = [
    <ShortcutCell
      key="liked"
      label={strings.like_product}
      onPress={() =>
        openOrReturn(SCREEN_MY_PROFILE_PRODUCT, { listType: 'like', entryPoint: 'home' })
      }
    >
      <Badge icon="bookmarkFilled" />
    </ShortcutCell>,
    <ShortcutCell
      key="brands"
      label={strings.brand_hall}
      onPress={() => openOrReturn(SCREEN_PRODUCT_FILTERING, { productBrand: 'brand' })}
    >
      <Badge icon="shieldFilled" />
    </ShortcutCell>,
    ...DataStore.activityCategoryList.map((activity) => (
      <MainActivityListItem
        key={activity.id}
        data={activity}
        handlePressBtnActivity={openActivity}
      />
    )),
  ];
  return inPairs(cells).map((pair) => (
    <View key={pair[0]?.key} style={[styles.column, { width: cellWidth }]}>
      {pair}
    </View>
  ));
});

function inPairs(cells: readonly ReactElement[]): ReactElement[][] {
  return cells.flatMap((cell, index) =>
    index % 2 === 0 ? [[cell, ...cells.slice(index + 1, index + 2)]] : [],
  );
}

function Badge({ icon }: { icon: IconName }) {
  return (
    <View style={styles.badge}>
      <Icon name={icon} size={24} color={colors.$sunrise_orange} />
    </View>
  );
}

type ProgressProps = { offset: Animated.Value; width: number; contentWidth: number };

/** A bar that shows how far the strip is scrolled. */
function Progress({ offset, width, contentWidth }: ProgressProps) {
  const rest = Math.max(1, contentWidth - width);
  const unseen = Math.max(0, TRACK - (width / contentWidth) * TRACK);
  const translateX = offset.interpolate({
    inputRange: [0, rest],
    outputRange: [-unseen, 0],
    extrapolate: 'clamp',
  });
  return (
    <View style={styles.track}>
      <Animated.View style={[styles.bar, { transform: [{ translateX }] }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { marginTop: 24 },
  content: { paddingHorizontal: PADDING },
  column: { gap: 16 },
  badge: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$sunrise_orange_05,
  },
  track: {
    alignSelf: 'center',
    width: TRACK,
    height: 3,
    marginTop: 16,
    overflow: 'hidden',
    backgroundColor: colors.$gray10,
  },
  bar: { width: TRACK, height: 3, backgroundColor: colors.$active },
});
