import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import type { SCREEN_SIGNIN_PHONE_VERIFICATION, SigninParams } from '@/foundation/routes';
import type { EventParams } from '@/foundation/tracking/events';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import { onBackPress } from '@/platform/window/backPress';
import { useStore } from '@/stores/root';
import { BackButton } from '@/ui/basic/BackButton';
import { BusyOverlay } from '@/ui/basic/BusyOverlay';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { HeaderBand, useHeaderHeight } from '@/ui/page/HeaderBand';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { AboveKeyboard } from '@/ui/window/AboveKeyboard';
import { ActivityStep } from './ActivityStep';
import { type Agreements, BottomSheetSignupPolicy } from './BottomSheetSignupPolicy';
import { LocationStep } from './LocationStep';
import { PhoneStep } from './PhoneStep';
import { StepPager } from './StepPager';
import { signInIfRegistered } from './signInIfRegistered';

type Process = EventParams['onboarding']['process'];
const processes: Process[] = ['mobile', 'mylocation', 'activity'];

/** The empty part of the progress bar at each step, from 0 to 1. */
const progress = {
  withActivity: { mobile: [0.66, 0.33, 0], apple: [0.66, 0.5, 0] },
  withoutActivity: { mobile: [0.5, 0], apple: [0, 0] },
};

/** Keeps the toast above the sheet's button, which is needed for a retry. */
const aboveButton = { data: { bottomOffset: 80 } };

/** Signs a member in by phone number. New members also choose an area and an activity. */
export const SigninPhoneVerificationScreen = observer(function SigninPhoneVerificationScreen({
  navigation,
  route,
}: NativeStackScreenProps<SigninParams, typeof SCREEN_SIGNIN_PHONE_VERIFICATION>) {
  const { type = 'mobile', step: firstStep = 0, snsParams } = route.params ?? {};
  const { AuthStore, DataStore } = useStore();
  const toast = useToast();
  const header = useHeaderHeight();
  const [step, setStep] = useState(firstStep);
  /** The new member's confirmed phone number, and its code. */
  const [confirmed, setConfirmed] = useState<{ mobile: number; auth_key: string }>();
  const [isCodeOld, setIsCodeOld] = useState(false);
  const [areaId, setAreaId] = useState(-1);
  const [isPolicyShown, setIsPolicyShown] = useState(false);
  const hasActivityStep = DataStore.abTestTypeActivity !== 0;

  const report = (process: Process) => trackEvent('onboarding', { type, process });
  const goTo = (next: number) => {
    // Otherwise the focused input would keep the keyboard open after sliding away.
    Keyboard.dismiss();
    setStep(next);
    report(processes[next] ?? 'activity');
  };
  const begin = useEvent(() => {
    DataStore.setOnboardingActivityId(-1);
    report(processes[firstStep] ?? 'activity');
  });
  useEffect(() => {
    begin();
    return () => {
      // On a dead connection, running requests would block every retry.
      AuthStore.postUsersSendVerifySmsAsyncCancel();
      AuthStore.postUsersSmsLoginAsyncCancel();
    };
  }, [AuthStore]);

  const isFirst = step === 0 || (step === 1 && type === 'apple');
  const goBack = () => (isFirst ? navigation.goBack() : goTo(step - 1));
  // After the phone number is confirmed, there is no way back to the code.
  const hasBackButton = !(type === 'mobile' && step === 1);
  useEffect(() => onBackPress(() => step !== 0), [step]);

  const askForPolicy = () => {
    Keyboard.dismiss();
    setIsPolicyShown(true);
    report('policy');
  };
  const signUp = async ({ policy1, policy2, policy3 }: Agreements) => {
    const { channel, snsid, email } = snsParams ?? {};
    try {
      const response = await AuthStore.postUsersSignUpAsync({
        ...(confirmed && { username: confirmed.mobile }),
        activity_id: 0,
        marketing_consent: policy3,
        age_policy_agreed: policy2,
        service_policy_agreed: policy1,
        area_id: areaId,
        ...(channel && { channel }),
        ...(snsid && { snsid }),
        ...(email && { email }),
      });
      if (response?.status !== 200) return;
      // The account was created, but loading it has failed: the next tap retries only that.
      if (!AuthStore.userInfo) return toast.show('errorFailed', aboveButton);
      toast.hideAll();
      setIsPolicyShown(false);
      AuthStore.signin();
    } catch (error) {
      const way = await signInIfRegistered(error, async () => {
        if (confirmed) await AuthStore.postUsersSmsLoginAsync(confirmed);
        else if (snsParams) await AuthStore.postUsersAppleLoginAsync(snsParams);
      });
      if (AuthStore.isSignIn) return toast.hideAll();
      if (way === 'newCode') {
        setIsPolicyShown(false);
        setIsCodeOld(true);
        goTo(0);
      } else {
        failureToast(toast, error, {}, aboveButton);
      }
    }
  };

  const steps = [
    type === 'mobile' && (
      <PhoneStep
        isCodeOld={isCodeOld}
        onUnknown={(shown) => {
          setConfirmed(shown);
          report('signup_btn');
          report('mobile');
          goTo(step + 1);
        }}
      />
    ),
    <LocationStep
      key="location"
      isShown={step === 1}
      areaId={areaId}
      onChoose={(id) => {
        setAreaId(id);
        // Not "the next one": a second area can be tapped before the phone shows the next step.
        if (hasActivityStep) goTo(2);
        else askForPolicy();
      }}
    />,
    hasActivityStep && (
      <ActivityStep
        key="activity"
        onChoose={(id) => {
          if (isPolicyShown) return;
          DataStore.setOnboardingActivityId(id);
          askForPolicy();
        }}
      />
    ),
  ];
  return (
    <AboveKeyboard style={styles.screen}>
      <CustomStatusBar barStyle="dark-content" />
      <HeaderBand>{hasBackButton && <BackButton onPress={goBack} />}</HeaderBand>
      <StepPager
        step={step}
        progress={progress[hasActivityStep ? 'withActivity' : 'withoutActivity'][type]}
        steps={hasActivityStep ? steps : steps.slice(0, 2)}
      />
      {(AuthStore.isLoadingSms || AuthStore.isLoadingSignIn) && <BusyOverlay top={header} />}
      {isPolicyShown && (
        <BottomSheetSignupPolicy
          isBusy={AuthStore.isLoadingSignIn}
          onCallback={signUp}
          onDismiss={() => setIsPolicyShown(false)}
        />
      )}
    </AboveKeyboard>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.$white } });
