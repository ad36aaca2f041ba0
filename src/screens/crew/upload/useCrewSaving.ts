import { useState } from 'react';
import { getAccountsUsersUseridCrewsAsowner } from '@/api/accounts';
import {
  getCrewsCrewidInvitableUsers,
  postCrews,
  postCrewsCrewidMembersInvite,
  putCrewsCrewid,
} from '@/api/crews';
import { addTrackUserProps } from '@/foundation/tracking/identity';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { CrewBody, CrewData } from '@/records';
import { counted } from '@/stores/merge';
import { resultsOf } from '@/stores/paged';
import { publishCreated } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { picksOf } from '@/ui/form/media/mediaList';
import { useCreateOnce } from '@/ui/form/sending/useCreateOnce';
import { useSending } from '@/ui/form/sending/useSending';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { inviteAllOnce } from '../invite/inviteAllOnce';
import { invitationOf, type Selection } from '../invite/selection';
import { bodyOf, type CrewForm } from './crewForm';

/** For an edited crew, which another phone may have deleted. */
const deleted = { gone: 'errorNotfoundCrew' } as const;

/** Sends a crew's form: photos, the crew itself, and the invitations of a new crew. */
export function useCrewSaving(isEdit: boolean) {
  const store = useStore();
  const { AuthStore, CrewStore, DataStore } = store;
  const toast = useToast();
  const sending = useSending('requestCrew', () => (isEdit ? deleted : {}));
  const createOnce = useCreateOnce<CrewBody, CrewData>();
  const [createdCrew, setCreatedCrew] = useState<CrewData>();

  /** Identifies the crew by its cover, which was uploaded for it. */
  const find = async ({ image_ids }: CrewBody) => {
    const { data } = await getAccountsUsersUseridCrewsAsowner(AuthStore.userInfo?.id ?? -1);
    return resultsOf(data).find(({ images }) => images?.[0]?.id === image_ids[0]);
  };
  const onCreated = ({ id, title = '', activity }: CrewData) => {
    publishCreated(store, 'crew');
    AuthStore.changeUserInfo((user) => ({ create_crew_count: counted(user.create_crew_count, 1) }));
    addTrackUserProps('crew_count', 1);
    const name = DataStore.activityCategoryList.find((each) => each.id === activity?.id)?.name;
    const location = AuthStore.userInfo?.area?.address ?? '';
    trackEvent('upload_crew', { crew_id: id, title, activity: name ?? '', location });
  };

  const edit = (crewId: number, form: CrewForm) =>
    sending.send(async ({ uploadPhotos, sendRecord }) => {
      const body = bodyOf(form, await uploadPhotos(picksOf(form.photos), { until: 0.5 }));
      return sendRecord((...rest) => putCrewsCrewid(crewId, body, ...rest), {
        expects: 200,
        afterwards: [(crew) => CrewStore.updateCrewListItem(crew)],
      });
    });

  const create = (form: CrewForm, selection: Selection) =>
    sending.send(async ({ uploadPhotos, sendRecord }) => {
      const uploaded = await uploadPhotos(picksOf(form.photos), { until: 0.5 });
      const body = { ...bodyOf(form, uploaded), area_id: AuthStore.userInfo?.area?.id ?? -1 };
      const crew = await createOnce(body, {
        create: () => sendRecord((...rest) => postCrews(body, ...rest), { expects: 201 }),
        find,
        edit: ({ id }) =>
          sendRecord((...rest) => putCrewsCrewid(id, body, ...rest), { expects: 200 }),
        onCreated,
      });
      if (!crew) return undefined;
      setCreatedCrew(crew);
      const { suffix, body: people } = invitationOf(selection);
      try {
        await sendRecord(
          (cancelToken) =>
            inviteAllOnce(
              postCrewsCrewidMembersInvite(suffix, crew.id, people, { cancelToken }),
              selection,
              () => getCrewsCrewidInvitableUsers(crew.id),
            ),
          { name: 'postCrewsCrewidMembersInvite', expects: 200 },
        );
        const location = AuthStore.userInfo?.area?.dong ?? '';
        toast.show('crewUploadComplete', { data: { icon: 'check', location } });
      } catch (error) {
        // The crew exists, and its page offers to invite again.
        failureToast(toast, error);
      }
      return crew;
    });

  return {
    sending,
    edit,
    create,
    /** The created crew; its invitations may still be in flight. */
    createdCrew,
  };
}
