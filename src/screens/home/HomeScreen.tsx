import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import {
  Animated,
  type FlatList,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { UploadBtn } from '@/components/upload/UploadBtn';
import { colors } from '@/foundation/colors';
import type { HomeModule } from '@/records';
import { useStore } from '@/stores/root';
import { Loader } from '@/ui/basic/Loader';
import { LoadFailure } from '@/ui/list/ListState';
import { Refreshable } from '@/ui/list/Refreshable';
import { useListTop } from '@/ui/list/useListTop';
import { useAnimatedValue } from '@/ui/motion/useAnimatedValue';
import { BANNER_HEIGHT, HomeSectionBanner } from './HomeSectionBanner';
import { HomeSectionCrew, HomeSectionFeed } from './HomeSectionCards';
import { HomeSectionProduct, productSections } from './HomeSectionProduct';
import { TabActivityList } from './TabActivityList';
import { TabHeader } from './TabHeader';
import { useHomeLoad } from './useHomeLoad';

/** The home, with the sections that the service configures. */
export const HomeScreen = observer(function HomeScreen() {
  const { HomeStore } = useStore();
  const { top } = useSafeAreaInsets();
  const { isLoaded, isRefreshing, hasFailed, refresh } = useHomeLoad();
  const isBare = hasFailed && HomeStore.isBare;
  const { list, keepOffset } = useListTop<FlatList<HomeModule>>();
  const y = useAnimatedValue(0);
  const renderSection = useCallback(
    ({ item }: { item: HomeModule }) => <Section data={item} isRefreshing={isRefreshing} />,
    [isRefreshing],
  );

  if (!isLoaded) {
    return (
      <View style={[styles.waiting, { paddingTop: top }]}>
        <Loader />
      </View>
    );
  }
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <TabHeader />
      <Refreshable isRefreshing={isRefreshing} onRefresh={refresh}>
        {(refreshControl) => (
          <Animated.FlatList
            ref={list}
            testID="home"
            data={HomeStore.homeModuleList}
            keyExtractor={(_, position) => String(position)}
            renderItem={renderSection}
            ListHeaderComponent={<Top isRefreshing={isRefreshing} y={y} />}
            ListFooterComponent={isBare ? <LoadFailure onRetry={refresh} /> : null}
            refreshControl={refreshControl}
            // The first sections render at once, under the splash; others one by one when scrolled
            // near. With a smaller window, the list stops rendering after a change of tabs.
            initialNumToRender={3}
            maxToRenderPerBatch={1}
            windowSize={3}
            removeClippedSubviews={Platform.OS !== 'web'}
            scrollEventThrottle={16}
            onScroll={Animated.event([{ nativeEvent: { contentOffset: { y } } }], {
              useNativeDriver: Platform.OS !== 'web',
              listener: keepOffset,
            })}
          />
        )}
      </Refreshable>
      <UploadBtn screen="home" />
    </View>
  );
});

const FAR = 10_000;

/** While the list is pulled down, the banner stretches and keeps its upper edge. */
const Top = observer(function Top({
  isRefreshing,
  y,
}: {
  isRefreshing: boolean;
  y: Animated.Value;
}) {
  const { homeBannerList } = useStore().HomeStore;
  const height = Math.ceil(useWindowDimensions().width) * BANNER_HEIGHT;
  const stretch = (atFar: number, atRest: number) =>
    y.interpolate({ inputRange: [-FAR, 0], outputRange: [atFar, atRest], extrapolate: 'clamp' });
  return (
    <View style={styles.top}>
      <HomeSectionBanner
        isRefreshing={isRefreshing}
        homeBannerList={homeBannerList}
        thumbnailTranslateY={stretch(-FAR / 2, 0)}
        thumbnailScale={stretch(1 + FAR / height, 1)}
      />
      <TabActivityList />
    </View>
  );
});

type SectionProps = { data: HomeModule; isRefreshing: boolean };

/** A section by its type; unknown types are left out. */
function Section({ data, isRefreshing }: SectionProps) {
  if (data.type in productSections) {
    return <HomeSectionProduct data={data} isRefreshing={isRefreshing} />;
  }
  if (data.type === 'boards') return <HomeSectionFeed data={data} isRefreshing={isRefreshing} />;
  if (data.type === 'crews' || data.type === 'crews_by_activity') {
    return <HomeSectionCrew data={data} isRefreshing={isRefreshing} />;
  }
  return null;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  waiting: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$white,
    pointerEvents: 'none',
  },
  top: { marginBottom: 22 },
});
