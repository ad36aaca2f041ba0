import { useEffect, useRef } from 'react';
import { oneSignalAddTrigger, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import type { CrewData } from '@/records';

/** Reports a view of the crew once, and when its page is left. */
export function useCrewReports(crew: CrewData | undefined, entryPoint = 'crew_list') {
  const isReported = useRef(false);
  const reportExit = useEvent(() => oneSignalAddTrigger('exit_crew', crew?.activity?.name));
  useEffect(() => () => reportExit(), []);

  return ({ id, title = '', activity, is_crew_member }: CrewData) => {
    if (isReported.current) return;
    isReported.current = true;
    // The statistics use these names for members and visitors.
    const type = is_crew_member ? 'visited' : 'joined';
    const name = activity?.name ?? '';
    trackEvent('view_crew', {
      place: entryPoint,
      crew_id: id,
      activity: name,
      crew_title: title,
      type,
    });
    oneSignalSendTag('view_crew', name);
    oneSignalAddTrigger('view_crew', `${name},${type}`);
  };
}
