import { tokenPayload } from '@/foundation/format/tokenPayload';
import type { AppleIdentity } from '@/platform/appleSignIn';
import type { AppleSignIn } from '@/records';

/** Identifies an Apple account for the service. Users can keep their email address private. */
export function appleAccount({ user, nickname, identityToken }: AppleIdentity): AppleSignIn {
  const { email } = tokenPayload(identityToken);
  return {
    channel: 'apple',
    snsid: user,
    name: nickname,
    ...(typeof email === 'string' && email && { email }),
  };
}
