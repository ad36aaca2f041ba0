/*
 * Lays out a screen as a header, a scrolling body that begins with the large title, and an
 * optional foot below the scroll view. Layout events store the heights of heading and foot in
 * state. Each scroll event compares its offset with the heading's height, and the result switches
 * both the small title and the line under the header. The foot's height goes on to the toasts, so
 * that their position can take it into account.
 */
import { useHeaderHeight } from '@react-navigation/elements';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { useEndInSight } from '../form/useEndInSight';
import { Refreshable } from '../list/Refreshable';
import type { RefreshableProps } from '../list/Refreshable.types';
import { AboveKeyboard } from '../sheet/AboveKeyboard';
import { useBarBelowToasts } from '../toast/bars';
import { useKeyboard } from '../window/useKeyboard';
import { FadingTitle } from './FadingTitle';

type TitledPageProps = {
  title: string;
  /** A text to press beside the large title. */
  action?: { text: string; onPress: () => void };
  /** For a screen that rises from the bottom. A pushed one has the way back over its header. */
  onClose?: () => void;
  /**
   * Without it the scroll view gets no refresh control, though Refreshable still wraps it with a
   * constant false and a handler that does nothing.
   */
  refresh?: Pick<RefreshableProps, 'isRefreshing' | 'onRefresh'>;
  /** Somebody types in the last field, which the keyboard would cover. */
  isTypingAtEnd?: boolean;
  /** Stays below the content, above the keyboard too. */
  foot?: ReactNode;
  children: ReactNode;
};

const HEADER = 48;

/** A screen with a large title over a thick rule, which fades into the header when it is scrolled away. */
export function TitledPage({
  title,
  action,
  onClose,
  refresh,
  isTypingAtEnd = false,
  foot,
  children,
}: TitledPageProps) {
  const { top, bottom } = useSafeAreaInsets();
  const keyboard = useKeyboard();
  // The larger height wins. With a top inset of 47 the lower limit is 47 + 48 = 95, so a
  // navigator's height of 64 gives 95 and one of 100 stays 100.
  const height = Math.max(useHeaderHeight(), top + HEADER);
  // Zero means not measured yet. The scroll handler tests for that first, since an offset of 0
  // would otherwise already count as past the heading. Once it measures 60, an offset of 59 keeps
  // the small title hidden and 60 shows it.
  const [headingHeight, setHeadingHeight] = useState(0);
  const [footHeight, setFootHeight] = useState(0);
  const [isScrolledAway, setScrolledAway] = useState(false);
  // Spread into the scroll view before its other props, so a prop written out there wins over one
  // of the same name from here.
  const endInSight = useEndInSight(isTypingAtEnd);
  // With the keyboard closed, the foot's padding includes the bottom inset, which is taken off
  // here: a foot of 100 over an inset of 34 passes 66. The check for a foot is needed because
  // footHeight keeps its last value after the foot is gone.
  useBarBelowToasts(foot ? footHeight - bottom : 0);
  return (
    <View style={styles.screen}>
      <View
        style={[styles.header, { height, paddingTop: top }, isScrolledAway && styles.lined]}
        pointerEvents="box-none"
      >
        <View style={styles.side} />
        <FadingTitle text={title} isShown={isScrolledAway} />
        <View style={styles.side}>
          {onClose && (
            <IconButton name="close" size={32} label={labels.close} onPress={() => onClose()} />
          )}
        </View>
      </View>
      <AboveKeyboard style={styles.body}>
        <Refreshable
          isRefreshing={refresh?.isRefreshing ?? false}
          onRefresh={() => refresh?.onRefresh()}
        >
          {(refreshControl) => (
            <ScrollView
              {...endInSight}
              refreshControl={refresh && refreshControl}
              keyboardShouldPersistTaps="handled"
              contentContainerStyle={[styles.content, { paddingBottom: foot ? 20 : bottom + 32 }]}
              scrollEventThrottle={16}
              onScroll={({ nativeEvent: { contentOffset } }) =>
                setScrolledAway(headingHeight > 0 && contentOffset.y >= headingHeight)
              }
            >
              <View
                style={styles.heading}
                onLayout={({ nativeEvent }) => setHeadingHeight(nativeEvent.layout.height)}
              >
                <CustomText
                  fontWeight="bold"
                  style={typeScale.section}
                  props={{ accessibilityRole: 'header' }}
                >
                  {title}
                </CustomText>
                {action && (
                  <Pressable accessibilityRole="button" hitSlop={13} onPress={action.onPress}>
                    <CustomText style={styles.action}>{action.text}</CustomText>
                  </Pressable>
                )}
              </View>
              {children}
            </ScrollView>
          )}
        </Refreshable>
        {foot && (
          <View
            style={[styles.foot, { paddingBottom: keyboard > 0 ? 16 : bottom + 16 }]}
            onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}
          >
            {foot}
          </View>
        )}
      </AboveKeyboard>
    </View>
  );
}

/**
 * The header has its border at all times, in white, so that "lined" changes only a colour and
 * nothing moves. Both sides are as wide as the close button, which keeps the title centred with or
 * without it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 14,
    borderBottomWidth: 1,
    borderBottomColor: colors.$white,
  },
  lined: { borderBottomColor: colors.$gray90_dark },
  side: { width: 32 },
  body: { flex: 1 },
  content: { flexGrow: 1 },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginHorizontal: 20,
    paddingTop: 8,
    paddingBottom: 12,
    borderBottomWidth: 3,
    borderBottomColor: colors.$black,
  },
  action: { ...typeScale.body, textDecorationLine: 'underline' },
  foot: { paddingTop: 10, paddingHorizontal: 20, backgroundColor: colors.$white },
});
