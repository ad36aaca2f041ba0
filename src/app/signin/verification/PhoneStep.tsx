import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorStatus } from '@/api/errors';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_LOGIN_CERTIFICATION_NUMBER } from '@/foundation/config';
import { getDuration } from '@/foundation/format/date';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { useCountdown } from '@/foundation/useCountdown';
import { useEvent } from '@/foundation/useEvent';
import { announceOnPhones } from '@/platform/announce';
import { openAddress } from '@/platform/systemLinks';
import { useStore } from '@/stores/root';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Pressable } from '@/ui/basic/Pressable';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';
import { useInstantPress } from '@/ui/basic/useInstantPress';
import type { InputHandle } from '@/ui/input/CustomTextInput';
import { openKeyboard } from '@/ui/input/openKeyboard';
import { useFocusAfterSlide } from '@/ui/input/useFocusAfterSlide';
import { useOverwriteWhenComplete } from '@/ui/input/useOverwrite';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { FramedInput } from './FramedInput';
import { groupPhoneNumber, isWholePhoneNumber, phoneToSend } from './phoneNumber';
import { useSmsCode } from './useSmsCode';

const CODE_LIFE = 300;
const RETRY_PAUSE = 20;

/** Signs a member in with an SMS code. For an unknown number, the sign-up follows. */
export const PhoneStep = observer(function PhoneStep({
  isCodeOld,
  onUnknown,
}: {
  /** The code confirmed before the sign-up has expired, and a new one is needed. */
  isCodeOld: boolean;
  /** Called with a confirmed number that has no account yet, and its code. */
  onUnknown: (confirmed: { mobile: number; auth_key: string }) => void;
}) {
  const { AuthStore } = useStore();
  const toast = useToast();
  const [phone, setPhone] = useState('');
  const [code, setCode] = useState('');
  const [wrongCode, setWrongCode] = useState<string>();
  /** The number that the last code was sent to. The input may have been edited since. */
  const [sent, setSent] = useState<{ mobile: number }>();
  const isCodeAsked = sent !== undefined;
  const { left, start, stop } = useCountdown(CODE_LIFE);
  const isWrong = code === wrongCode || (isCodeOld && left === 0);
  useEffect(() => {
    if (isWrong) announceOnPhones(strings.input_certification_retry);
  }, [isWrong]);
  /** An SMS can arrive before the response to the request that has sent it. */
  const earlyCode = useRef('');
  const phoneInput = useRef<InputHandle>(null);
  const codeInput = useRef<InputHandle>(null);
  const overwrite = useOverwriteWhenComplete(MAX_LENGTH_LOGIN_CERTIFICATION_NUMBER, codeInput);

  useFocusAfterSlide(phoneInput, !isCodeAsked);
  useEffect(() => {
    if (isCodeAsked) openKeyboard(codeInput.current);
  }, [isCodeAsked]);

  const showFailure = (error: unknown) =>
    failureToast(toast, error, { refused: 'deactivateAfterSignupBlock' });

  const confirm = useEvent(async (typed: string) => {
    const isWhole = typed.length === MAX_LENGTH_LOGIN_CERTIFICATION_NUMBER;
    toast.hideAll();
    if (!sent || !isWhole || left === 0 || typed === wrongCode) return setWrongCode(typed);
    const body = { ...sent, auth_key: typed };
    try {
      const response = await AuthStore.postUsersSmsLoginAsync(body);
      if (response?.status !== 200) return;
      toast.hideAll();
      // The code was right, but loading the user has failed: the next tap retries only that.
      if (!AuthStore.isSignIn) return toast.show('errorFailed');
      stop();
      toast.show('certificationNumberVerified', { data: { icon: 'check' } });
    } catch (error) {
      const status = errorStatus(error);
      if (status === 400) return setWrongCode(typed);
      if (status !== 404) return showFailure(error);
      toast.hideAll();
      stop();
      onUnknown(body);
    }
  });
  const enterCode = useEvent((received: string) => {
    setCode(received);
    setWrongCode(undefined);
    if (received) setTimeout(() => confirm(received));
  });
  const hashCode = useSmsCode((received) => {
    if (AuthStore.isLoadingSms) earlyCode.current = received;
    else enterCode(received);
  });
  useEffect(() => {
    if (sent && earlyCode.current) enterCode(earlyCode.current);
    earlyCode.current = '';
  }, [sent]);

  const send = async () => {
    if (!isWholePhoneNumber(phone)) return;
    if (left > CODE_LIFE - RETRY_PAUSE) {
      toast.hideAll();
      return toast.show('receiveCertificationNumberRetryBlock');
    }
    setWrongCode(undefined);
    setCode('');
    const mobile = phoneToSend(phone);
    try {
      const body = { mobile, android_hash_code: hashCode };
      const response = await AuthStore.postUsersSendVerifySmsAsync(body);
      if (response?.status !== 200) return;
      toast.show('certificationNumberSend');
      start();
      setSent({ mobile });
      openKeyboard(codeInput.current);
    } catch (error) {
      earlyCode.current = '';
      showFailure(error);
    }
  };

  const sendPress = useInstantPress(send);

  return (
    <ScrollView scrollEnabled={isCodeAsked} contentContainerStyle={styles.content}>
      {!isCodeAsked && (
        <View style={styles.intro}>
          <Heading style={styles.title}>{strings.login_phone_title}</Heading>
          <CustomText style={styles.hint}>{strings.login_phone_description}</CustomText>
        </View>
      )}
      <FramedInput
        props={{
          ref: phoneInput,
          value: phone,
          onChangeText: (text) => {
            setPhone(groupPhoneNumber(text));
            setWrongCode(undefined);
          },
          keyboardType: 'number-pad',
          // Autofill may insert a longer number, which is shortened afterwards.
          maxLength: undefined,
          placeholder: strings.input_phone_placeholder,
          accessibilityLabel: strings.phone_number,
        }}
      />
      <Pressable accessibilityRole="button" style={styles.button} {...sendPress}>
        <CustomText
          fontWeight="bold"
          style={[styles.buttonText, !isWholePhoneNumber(phone) && { color: colors.$gray40 }]}
        >
          {left === 0 ? (
            strings.receive_certification_number
          ) : (
            <>
              {`${strings.receive_certification_number_retry} `}
              <CustomText fontWeight="bold" style={{ color: colors.$sunrise_orange }}>
                {getDuration(left)}
              </CustomText>
            </>
          )}
        </CustomText>
      </Pressable>
      {isCodeAsked ? (
        <>
          <FramedInput
            isWrong={isWrong}
            props={{
              ref: codeInput,
              value: code,
              onChangeText: (text) => {
                if (isWrong) overwrite.replace(code);
                setCode(overwrite.digitsOf(text));
                setWrongCode(undefined);
              },
              keyboardType: 'number-pad',
              autoComplete: 'one-time-code',
              placeholder: strings.input_certification_placeholder,
              accessibilityLabel: strings.certification_number,
            }}
          />
          {isWrong && (
            <CustomText style={styles.wrong} props={{ accessibilityRole: 'alert' }}>
              {strings.input_certification_retry}
            </CustomText>
          )}
          <ActionButton
            text={strings.certification_number_confirm}
            isInstant
            isReady={code.length === MAX_LENGTH_LOGIN_CERTIFICATION_NUMBER}
            // With an incomplete code, a tap shows that the code is wrong.
            isDisabled={false}
            style={styles.confirm}
            onPress={() => confirm(code)}
          />
        </>
      ) : (
        <Help />
      )}
    </ScrollView>
  );
});

/** For members whose phone number has changed. */
function Help() {
  const [before, after] = strings.login_help_text.split('OOOO');
  const subject = encodeURIComponent(strings.email_inquiry_phone_subject);
  const body = encodeURIComponent(fillText(strings.email_inquiry_phone_body, strings.email_help));
  const write = () => {
    const mail = `mailto:${strings.email_help}?subject=${subject}&body=${body}`;
    openAddress(mail).catch(() => undefined);
  };
  return (
    <CustomText style={[styles.hint, styles.help]}>
      {before}
      <CustomText
        style={[styles.hint, { textDecorationLine: 'underline' }]}
        props={{ onPress: write }}
      >
        {strings.email_help}
      </CustomText>
      {after}
    </CustomText>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingTop: 32, paddingBottom: 40, gap: 12 },
  intro: { gap: 8, marginBottom: 20 },
  title: { ...typeScale.question },
  hint: { ...typeScale.body, color: colors.$txt_secondary },
  help: { marginTop: 12, textAlign: 'center' },
  button: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  buttonText: { ...typeScale.row },
  wrong: { ...typeScale.detail, color: colors.$sunrise_red100 },
  confirm: { borderRadius: 8 },
});
