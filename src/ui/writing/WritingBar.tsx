import { memo, type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, type TextStyle, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_MESSAGE_CHAT } from '@/foundation/config';
import { afterPaint } from '@/foundation/schedule';
import { useEvent } from '@/foundation/useEvent';
import { useUnsavedInput } from '@/navigation/interruptions';
import type { MediaPick } from '@/platform/media/pick.types';
import { noteTyped } from '../basic/doubleTapGuard';
import { IconButton } from '../basic/IconButton';
import { Loader } from '../basic/Loader';
import { labels } from '../basic/labels';
import { SideScroll } from '../basic/SideScroll';
import { typeScale } from '../basic/typeScale';
import { CustomTextInput, type InputHandle } from '../input/CustomTextInput';
import { useDelayedFlag } from '../motion/useDelayedFlag';
import { useBarBelowToasts } from '../toast/bars';
import { useBottomInset } from '../window/useKeyboard';
import { MessageSelectedMediaListItem } from './MessageSelectedMediaListItem';

type WritingBarProps = {
  /** The quoted text, above everything else. */
  children?: ReactNode;
  input: RefObject<InputHandle | null>;
  text: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  picks: readonly MediaPick[];
  onChangePicks: (picks: MediaPick[]) => void;
  /** Without it, there is no attachment button. */
  onAttach?: () => void;
  attachLabel?: string;
  /** Picked photos or videos are still loading. */
  isLoadingPicks?: boolean;
  onSend: () => void;
  canSend: boolean;
  /** The last text is being sent, and this one waits for it. */
  isSending?: boolean;
  /** Writing is impossible now. */
  isDisabled?: boolean;
};

/** Memoised, so that typing doesn't redraw it. */
const BarButton = memo(IconButton);

/** The input bar of chats and comments: text field, attachments and send button. */
export function WritingBar({
  children,
  input,
  text,
  onChangeText,
  placeholder,
  picks,
  onChangePicks,
  onAttach,
  attachLabel = labels.attach,
  isLoadingPicks = false,
  onSend,
  canSend,
  isSending = false,
  isDisabled = false,
}: WritingBarProps) {
  const [height, setHeight] = useState(0);
  /** Height of the attachments. */
  const [above, setAbove] = useState(0);
  useUnsavedInput(picks.length > 0 || isSending);
  const edge = useBottomInset();
  useBarBelowToasts(height - edge, true);
  const attach = useEvent(() => onAttach?.());
  /** The text that was sent, until the native input is empty, too. */
  const sent = useRef('');
  const isEmpty = text === '';
  useEffect(() => {
    if (!isEmpty) return;
    afterPaint(() => {
      sent.current = '';
    });
  }, [isEmpty]);
  const send = useEvent(() => {
    sent.current = text;
    onSend();
    // Keyboard users have pressed the send button, which is disabled now: the focus returns to the
    // input.
    if (Platform.OS === 'web' && document.activeElement?.matches('button')) input.current?.focus();
  });
  const isLate = useDelayedFlag(isSending);
  return (
    <View
      style={[styles.bar, { minHeight: above + LEAST_LINE + edge, paddingBottom: edge }]}
      onLayout={({ nativeEvent }) => setHeight(Math.round(nativeEvent.layout.height))}
    >
      <View
        style={styles.above}
        onLayout={({ nativeEvent }) => setAbove(Math.round(nativeEvent.layout.height))}
      >
        {children}
        {picks.length > 0 && (
          <SideScroll contentContainerStyle={styles.picks}>
            {picks.map((pick, index) => (
              <MessageSelectedMediaListItem
                key={pick.id}
                data={pick}
                index={index}
                handlePressBtnDelete={({ id }) =>
                  onChangePicks(picks.filter((each) => each.id !== id))
                }
              />
            ))}
          </SideScroll>
        )}
      </View>
      <View style={styles.line}>
        {onAttach && (
          <BarButton
            name="photo"
            size={28}
            label={attachLabel}
            isLoading={isLoadingPicks}
            color={isDisabled ? colors.$disabled_1 : colors.$black}
            isDisabled={isDisabled}
            style={styles.button}
            onPress={attach}
          />
        )}
        <CustomTextInput
          style={[styles.input, growing]}
          props={{
            ref: input,
            multiline: true,
            scrollEnabled: true,
            maxLength: MAX_LENGTH_MESSAGE_CHAT,
            enablesReturnKeyAutomatically: false,
            editable: !isDisabled,
            value: text,
            placeholder,
            onChangeText: (typed) => {
              // It wasn't sent after all, or the native input is empty by now.
              if (text.startsWith(sent.current) || !beginsWith(typed, sent.current))
                sent.current = '';
              const added = typed.slice(sent.current.length);
              if (added) noteTyped();
              onChangeText(added);
            },
          }}
        />
        {isLate && <Loader style={[styles.button, styles.loader]} />}
        {!isDisabled && !isLate && (
          <BarButton
            name="send"
            size={28}
            label={labels.send}
            color={canSend ? colors.$sunrise_orange_60 : colors.$disabled_1}
            isDisabled={!canSend}
            style={styles.button}
            onPress={send}
          />
        )}
      </View>
    </View>
  );
}

/** The last syllable can have got another letter: "요" has become "욘" on its way to "요네". */
const beginsWith = (text: string, start: string) =>
  text.normalize('NFD').startsWith(start.normalize('NFD'));

/** Phones grow the input by themselves. */
const growing = Platform.select<object>({ web: { fieldSizing: 'content' } }) as TextStyle;

const LEAST_TEXT = 40;
const LINE_SPACE = 8;
const LEAST_LINE = LEAST_TEXT + 2 * LINE_SPACE;

const styles = StyleSheet.create({
  // If the keyboard leaves little room, the text shrinks first, and scrolls.
  bar: { flexShrink: 1000, backgroundColor: colors.$white },
  above: { flexShrink: 0, borderTopWidth: 1, borderTopColor: colors.$border_2 },
  picks: { gap: 12, paddingHorizontal: 20, paddingTop: 12 },
  line: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: LINE_SPACE,
  },
  button: { marginBottom: 6 },
  loader: { width: 28, height: 28 },
  input: {
    ...typeScale.body,
    flex: 1,
    alignSelf: 'stretch',
    minHeight: LEAST_TEXT,
    maxHeight: 114,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: 20,
    backgroundColor: colors.$gray10,
  },
});
