import { SCREEN_PROFILE } from '@/foundation/routes';
import { useScreenParams } from '@/navigation/screenParams';
import { Profile } from './Profile';

/** Anybody's profile, over whatever led there. */
export function ProfileScreen() {
  const [{ profileId }] = useScreenParams(SCREEN_PROFILE);
  return <Profile isMyProfileScreen={false} profileId={profileId} />;
}
