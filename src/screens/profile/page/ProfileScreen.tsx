import { SCREEN_PROFILE } from '@/foundation/routes';
import { useScreenParams } from '@/navigation/screenParams';
import { Profile } from './Profile';

/** A member's profile as a pushed screen. */
export function ProfileScreen() {
  const [{ profileId }] = useScreenParams(SCREEN_PROFILE);
  return <Profile isMyProfileScreen={false} profileId={profileId} />;
}
