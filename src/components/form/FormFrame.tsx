import { memo, type ReactNode, type Ref, useState } from 'react';
import { type Animated, Platform, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { leave } from '@/navigation/moves';
import { BusyCover } from '../basic/BusyCover';
import { CustomText } from '../basic/CustomText';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { FadingTitle } from '../page/FadingTitle';
import { AboveKeyboard } from '../sheet/AboveKeyboard';
import { useBarBelowToasts } from '../toast/bars';
import { useKeyboard } from '../window/useKeyboard';
import { SendingBar } from './SendingBar';
import type { Sending } from './useSending';

type FormFrameProps = {
  title: string;
  /** The title stands large above the content, and in the header once that is scrolled away. */
  hasLargeTitle?: boolean;
  /** Stands beside the large title. */
  beside?: ReactNode;
  /** What "done" does. It answers also while the form isn't ready, to say what is missing. */
  onDone: () => void;
  isReady: boolean;
  onClose?: () => void;
  sending: Pick<Sending, 'isSending' | 'progress'>;
  /** Stays below the content, and goes along with it while the keyboard is open. */
  foot?: ReactNode;
  children: ReactNode;
  /** What scrolls. */
  ref?: Ref<ScrollView>;
};

/** iOS itself keeps the field that is typed in above its keyboard, when nothing else moves. */
const Body = Platform.OS === 'ios' ? View : AboveKeyboard;

/** The screen of a form: close, title and "done" above what it asks for, and how far it is sent. */
export function FormFrame({
  title,
  hasLargeTitle = true,
  beside,
  onDone,
  isReady,
  onClose = leave,
  sending,
  foot,
  children,
  ref,
}: FormFrameProps) {
  const { top, bottom } = useSafeAreaInsets();
  const keyboard = useKeyboard();
  const [headingHeight, setHeadingHeight] = useState(0);
  const [footHeight, setFootHeight] = useState(0);
  const [offset, setOffset] = useState<'top' | 'scrolled' | 'titleGone'>('top');
  const isTitleShown = !hasLargeTitle || offset === 'titleGone';
  useBarBelowToasts(foot && keyboard === 0 ? footHeight - bottom : 0);
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <Header
        title={title}
        isTitleShown={isTitleShown}
        isLined={hasLargeTitle ? isTitleShown : offset !== 'top'}
        isReady={isReady}
        onDone={onDone}
        onClose={onClose}
        progress={sending.isSending ? sending.progress : undefined}
      />
      <View style={styles.body}>
        <Body style={styles.body}>
          <ScrollView
            ref={ref}
            automaticallyAdjustKeyboardInsets
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={{ paddingBottom: foot ? 20 : bottom + 40 }}
            scrollEventThrottle={16}
            onScroll={({ nativeEvent: { contentOffset } }) => {
              const isGone = headingHeight > 0 && contentOffset.y >= headingHeight;
              if (isGone) setOffset('titleGone');
              else setOffset(contentOffset.y > 0 ? 'scrolled' : 'top');
            }}
          >
            {hasLargeTitle && (
              <View
                style={styles.heading}
                onLayout={({ nativeEvent }) => setHeadingHeight(nativeEvent.layout.height)}
              >
                <CustomText
                  fontWeight="bold"
                  style={typeScale.question}
                  props={{ accessibilityRole: 'header' }}
                >
                  {title}
                </CustomText>
                {beside}
              </View>
            )}
            {children}
            {keyboard > 0 && foot && <View style={styles.foot}>{foot}</View>}
          </ScrollView>
          {keyboard === 0 && foot && (
            <View
              style={[styles.foot, { paddingBottom: bottom + 10 }]}
              onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}
            >
              {foot}
            </View>
          )}
        </Body>
        {sending.isSending && <BusyCover />}
      </View>
    </View>
  );
}

type HeaderProps = Pick<FormFrameProps, 'title' | 'onDone' | 'isReady' | 'onClose'> & {
  isTitleShown: boolean;
  isLined: boolean;
  progress?: Animated.Value;
};

/** Isn't drawn again for each letter that is typed below it. */
const Header = memo(function Header({
  title,
  isTitleShown,
  isLined,
  isReady,
  onDone,
  onClose,
  progress,
}: HeaderProps) {
  return (
    <View style={[styles.header, isLined && styles.lined]}>
      <View style={styles.side}>
        <IconButton name="close" size={32} label={labels.close} onPress={() => onClose?.()} />
      </View>
      <FadingTitle text={title} isShown={isTitleShown} />
      <Pressable accessibilityRole="button" style={[styles.side, styles.done]} onPress={onDone}>
        <CustomText
          fontWeight="bold"
          style={[typeScale.row, { color: isReady ? colors.$sunrise_orange_60 : colors.$gray60 }]}
        >
          {strings.done}
        </CustomText>
      </Pressable>
      {progress && <SendingBar progress={progress} />}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  header: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 14,
    borderBottomWidth: 1,
    borderBottomColor: colors.$white,
  },
  lined: { borderBottomColor: colors.$gray90_dark },
  side: { minWidth: 56 },
  done: { minHeight: 44, alignItems: 'flex-end', justifyContent: 'center', paddingRight: 6 },
  body: { flex: 1 },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingTop: 8,
    paddingBottom: 16,
    paddingHorizontal: 20,
  },
  foot: { paddingTop: 10, paddingHorizontal: 20, backgroundColor: colors.$white },
});
