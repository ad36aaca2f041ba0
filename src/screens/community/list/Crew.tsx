import { observer } from 'mobx-react-lite';
import { getCrews } from '@/api/crews';
import { CrewListItem } from '@/components/crew/CrewListItem';
import { roomForCreateButton } from '@/components/upload/CreateButton';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import type { CrewData } from '@/records';
import { sameId } from '@/stores/merge';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { PagedListView } from '@/ui/list/PagedListView';
import { useNewRecords } from '@/ui/list/useNewRecords';
import { useNewsWhenSeen } from '@/ui/list/useNewsWhenSeen';
import { useQueryInSight } from '@/ui/list/useQueryInSight';
import { type SceneProps, useReloadWhenRaised } from './communityScene';

/** Something has become of a crew that a filter doesn't ask for. */
const contradicts = (is: unknown, asked: unknown = '') =>
  is !== undefined && asked !== '' && String(is) !== String(asked);

/** The crews of the community. */
export const Crew = observer(function Crew({ type, query, isRaised, ...props }: SceneProps) {
  const { CrewStore } = useStore();
  const crews = usePagedList<CrewData>(
    type === 'tab'
      ? {
          items: () => CrewStore.crewList,
          load: CrewStore.getCrewsAsync,
        }
      : { name: 'getCrewsFiltering', read: getCrews, holds: 'crew' },
    useQueryInSight(query),
  );
  useReloadWhenRaised(crews, isRaised);
  useNewRecords('crew', crews, props.listTop.scrollToTop);
  const isOut = useEvent(
    ({ id, is_crew_member, activity }: Partial<CrewData>) =>
      crews.items.some((crew) => sameId(crew.id, id)) &&
      (contradicts(is_crew_member, query?.is_member) ||
        contradicts(activity?.id, query?.activity_id)),
  );
  useNewsWhenSeen((note) => ({ crew: (crew) => isOut(crew) && note() }), crews.renew);
  return (
    <PagedListView
      {...props}
      id="crews"
      estimatedItemSize={266}
      list={crews}
      emptyText={strings.location_crew_list_empty}
      drawing="crew"
      padding={type === 'tab' ? roomForCreateButton : undefined}
      renderItem={({ item, index }) => (
        <CrewListItem data={item} index={index} entryPoint="crew_list" />
      )}
    />
  );
});
