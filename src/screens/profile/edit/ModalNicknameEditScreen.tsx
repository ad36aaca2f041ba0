/*
 * Lets the user type a nickname, have it checked and then save it. The form state holds the typed
 * text together with the last checked nickname and its verdict; the message and the readiness to
 * save are derived from it. Saving runs only after a question has been confirmed, and ends either
 * with a new verdict in the form or with leaving the screen.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { errorStatus } from '@/api/errors';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { leave } from '@/navigation/moves';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { announceLive } from '@/platform/announce';
import { useStore } from '@/stores/root';
import type { AlertType } from '@/ui/alert/Alert';
import { Question } from '@/ui/alert/Question';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { FormFrame } from '@/ui/form/FormFrame';
import { LinedInput } from '@/ui/form/LinedField';
import { useCreateOnce } from '@/ui/form/sending/useCreateOnce';
import { useSending } from '@/ui/form/sending/useSending';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { changeNickname } from './changeNickname';
import {
  canChange,
  cleanNicknameInput,
  hasForbiddenCharacters,
  type NicknameForm,
  normalizedNickname,
  shownVerdict,
  verdictOf,
} from './nickname';

/**
 * Keyed by verdict; "none" is the guide shown while there is no verdict to show.
 */
const messages = {
  free: { text: strings.available_nickname, color: colors.$blue_80 },
  taken: { text: strings.already_using_nickname, color: colors.$sunrise_red100 },
  refused: { text: strings.not_available_nickname, color: colors.$sunrise_red100 },
  none: { text: strings.available_nickname_guide, color: colors.$txt_secondary },
};

/** The toast for a nickname that is locked, because it was changed on another phone. */
const texts = { refused: 'nicknameChangeDateLimitBlock' } as const;

/**
 * Changes the nickname, after a check that it is available. It can't be changed again for two
 * weeks.
 */
export const ModalNicknameEditScreen = observer(function ModalNicknameEditScreen() {
  const { AuthStore } = useStore();
  const current = AuthStore.userInfo?.nickname ?? '';
  // The current nickname counts as checked from the start, without a verdict.
  const [form, setForm] = useState<NicknameForm>({ text: current, checked: current });
  // Which question is open, if any. Both questions share this state, and the type decides whether
  // yes saves or leaves.
  const [question, setQuestion] = useState<AlertType>();
  const sending = useSending('postUsersSetNickname', () => texts);
  const createOnce = useCreateOnce<string, boolean>();
  const toast = useToast();
  const leaveThis = useLeaveThis();
  // Cancels a check that is still running when the screen goes away.
  useEffect(() => () => AuthStore.postUsersCheckNicknameAsyncCancel(), [AuthStore]);

  const candidate = form.text.toLowerCase();
  // Disables the check button. An empty text never counts as current, even if the user has no
  // nickname yet; check itself stops on it.
  const isCurrent = candidate !== '' && candidate === current;
  const isReady = canChange(form, current);
  const verdict = shownVerdict(form);
  const { text, color } = messages[verdict ?? 'none'];
  // Depends on the verdict alone, so typing on doesn't repeat the announcement while the verdict
  // stays the same.
  useEffect(() => {
    if (verdict) announceLive(messages[verdict].text);
  }, [verdict]);

  const onChangeText = (typed: string) => {
    // Keeps the checked nickname and its verdict, which still describe the text that was checked
    // and not the new one.
    setForm((last) => ({ ...last, text: cleanNicknameInput(typed) }));
    // Tests what was typed, because the form already holds the cleaned text.
    if (!hasForbiddenCharacters(typed)) return;
    toast.show('nicknameChangeAllowedWord');
  };
  const check = async () => {
    const nickname = normalizedNickname(form.text);
    // Shows the user the text that is really checked. If it differs from the input only by lower
    // case, the field stays as typed.
    if (nickname !== candidate) setForm((last) => ({ ...last, text: nickname }));
    if (nickname === '') return;
    // The running check concerns the old text.
    AuthStore.postUsersCheckNicknameAsyncCancel();
    // Verdicts are read from the status of a rejected request; one that resolves leaves the form
    // as it is.
    try {
      await AuthStore.postUsersCheckNicknameAsync({ nickname });
    } catch (error) {
      const verdict = verdictOf(errorStatus(error));
      // Stores the nickname that was sent, since the user may have typed on during the request. A
      // status without a verdict ends in a toast instead.
      if (verdict) setForm((last) => ({ ...last, checked: nickname, verdict }));
      else failureToast(toast, error);
    }
  };
  const change = async () => {
    const nickname = normalizedNickname(form.text);
    // The verdict is wrapped in an object, so that a change without a verdict, which has
    // succeeded, can be told from a sending that gave no answer.
    const answer = await sending.send(async (steps) => ({
      verdict: await changeNickname(steps, AuthStore, nickname, createOnce),
    }));
    // A verdict keeps the screen open and replaces the old one. Without any answer, neither branch
    // runs and the form stays as it was.
    if (answer?.verdict) setForm((last) => ({ ...last, ...answer }));
    else if (answer) leaveThis();
  };
  // Asks first if a nickname was found to be free but hasn't been saved; otherwise leaves at once.
  const close = () => (form.verdict === 'free' ? setQuestion('nicknameChangeCancel') : leave());

  return (
    <FormFrame
      title={strings.nickname_edit}
      hasLargeTitle={false}
      isReady={isReady}
      isDisabled={!isReady}
      onDone={() => setQuestion('nicknameChangeDateLimit')}
      closeIcon="back"
      onClose={close}
      sending={sending}
    >
      <CustomText fontWeight="bold" style={styles.label}>
        {strings.nickname}
      </CustomText>
      <LinedInput
        placeholder={strings.input_nickname_placeholder}
        value={form.text}
        onChange={onChangeText}
        after={
          <Pressable
            accessibilityRole="button"
            disabled={isCurrent}
            hitSlop={4}
            style={[
              styles.check,
              candidate !== '' && !isCurrent && { backgroundColor: colors.$active },
            ]}
            onPress={check}
          >
            <CustomText fontWeight="bold" style={styles.checkText}>
              {strings.double_check}
            </CustomText>
          </Pressable>
        }
      />
      <CustomText
        style={[styles.messages, { color }]}
        props={{ accessibilityLiveRegion: 'polite' }}
      >
        {text}
      </CustomText>
      {question && (
        <Question
          alertType={question}
          onYes={question === 'nicknameChangeCancel' ? leave : change}
          onClose={() => setQuestion(undefined)}
        />
      )}
    </FormFrame>
  );
});

const styles = StyleSheet.create({
  label: {
    ...typeScale.card,
    marginTop: 24,
    marginHorizontal: 20,
    color: colors.$txt_secondary,
  },
  check: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 4,
    backgroundColor: colors.$gray40,
  },
  checkText: { ...typeScale.detail, color: colors.$white },
  messages: { ...typeScale.detail, marginTop: 8, marginHorizontal: 20 },
});
