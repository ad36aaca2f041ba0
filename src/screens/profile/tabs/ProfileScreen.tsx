import { observer } from 'mobx-react-lite';
import { useStore } from '@/stores/root';
import { Profile } from '../page/Profile';

/** The user's own profile, in the last tab. */
export const ProfileScreen = observer(function ProfileScreen() {
  const { userInfo } = useStore().AuthStore;
  return <Profile isMyProfileScreen profileId={userInfo?.id} />;
});
