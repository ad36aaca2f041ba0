/*
 * Fetches the front banners on mount, shows the first in a modal and opens its link after a tap. A
 * navigation listener hides the banner when the route leaves the quiet tabs, and closes the link's
 * page on each change of route. Links go through `useBannerLink`, whose `pageUrl` mounts the web
 * view while it isn't empty.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { useBannerLink } from '@/components/banner/bannerLink';
import { SCREEN_COMMUNITY, SCREEN_HOME, SCREEN_PRODUCT } from '@/foundation/routes';
import { navigationRef } from '@/navigation/handle';
import type { Banner } from '@/records';
import { useStore } from '@/stores/root';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { FrontBanner } from './FrontBanner';

const quietTabs: (string | undefined)[] = [SCREEN_HOME, SCREEN_PRODUCT, SCREEN_COMMUNITY];
const currentRoute = () => navigationRef.current?.getCurrentRoute()?.name;

/** Shows a banner once after signing in, if the home screen is open then. */
export const FrontBannerHost = observer(function FrontBannerHost() {
  const { UserStore } = useStore();
  const [banner, setBanner] = useState<Banner>();
  // Kept apart from `banner`, which stays set on closing so that the modal still has its content
  // while it fades.
  const [isShown, setIsShown] = useState(false);
  const { openLink, pageUrl, closePage } = useBannerLink();

  useEffect(() => {
    UserStore.getFrontBannersAsync().then(
      (result) => {
        // The route is read when the answer arrives, so a user who has left the home screen by
        // then gets no banner. With an empty list `banner` stays undefined and nothing is drawn.
        if (result?.response.status !== 200 || currentRoute() !== SCREEN_HOME) return;
        setBanner(result.frontBanners[0]);
        setIsShown(true);
      },
      () => undefined,
    );
  }, [UserStore]);
  useEffect(() => {
    let last = currentRoute();
    return navigationRef.addListener('state', () => {
      const route = currentRoute();
      // The navigation state can also change within a route, for example its params. That must not
      // close an open page.
      if (route === last) return;
      last = route;
      // A link in the banner's page may have opened another tab, which the page would cover.
      closePage();
      if (!quietTabs.includes(route)) setIsShown(false);
    });
  }, [closePage]);

  const close = (link?: string) => {
    setIsShown(false);
    if (link) openLink(link);
  };
  return (
    <>
      {banner && (
        <FullScreenModal isVisible={isShown} animation="fade" hasBackdrop onRequestClose={close}>
          <FrontBanner banner={banner} onRequestClose={close} />
        </FullScreenModal>
      )}
      {pageUrl !== '' && (
        <ModalWebView navigation={navigationRef} uri={pageUrl} onRequestClose={closePage} />
      )}
    </>
  );
});
