import type { LegendListRef } from '@legendapp/list/react-native';
import { type ReactNode, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { inertWhen } from '@/ui/basic/inertWhen';
import { Pressable } from '@/ui/basic/Pressable';
import { readFirst } from '@/ui/basic/readFirst';
import { typeScale } from '@/ui/basic/typeScale';
import type { useListTop } from '@/ui/list/useListTop';
import { useAnimatedTo } from '@/ui/motion/useAnimatedTo';
import type { ListPlace } from './communityState';
import { useListDrag } from './useListDrag';

/** The visible height of the list while it is lowered below the map. */
export const TITLE_HEIGHT = 48;

type CommunityContentsProps = {
  place: ListPlace;
  onPull: (isUp: boolean) => void;
  isVisibleMapView: boolean;
  /** Height of the filter rows, which cover the upper edge. */
  filterComponentHeight: number;
  /** Whether the filter rows and the list's title are visible. */
  isVisibleCategoryList: boolean;
  safeAreaInsetsBottom: number;
  listTop: ReturnType<typeof useListTop<LegendListRef>>;
  children: ReactNode;
};

/**
 * The community's lists, which fill the screen, or lie over the map as a sheet that can be dragged
 * up and down.
 */
export function BottomSheetCommunityContents({
  place,
  onPull,
  isVisibleMapView,
  filterComponentHeight,
  isVisibleCategoryList,
  safeAreaInsetsBottom,
  listTop,
  children,
}: CommunityContentsProps) {
  const [height, setHeight] = useState(0);
  const away = Math.max(0, height - filterComponentHeight);
  const low = Math.max(0, away - TITLE_HEIGHT - safeAreaInsetsBottom);
  const { y, isUp, dragHandlers, stopGliding } = useListDrag({
    target: { up: 0, low, away }[place],
    low,
    offset: () => listTop.offset.current,
    scrollTo: (offset) => listTop.list.current?.scrollToOffset({ offset, animated: false }),
    onPull,
  });
  const titleAway = useAnimatedTo(isVisibleCategoryList ? 0 : 1, { duration: 150 });
  // Starts below the filters while the map is visible; the rows keep their position.
  const top = isUp ? 0 : filterComponentHeight;
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.area]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      <Animated.View
        style={[styles.sheet, !isUp && styles.floating, { top, transform: [{ translateY: y }] }]}
      >
        {isVisibleMapView && (
          <Animated.View
            {...dragHandlers}
            style={[
              styles.title,
              {
                top: filterComponentHeight - top,
                opacity: Animated.subtract(1, titleAway),
                pointerEvents: isVisibleCategoryList ? 'auto' : 'none',
              },
            ]}
          >
            <Pressable
              accessibilityRole="button"
              aria-expanded={place === 'up'}
              style={styles.titleButton}
              onPress={() => onPull(place !== 'up')}
            >
              <View style={styles.grip} />
              <CustomText fontWeight="bold" style={typeScale.title}>
                {strings.list}
              </CustomText>
            </Pressable>
          </Animated.View>
        )}
        <View
          {...inertWhen(place !== 'up')}
          style={[styles.contents, { top: -top }]}
          onTouchStart={stopGliding}
        >
          {children}
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: {
    overflow: 'hidden',
    pointerEvents: 'box-none',
    // Otherwise browsers scroll it to content below its edge, which ends the drag.
    ...Platform.select<object>({ web: { overflow: 'clip' } }),
  },
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    overflow: 'hidden',
    backgroundColor: colors.$white,
  },
  floating: {
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    boxShadow: `0 0 12px ${colors.$black_a20}`,
  },
  contents: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  title: {
    ...readFirst,
    height: TITLE_HEIGHT,
    backgroundColor: colors.$white,
    ...Platform.select<object>({ web: { touchAction: 'none', userSelect: 'none' } }),
  },
  titleButton: { flex: 1, alignItems: 'center', gap: 6, paddingTop: 8 },
  grip: { width: 40, height: 3, borderRadius: 1.5, backgroundColor: colors.$gray80_dark },
});
