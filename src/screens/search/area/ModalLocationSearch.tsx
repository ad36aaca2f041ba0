import { AreaSearch } from '@/components/area/AreaSearch';
import type { PickOutcome } from '@/components/area/useAreaPick';
import { SCREEN_MODAL_LOCATION_SEARCH } from '@/foundation/routes';
import { trackEvent } from '@/foundation/tracking/tracking';
import { leave } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { Area } from '@/records';
import { useToast } from '@/ui/toast/ToastMessage';

/** Names in the statistics for the lists that open this screen. */
const origins: Record<string, string> = { product: 'second', crew: 'crew' };

/** Searches for a new activity or interest area, and returns to the screen that needs it. */
export function ModalLocationSearch() {
  const [{ isInterestLocation = false, screen, entryPoint }] = useScreenParams(
    SCREEN_MODAL_LOCATION_SEARCH,
  );
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const finish = (area: Area, outcome: PickOutcome) => {
    const isNew = outcome === 'changed';
    if (isNew) {
      trackEvent('filter_location', {
        place: 'page',
        content: screen ? (origins[screen] ?? 'feed') : 'profile',
        type: isInterestLocation ? 'interest' : 'current',
        location: area.address,
      });
    }
    toast.show(isInterestLocation ? 'changedInterestLocation' : 'changedActivityLocation', {
      data: { icon: 'check' },
    });
    // If a filter opened the area settings, those close too.
    leaveThis(isNew && entryPoint === 'filteringOption' ? 2 : 1);
  };
  return (
    <AreaSearch
      isInterest={isInterestLocation}
      screen={screen}
      onPressBack={() => leave()}
      onPicked={finish}
    />
  );
}
