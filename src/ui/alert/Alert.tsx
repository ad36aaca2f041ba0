import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { useScreenBlur } from '@/navigation/handle';
import { CustomText } from '../basic/CustomText';
import { noteOpened } from '../basic/doubleTapGuard';
import { Pressable } from '../basic/Pressable';
import { ScrollView } from '../basic/ScrollView';
import { typeScale } from '../basic/typeScale';
import { Backdrop } from '../window/Backdrop';
import { Window } from '../window/Window';
import { type AlertType, alertRow } from './alerts';

export type { AlertType } from './alerts';

export type AlertProps = {
  alertType: AlertType;
  props?: {
    /** These are for "customAlert" only. */
    title?: string;
    message?: string;
    /** The name of the person that the question is about. */
    nickname?: string;
    /** The subject of the question, for screen readers. */
    about?: string;
  };
  isShowBtnCancel?: boolean;
  isDimmedClose?: boolean;
  /** 1 for yes, 0 for no. */
  onCallback?: (answer: 0 | 1) => void;
  onRequestClose?: () => void;
};

/** A question or notice. It doesn't close itself: the caller removes it after the answer. */
export function Alert({
  alertType,
  props = {},
  isShowBtnCancel = true,
  isDimmedClose = false,
  onCallback,
  onRequestClose,
}: AlertProps) {
  const close = () => onRequestClose?.();
  useScreenBlur(close);
  // The next question may replace this one in the same window.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each question counts
  useLayoutEffect(() => noteOpened(), [alertType]);
  const { ok = 'confirm', cancel = 'no', ...row } = alertRow(alertType);
  const isOwnText = alertType === 'customAlert';
  const title = isOwnText ? props.title : row.title && strings[row.title];
  const message = isOwnText
    ? (props.message ?? '')
    : fillText(row.message ? strings[row.message] : '', props.nickname);
  const spokenText = props.about ? `${props.about}, ${message}` : message;
  return (
    <Window onRequestClose={close}>
      <View style={styles.window}>
        <Backdrop onPress={isDimmedClose ? close : undefined} />
        <View
          style={styles.card}
          accessibilityViewIsModal
          role="alertdialog"
          aria-label={spokenText}
        >
          {Boolean(title) && (
            <View style={styles.title}>
              <CustomText fontWeight="bold" style={styles.titleText}>
                {title}
              </CustomText>
            </View>
          )}
          <ScrollView
            style={styles.texts}
            contentContainerStyle={title ? styles.lowMessage : styles.message}
            alwaysBounceVertical={false}
          >
            {row.boldLine && (
              <CustomText fontWeight="bold" style={styles.text}>
                {strings[row.boldLine]}
              </CustomText>
            )}
            <CustomText style={styles.text} props={{ accessibilityLabel: spokenText }}>
              {message}
            </CustomText>
          </ScrollView>
          <View style={styles.buttons}>
            {isShowBtnCancel && (
              <Pressable
                accessibilityRole="button"
                style={styles.button}
                onPress={() => onCallback?.(0)}
              >
                <CustomText style={[styles.text, { color: colors.$gray60 }]}>
                  {strings[cancel]}
                </CustomText>
              </Pressable>
            )}
            <Pressable
              accessibilityRole="button"
              style={styles.button}
              onPress={() => onCallback?.(1)}
            >
              <CustomText
                fontWeight="bold"
                style={[styles.text, { color: colors.$sunrise_orange }]}
              >
                {strings[ok]}
              </CustomText>
            </Pressable>
          </View>
        </View>
      </View>
    </Window>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  card: {
    width: '100%',
    maxWidth: 300,
    maxHeight: '80%',
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: colors.$white,
  },
  title: {
    marginHorizontal: 20,
    paddingVertical: 14,
    alignItems: 'center',
    borderBottomWidth: 2,
    borderBottomColor: colors.$black,
  },
  titleText: { ...typeScale.title, textAlign: 'center' },
  // Lets long texts scroll, so that the buttons stay on the screen.
  texts: { flexGrow: 0, flexShrink: 1 },
  message: {
    minHeight: 88,
    paddingTop: 40,
    paddingBottom: 30,
    paddingHorizontal: 20,
    justifyContent: 'center',
  },
  lowMessage: {
    minHeight: 68,
    paddingVertical: 25,
    paddingHorizontal: 20,
    justifyContent: 'center',
  },
  text: { ...typeScale.card, textAlign: 'center', color: colors.$black },
  buttons: { flexDirection: 'row', paddingBottom: 8 },
  button: { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
});
