/*
 * Shows crews page by page, in the community tab or on a pushed screen. The query decides what is
 * loaded, and the list is loaded again when it is raised over the map, when a crew was created, or
 * when a changed crew no longer fits the filter.
 */
import { observer } from 'mobx-react-lite';
import { getCrews } from '@/api/crews';
import { CrewListItem } from '@/components/crew/CrewListItem';
import { createButtonPadding } from '@/components/upload/CreateButton';
import { strings } from '@/foundation/strings';
import type { CrewData } from '@/records';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { PagedListView } from '@/ui/list/PagedListView';
import { useQueryWhenFocused } from '@/ui/list/useQueryWhenFocused';
import { useReloadAfterCreate } from '@/ui/list/useReloadAfterCreate';
import { isOutsideFilter, useReloadOutdatedRows } from '@/ui/list/useReloadOutdatedRows';
import { type SceneProps, useReloadWhenRaised } from './communityScene';

/** The list of crews. */
export const Crew = observer(function Crew({ type, query, isRaised, ...props }: SceneProps) {
  const { CrewStore } = useStore();
  // The tab reads its rows from CrewStore, while a pushed screen requests its own. A filtered
  // screen on top therefore doesn't replace the rows of the tab below it.
  const crews = usePagedList<CrewData>(
    type === 'tab'
      ? {
          items: () => CrewStore.crewList,
          load: CrewStore.getCrewsAsync,
        }
      : { name: 'getCrewsFiltering', read: getCrews, holds: 'crew' },
    useQueryWhenFocused(query),
  );
  useReloadWhenRaised(crews, isRaised);
  useReloadAfterCreate('crew', crews, props.listTop.scrollToTop);
  // A crew is outside the list as soon as one of the two filters, membership or activity, excludes
  // it. The activity may be absent, hence the optional access.
  useReloadOutdatedRows(
    'crew',
    crews,
    ({ is_crew_member, activity }) =>
      isOutsideFilter(is_crew_member, query?.is_member) ||
      isOutsideFilter(activity?.id, query?.activity_id),
  );
  return (
    <PagedListView
      {...props}
      id="crews"
      estimatedItemSize={266}
      list={crews}
      emptyText={strings.location_crew_list_empty}
      drawing="crew"
      padding={type === 'tab' ? createButtonPadding : undefined}
      renderItem={({ item, index }) => (
        <CrewListItem data={item} index={index} entryPoint="crew_list" />
      )}
    />
  );
});
