import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { SCREEN_SIGNIN, SCREEN_SIGNIN_PHONE_VERIFICATION } from '@/foundation/routes';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { SigninNvigator } from '../../signin/SigninNvigator';

const snsParams = {
  channel: 'apple',
  snsid: '001.gallery',
  name: '산들',
  email: 'sandeul@quarel.example',
} as const;
const initialState = {
  index: 1,
  routes: [
    { name: SCREEN_SIGNIN },
    { name: SCREEN_SIGNIN_PHONE_VERIFICATION, params: { step: 1, type: 'apple', snsParams } },
  ],
};

/** The sign-up on iPhones for an Apple account that the service doesn't know. */
export const AppleSignUpPage = observer(function AppleSignUpPage() {
  const { AuthStore } = useStore();
  if (AuthStore.isSignIn) return <CustomText>{AuthStore.userInfo?.email}</CustomText>;
  return (
    <NavigationIndependentTree>
      <NavigationContainer initialState={initialState}>
        <SigninNvigator />
      </NavigationContainer>
    </NavigationIndependentTree>
  );
});
