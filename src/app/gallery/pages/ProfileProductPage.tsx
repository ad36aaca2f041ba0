import { ProfileProductScreen } from '@/screens/profile/lists/ProductScreens';
import { useAsPushed } from '../useAsPushed';

/** What somebody else sells, as the service tells it: `&profileId=2`. No screen leads there. */
export function ProfileProductPage() {
  useAsPushed();
  return <ProfileProductScreen />;
}
