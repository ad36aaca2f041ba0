import type { RouteParams, SCREEN_PROFILE } from '@/foundation/routes';
import { type Day, dayText, type Range, rangesOf, type Unit } from '../activity/calendar';

export type ProfileTab = 'my' | 'store' | 'community' | 'activity';

const tabs: readonly ProfileTab[] = ['my', 'store', 'community', 'activity'];

/** The first one is for the user alone. Links and other screens know them by their place. */
export const tabsOf = (isMine: boolean) => (isMine ? tabs : tabs.slice(1));

/** All sports together. */
export const ALL_SPORTS = -1;

/** What is looked at on a profile. */
export type ProfileView = {
  tab: ProfileTab;
  /** Of the activity records. */
  sport: number;
  unit: Unit;
  /** The latest one if none was chosen. */
  range?: Range;
};

type Arrival = Pick<
  NonNullable<RouteParams[typeof SCREEN_PROFILE]>,
  'tabIndex' | 'deepLinkType' | 'feedActivityId'
>;

/** Where a link or another screen leads: what it doesn't name stays as it is. */
export function arrive(view: ProfileView, to: Arrival, isMine: boolean): ProfileView {
  const shown = tabsOf(isMine);
  const { tabIndex = -1, deepLinkType, feedActivityId } = to;
  const linked = deepLinkType ? (shown.find((tab) => tab === deepLinkType) ?? shown[0]) : undefined;
  const placed = tabIndex > 0 || !linked ? shown[tabIndex] : undefined;
  return {
    ...view,
    tab: placed ?? linked ?? view.tab,
    sport: feedActivityId === undefined ? view.sport : Math.max(feedActivityId, 0) || ALL_SPORTS,
  };
}

export const firstView = (to: Arrival, isMine: boolean): ProfileView =>
  arrive({ tab: tabsOf(isMine)[0] as ProfileTab, sport: ALL_SPORTS, unit: 'year' }, to, isMine);

/** Another unit begins with its latest range. */
export const withUnit = (view: ProfileView, unit: Unit): ProfileView =>
  unit === view.unit ? view : { ...view, unit, range: undefined };

/** Nothing when it is the latest one, which moves on with the days. Parts of a year end with it. */
export function chosenRange({ unit, range }: ProfileView, { year }: Day): Range | undefined {
  return unit === 'year' || range?.[0].year === year ? range : undefined;
}

/** Asks for the records that are looked at. */
export function recordQuery(view: ProfileView, today: Day, categories: readonly number[]) {
  const [first, last] = chosenRange(view, today) ?? (rangesOf(view.unit, today).at(-1) as Range);
  return {
    sport_type_id: view.sport > 0 ? view.sport : undefined,
    category_ids: [...categories].sort((one, other) => one - other).join(','),
    start_date: dayText(first),
    end_date: dayText(last),
  };
}

export type RecordQuery = ReturnType<typeof recordQuery>;
