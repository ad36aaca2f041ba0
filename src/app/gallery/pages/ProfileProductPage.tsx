import { ProfileProductScreen } from '@/screens/profile/lists/ProductScreens';
import { useOwnHeader } from '../useOwnHeader';

/** What somebody else sells, as the service tells it: `&profileId=2`. No screen leads there. */
export function ProfileProductPage() {
  useOwnHeader();
  return <ProfileProductScreen />;
}
