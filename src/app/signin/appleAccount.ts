import { tokenPayload } from '@/foundation/format/tokenPayload';
import type { AppleIdentity } from '@/platform/appleSignIn';
import type { AppleSignIn } from '@/records';

/** What the service knows an Apple user by. Not every user lends the app an e-mail address. */
export function appleAccount({ user, nickname, identityToken }: AppleIdentity): AppleSignIn {
  const { email } = tokenPayload(identityToken);
  return {
    channel: 'apple',
    snsid: user,
    name: nickname,
    ...(typeof email === 'string' && email && { email }),
  };
}
