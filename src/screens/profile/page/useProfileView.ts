import { useEffect, useState } from 'react';
import { SCREEN_MY_PROFILE, type SCREEN_PROFILE } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { applyRouteParams, initialView, recordQuery } from './profileView';
import { useToday } from './useToday';

/**
 * The selected tab and filters. Links and other screens can change them, which also scrolls to the
 * top.
 */
export function useProfileView(isMine: boolean, isTab: boolean, scrollToTop: () => void) {
  const { feedCategoryList } = useStore().DataStore;
  const [params, setParams] = useScreenParams<typeof SCREEN_MY_PROFILE | typeof SCREEN_PROFILE>(
    SCREEN_MY_PROFILE,
  );
  const [view, setView] = useState(() => initialView(params, isMine));
  // Each navigation passes a new object.
  const [lastParams, setLastParams] = useState(params);
  if (lastParams !== params) {
    setLastParams(params);
    setView((last) => applyRouteParams(last, params, isMine));
  }
  const handleParams = useEvent(({ tabIndex, deepLinkType, feedActivityId }: typeof params) => {
    const hasTarget = [tabIndex, deepLinkType, feedActivityId].some((each) => each !== undefined);
    if (!hasTarget) return;
    scrollToTop();
    // The tab bar passes a tab's parameters on each time it is tapped, so they have to be cleared.
    if (isTab) {
      setParams({ tabIndex: undefined, deepLinkType: undefined, feedActivityId: undefined });
    }
  });
  useEffect(() => handleParams(params), [params]);

  const today = useToday();
  const categories = feedCategoryList.filter((each) => each.is_activity_stats).map(({ id }) => id);
  return { view, setView, today, records: recordQuery(view, today, categories) };
}
