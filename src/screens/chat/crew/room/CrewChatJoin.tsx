/*
 * Lays a dimmed cover with a greeting and a join button over its parent. The caller owns the
 * request and passes its progress as `isBusy`. While its screen is on top, the cover also keeps
 * the keyboard closed.
 */
import { useLayoutEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useIsScreenOnTop } from '@/navigation/handle';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { noteOpened } from '@/ui/basic/doubleTapGuard';
import { typeScale } from '@/ui/basic/typeScale';
import { GreetingPicture } from './GreetingPicture';

/**
 * The text has to contain a line break: without one, `second` is undefined and its picture stands
 * alone. Lines after the second are dropped.
 */
const [first, second] = strings.crew_chat_dont_have_permission.split('\n');
const lines = [
  { text: first, picture: 'greet' },
  { text: second, picture: 'smile' },
] as const;

/** Covers a crew's chat until the user has joined the crew. */
export function CrewChatJoin({ isBusy, onPress }: { isBusy: boolean; onPress: () => void }) {
  const { bottom } = useSafeAreaInsets();
  const isOnTop = useIsScreenOnTop();
  // It appears by itself, perhaps while the user writes, or taps the message field that it covers.
  useLayoutEffect(() => {
    // Under another screen the keyboard belongs to that screen. The effect runs again when this
    // one returns to the top.
    if (!isOnTop) return;
    noteOpened();
    Keyboard.dismiss();
    // The call above closes a keyboard that is already open; this catches one that is still on its
    // way up.
    const keyboard = Keyboard.addListener('keyboardDidShow', () => Keyboard.dismiss());
    // Without the removal, the keyboard would also be closed on later screens, or after the user
    // has joined.
    return () => keyboard.remove();
  }, [isOnTop]);
  return (
    <View style={styles.dim}>
      <View style={[styles.panel, { paddingBottom: bottom + 20 }]}>
        {lines.map(({ text, picture }) => (
          <View key={picture} style={styles.line}>
            <CustomText style={styles.text}>{text}</CustomText>
            <GreetingPicture name={picture} />
          </View>
        ))}
        <ActionButton
          text={strings.join_crew}
          isBusy={isBusy}
          style={styles.button}
          onPress={onPress}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  dim: {
    position: 'absolute',
    inset: 0,
    justifyContent: 'flex-end',
    backgroundColor: colors.$black_a50,
  },
  panel: {
    paddingTop: 32,
    paddingHorizontal: 20,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors.$white,
  },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginBottom: 4,
  },
  text: { ...typeScale.row, flexShrink: 1, textAlign: 'center' },
  button: { marginTop: 20 },
});
