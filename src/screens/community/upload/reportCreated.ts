import { placeLabel } from '@/foundation/place';
import { beginningOf } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { FeedData } from '@/records';
import { NONE, type PostForm } from './postForm';

const TITLE_LENGTH = 10;

/** Reports a new post to the measuring services. */
export function reportCreated(
  { id, category, content = '', area, location }: FeedData,
  { isCrewFeed, isPrivate, crewData }: PostForm,
  type: 'feed' | 'record',
): void {
  const kind = { type, category: category?.name ?? '' };
  if (isCrewFeed) {
    trackEvent('upload_crewfeed', {
      ...kind,
      exposure: isPrivate ? 'onlycrew' : 'public',
      crew_id: crewData?.id ?? NONE,
      crewfeed_id: id,
    });
    return;
  }
  trackEvent('upload_feed', {
    ...kind,
    feed_id: id,
    title: beginningOf(content, TITLE_LENGTH),
    location: area?.address ?? '',
    ...(location && { feed_location: placeLabel(location) }),
  });
}
