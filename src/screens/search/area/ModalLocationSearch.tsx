import { AreaSearch } from '@/components/area/AreaSearch';
import type { PickOutcome } from '@/components/area/useAreaPick';
import { SCREEN_MODAL_LOCATION_SEARCH } from '@/foundation/routes';
import { trackEvent } from '@/foundation/tracking/tracking';
import { leave } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { Area } from '@/records';
import { useToast } from '@/ui/toast/ToastMessage';

/** What the statistics call the lists that lead here. */
const origins: Record<string, string> = { product: 'second', crew: 'crew' };

/** Finds a new activity area, or one of interest, and goes back where it was asked for. */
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
    // Past the settings as well, when a filter had opened them.
    leaveThis(isNew && entryPoint === 'filteringOption' ? () => leave(2) : undefined);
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
