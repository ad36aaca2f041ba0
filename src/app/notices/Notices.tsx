import { observer } from 'mobx-react-lite';
import { useStore } from '@/stores/root';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { ForceUpdate } from './ForceUpdate';
import { FrontBannerHost } from './FrontBannerHost';
import { LinkLoader } from './LinkLoader';
import { ModalPermissionNotice } from './ModalPermissionNotice';

/** The notices that can appear over any screen. */
export const Notices = observer(function Notices({
  isFirstLaunch,
  closeFirstLaunch,
}: {
  isFirstLaunch: boolean;
  closeFirstLaunch: () => void;
}) {
  const { AuthStore, DataStore } = useStore();
  // Nothing may cover this one.
  if (DataStore.isForceUpdate) {
    return (
      <FullScreenModal isVisible animation="none" hasBackdrop>
        <ForceUpdate />
      </FullScreenModal>
    );
  }
  if (!AuthStore.isSignIn) return null;
  return (
    <>
      <LinkLoader />
      {/* One after the other: the notice would cover the banner. */}
      {isFirstLaunch ? (
        <ModalPermissionNotice onRequestClose={closeFirstLaunch} />
      ) : (
        <FrontBannerHost />
      )}
    </>
  );
});
