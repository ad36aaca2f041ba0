import type { RouteParams, SCREEN_PROFILE } from '@/foundation/routes';
import { type Day, dayText, type Range, rangesOf, type Unit } from '../activity/calendar';

export type ProfileTab = 'my' | 'store' | 'community' | 'activity';

const tabs: readonly ProfileTab[] = ['my', 'store', 'community', 'activity'];

/**
 * The first tab is for the user's own profile only. Links and other screens select tabs by index.
 */
export const tabsOf = (isMine: boolean) => (isMine ? tabs : tabs.slice(1));

/** The filter that includes all sports. */
export const ALL_SPORTS = -1;

/** The selected tab and filters of a profile. */
export type ProfileView = {
  tab: ProfileTab;
  /** Filter of the activity records. */
  sport: number;
  unit: Unit;
  /** The latest period if undefined. */
  range?: Range;
};

type Arrival = Pick<
  NonNullable<RouteParams[typeof SCREEN_PROFILE]>,
  'tabIndex' | 'deepLinkType' | 'feedActivityId'
>;

/** Applies route parameters; what they leave out stays as it is. */
export function applyRouteParams(view: ProfileView, to: Arrival, isMine: boolean): ProfileView {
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

export const initialView = (to: Arrival, isMine: boolean): ProfileView =>
  applyRouteParams(
    { tab: tabsOf(isMine)[0] as ProfileTab, sport: ALL_SPORTS, unit: 'year' },
    to,
    isMine,
  );

/** Selects days, weeks, months or years, starting with the latest period. */
export const withUnit = (view: ProfileView, unit: Unit): ProfileView =>
  unit === view.unit ? view : { ...view, unit, range: undefined };

/**
 * Undefined for the latest period, which changes with the date. A chosen day, week or month only
 * holds until the end of its year.
 */
export function chosenRange({ unit, range }: ProfileView, { year }: Day): Range | undefined {
  return unit === 'year' || range?.[0].year === year ? range : undefined;
}

/** The request parameters for the selected records. */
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
