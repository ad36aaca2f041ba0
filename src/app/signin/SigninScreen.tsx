import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { errorStatus } from '@/api/errors';
import { colors } from '@/foundation/colors';
import { SCREEN_SIGNIN_PHONE_VERIFICATION, type SigninParams } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { appleSignIn } from '@/platform/appleSignIn';
import { showSystemAlert } from '@/platform/systemAlert';
import { useStore } from '@/stores/root';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Logo } from '@/ui/drawing/Logo';
import { PageFoot } from '@/ui/page/PageFoot';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { appleAccount } from './appleAccount';
import { SigninScene } from './SigninScene';

export const SigninScreen = observer(function SigninScreen() {
  const { AuthStore, DataStore } = useStore();
  const { navigate } = useNavigation<NativeStackNavigationProp<SigninParams>>();
  const { top, bottom } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const toast = useToast();
  const isBright = DataStore.abTestType === 1;

  const signInByPhone = () => {
    // Otherwise a late response for the Apple account would open its sign-up, or the app.
    AuthStore.postUsersAppleLoginAsyncCancel();
    AuthStore.postUsersSignUpAsyncCancel();
    navigate(SCREEN_SIGNIN_PHONE_VERIFICATION, { step: 0, type: 'mobile' });
  };
  const signInWithApple = async () => {
    const identity = await appleSignIn?.().catch(() => undefined);
    if (!identity) return;
    if (!identity.authorized) return showSystemAlert('Error', '권한이 없습니다');
    const snsParams = appleAccount(identity);
    try {
      const response = await AuthStore.postUsersAppleLoginAsync(snsParams);
      if (response?.status === 200 && !AuthStore.isSignIn) toast.show('errorFailed');
    } catch (error) {
      if (errorStatus(error) === 404) {
        toast.hideAll();
        trackEvent('onboarding', { type: 'apple', process: 'signup_btn' });
        navigate(SCREEN_SIGNIN_PHONE_VERIFICATION, { step: 1, type: 'apple', snsParams });
      } else {
        failureToast(toast, error, { refused: 'deactivateAfterSignupBlock' });
      }
    }
  };

  return (
    <View style={styles.screen}>
      <CustomStatusBar barStyle="light-content" />
      {/* Above the second button, which only iPhones have. Those with a home button have less room
          below the logo. */}
      <SigninScene
        time={isBright ? 'day' : 'night'}
        lift={appleSignIn ? (bottom > 0 ? 60 : 32) : 0}
      />
      <View style={[styles.intro, { marginTop: top + height * 0.14 }]}>
        <CustomText
          fontWeight="bold"
          style={[styles.slogan, isBright && { color: colors.$txt_primary_1 }]}
          props={{ allowFontScaling: false }}
        >
          {strings.common_slogan}
        </CustomText>
        <Logo
          height={36}
          color={isBright ? colors.$sunrise_orange : colors.$white}
          style={styles.logo}
        />
      </View>
      <PageFoot style={[styles.buttons, { paddingBottom: bottom + 24 }]}>
        <Pressable
          accessibilityRole="button"
          style={[styles.button, isBright && { backgroundColor: colors.$sunrise_orange_60 }]}
          onPress={signInByPhone}
        >
          <CustomText
            fontWeight="bold"
            style={[styles.label, isBright && { color: colors.$txt_primary_2 }]}
          >
            {strings.login_btn_phone}
          </CustomText>
        </Pressable>
        {appleSignIn && (
          <Pressable
            accessibilityRole="button"
            style={[styles.button, { backgroundColor: colors.$black }]}
            onPress={signInWithApple}
          >
            <Icon name="apple" size={24} color={colors.$white} />
            <CustomText fontWeight="bold" style={[styles.label, { color: colors.$white }]}>
              {strings.login_btn_apple}
            </CustomText>
          </Pressable>
        )}
      </PageFoot>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'space-between', backgroundColor: colors.$black },
  intro: { alignSelf: 'center' },
  slogan: { ...typeScale.question, textAlign: 'center', color: colors.$txt_primary_2 },
  logo: { alignSelf: 'flex-end', marginTop: 8 },
  buttons: { gap: 10, backgroundColor: colors.$white_a0 },
  button: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 8,
    backgroundColor: colors.$white,
  },
  label: { ...typeScale.row, color: colors.$black },
});
