import {
  AppleAuthenticationCredentialState as CredentialState,
  getCredentialStateAsync,
  AppleAuthenticationScope as Scope,
  signInAsync,
} from 'expo-apple-authentication';
import type { AppleIdentity } from './appleSignIn';

export const appleSignIn: (() => Promise<AppleIdentity>) | undefined = async () => {
  const { fullName, identityToken, user } = await signInAsync({
    requestedScopes: [Scope.EMAIL, Scope.FULL_NAME],
  });
  return {
    user,
    identityToken: identityToken ?? '',
    nickname: fullName?.nickname ?? '',
    authorized: (await getCredentialStateAsync(user)) === CredentialState.AUTHORIZED,
  };
};
