import { observer } from 'mobx-react-lite';
import { SCREEN_MY_PROFILE_CREW, SCREEN_PROFILE_CREW } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveOnEvent } from '@/navigation/useLeaveOnEvent';
import { profileSources } from '@/stores/profileSources';
import { useStore } from '@/stores/root';
import { PagedListView } from '@/ui/list/PagedListView';
import { TitledPage } from '@/ui/page/TitledPage';
import { CrewProfileListItem } from './CrewProfileListItem';
import { useMemberList } from './useMemberList';

export function ProfileCrewScreen() {
  const [{ profileId, listType }] = useScreenParams(SCREEN_PROFILE_CREW);
  useLeaveOnEvent('blocked', profileId);
  return <ProfileCrew key={listType} userId={profileId} listType={listType} />;
}

export function MyProfileCrewScreen() {
  const [{ listType }] = useScreenParams(SCREEN_MY_PROFILE_CREW);
  return <ProfileCrew key={listType} listType={listType} />;
}

const kinds = {
  create: { title: strings.created_crew, empty: strings.created_crew_list_empty },
  join: { title: strings.joined_crew, empty: strings.joined_crew_list_empty },
};

type ProfileCrewProps = {
  /** Set for another member's profile. */
  userId?: number;
  listType: keyof typeof kinds;
};

/** The crews that a member has founded or joined. */
const ProfileCrew = observer(function ProfileCrew({ userId, listType }: ProfileCrewProps) {
  const crews = useMemberList(profileSources.crews(useStore(), listType, userId));
  const { title, empty } = kinds[listType];
  return (
    <TitledPage title={title} count={crews.total}>
      <PagedListView
        id="profile-crews"
        list={crews}
        emptyText={empty}
        drawing="crew"
        estimatedItemSize={104}
        renderItem={({ item }) => <CrewProfileListItem data={item} entryPoint="profile" />}
      />
    </TitledPage>
  );
});
