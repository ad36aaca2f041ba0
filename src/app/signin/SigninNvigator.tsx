import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import {
  SCREEN_SIGNIN,
  SCREEN_SIGNIN_PHONE_VERIFICATION,
  type SigninParams,
} from '@/foundation/routes';
import { useStore } from '@/stores/root';
import { SigninScreen } from './SigninScreen';

const Stack = createNativeStackNavigator<SigninParams>();

/** The screens for users who aren't signed in. */
export const SigninNvigator = observer(function SigninNvigator() {
  const { DataStore } = useStore();
  return (
    <Stack.Navigator
      initialRouteName={SCREEN_SIGNIN}
      screenOptions={{
        headerShown: false,
        animation: DataStore.isRtlMode ? 'slide_from_left' : 'slide_from_right',
      }}
    >
      <Stack.Screen name={SCREEN_SIGNIN} component={SigninScreen} />
      <Stack.Screen
        name={SCREEN_SIGNIN_PHONE_VERIFICATION}
        getComponent={() =>
          (
            require('./verification/SigninPhoneVerificationScreen') as typeof import('./verification/SigninPhoneVerificationScreen')
          ).SigninPhoneVerificationScreen
        }
        options={{ gestureEnabled: false }}
      />
    </Stack.Navigator>
  );
});
