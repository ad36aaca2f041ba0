import { memo, type ReactNode, type Ref, useMemo, useRef, useState } from 'react';
import { type Animated, Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { leave } from '@/navigation/moves';
import { ActionButton } from '../basic/ActionButton';
import { BusyOverlay } from '../basic/BusyOverlay';
import { Heading } from '../basic/Heading';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { ScrollView } from '../basic/ScrollView';
import { typeScale } from '../basic/typeScale';
import { HeaderAction } from '../page/HeaderAction';
import { PageContent, PageHeading, usePageScroll } from '../page/PageContent';
import { PageFoot } from '../page/PageFoot';
import { PageHeader, type PageHeaderProps } from '../page/PageHeader';
import { useToast } from '../toast/ToastMessage';
import { AboveKeyboard } from '../window/AboveKeyboard';
import { useKeyboard } from '../window/useKeyboard';
import { useLoadingQuestion } from './media/useLoadingQuestion';
import { SendingBar } from './sending/SendingBar';
import type { Sending } from './sending/useSending';
import { type FormHandle, useFormHandle } from './useFormHandle';

type FormFrameProps = {
  title: string;
  /** Shows a large title above the content, which moves into the header when scrolled away. */
  hasLargeTitle?: boolean;
  /** Content beside the large title. */
  beside?: ReactNode;
  /**
   * Called by the "done" button, even if the form isn't complete, so that it can show what is
   * missing.
   */
  onDone: () => void;
  isReady: boolean;
  /** Disables the button where nothing could be explained. */
  isDisabled?: boolean;
  /** An arrow for a form that slides in from the side, on top of another one. */
  closeIcon?: 'close' | 'back';
  onClose?: () => void;
  sending: Pick<Sending, 'isSending' | 'progress'>;
  /** Shows a second "done" button with this text, below the content and above an open keyboard. */
  footText?: string;
  children: ReactNode;
  ref?: Ref<FormHandle>;
};

/** iOS scrolls the focused field above the keyboard by itself, as long as nothing else moves. */
const Body = Platform.OS === 'ios' ? View : AboveKeyboard;

/**
 * The frame of a form's screen: header with close, title and "done", the form, and the progress
 * while it is sent.
 */
export function FormFrame({
  title,
  hasLargeTitle = true,
  beside,
  onDone,
  isReady,
  isDisabled = false,
  closeIcon = 'close',
  onClose = leave,
  sending,
  footText,
  children,
  ref,
}: FormFrameProps) {
  const keyboard = useKeyboard();
  const { send: done, question } = useLoadingQuestion(onDone);
  // Memoised, so that typing doesn't redraw it.
  const foot = useMemo(
    () => footText && <ActionButton text={footText} {...{ isReady, isDisabled }} onPress={done} />,
    [footText, isReady, isDisabled, done],
  );
  const toast = useToast();
  const close = useEvent(() => {
    // Toasts about missing fields make no sense on the next screen.
    toast.hideAll();
    onClose();
  });
  const [isScrolled, setIsScrolled] = useState(false);
  const [footHeight, setFootHeight] = useState(0);
  return (
    <View style={styles.screen}>
      <Header
        title={title}
        isTitleInContent={hasLargeTitle}
        isScrolled={isScrolled}
        isReady={isReady}
        isDisabled={isDisabled}
        closeIcon={closeIcon}
        onDone={done}
        onClose={close}
        progress={sending.isSending ? sending.progress : undefined}
      />
      <View style={styles.body}>
        <Body style={styles.body}>
          <PageContent
            heading={
              hasLargeTitle && (
                <View style={styles.heading}>
                  <Heading style={typeScale.question}>{title}</Heading>
                  {beside}
                </View>
              )
            }
            hasFoot={Boolean(foot)}
            onScrolledAway={setIsScrolled}
          >
            <Fields ref={ref}>
              {children}
              {keyboard > 0 && foot && <View style={styles.foot}>{foot}</View>}
            </Fields>
          </PageContent>
          {keyboard === 0 && foot && (
            <View onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}>
              <PageFoot>{foot}</PageFoot>
            </View>
          )}
          {/* iOS notes how much of the form is covered when the keyboard opens: it must not grow then. */}
          {keyboard > 0 && Platform.OS === 'ios' && <View style={{ height: footHeight }} />}
        </Body>
        {sending.isSending && <BusyOverlay />}
      </View>
      {question}
    </View>
  );
}

function Fields({ ref, children }: Pick<FormFrameProps, 'ref' | 'children'>) {
  const { bottom } = useSafeAreaInsets();
  const { onScroll, hasFoot } = usePageScroll();
  const scroller = useRef<ScrollView>(null);
  useFormHandle(ref, scroller);
  return (
    <ScrollView
      ref={scroller}
      automaticallyAdjustKeyboardInsets
      contentContainerStyle={{ paddingBottom: hasFoot ? 20 : bottom + 40 }}
      scrollEventThrottle={16}
      onScroll={onScroll}
    >
      <PageHeading />
      {children}
    </ScrollView>
  );
}

type HeaderProps = Pick<
  FormFrameProps,
  'title' | 'onDone' | 'isReady' | 'isDisabled' | 'closeIcon'
> &
  Pick<PageHeaderProps, 'isTitleInContent' | 'isScrolled'> & {
    onClose: () => void;
    progress?: Animated.Value;
  };

/** Memoised, so that typing doesn't redraw it. */
const Header = memo(function Header({
  isReady,
  isDisabled,
  closeIcon = 'close',
  onDone,
  onClose,
  progress,
  ...title
}: HeaderProps) {
  return (
    <PageHeader
      {...title}
      left={<IconButton name={closeIcon} size={32} label={labels[closeIcon]} onPress={onClose} />}
      right={<HeaderAction text={strings.done} {...{ isReady, isDisabled }} onPress={onDone} />}
    >
      {progress && <SendingBar progress={progress} />}
    </PageHeader>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  body: { flex: 1 },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    // Reserves the height of a button beside the title, so that all titles align.
    minHeight: 60,
    paddingTop: 4,
    paddingBottom: 12,
    paddingHorizontal: 20,
  },
  foot: { paddingTop: 10, paddingHorizontal: 20 },
});
