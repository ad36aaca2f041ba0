import { ProfileProductScreen } from '@/screens/profile/lists/ProductScreens';
import { useOwnHeader } from '../useOwnHeader';

/** The products of another member, from the service: `&profileId=2`. No screen opens this one. */
export function ProfileProductPage() {
  useOwnHeader();
  return <ProfileProductScreen />;
}
