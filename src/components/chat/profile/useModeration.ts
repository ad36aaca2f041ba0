import {
  deleteCrewsCrewidMembersBlock,
  postCrewsCrewidCrewchatsCrewchatidMembersBan,
  postCrewsCrewidMembersBan,
  postCrewsCrewidMembersBlock,
} from '@/api/crews';
import type { CrewChatRoom, UserProfile } from '@/records';
import type { Send } from '@/stores/requests';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { type ToastKey, useToastBelow } from '@/ui/toast/ToastMessage';

type Place = { crewId: number; chatId: number };
type Measure = {
  name: string;
  send: (place: Place, userId: number) => Send<unknown>;
  toast: ToastKey;
};

/** What the owner of a crew can do about a member, there or in one of its rooms. */
const measures = {
  ban: {
    name: 'postCrewsCrewidCrewchatsCrewchatidMembersBan',
    send:
      ({ crewId, chatId }, id) =>
      (config) =>
        postCrewsCrewidCrewchatsCrewchatidMembersBan(crewId, chatId, { user_ids: [id] }, config),
    toast: 'kickUser',
  },
  banFromCrew: {
    name: 'postCrewsCrewidMembersBan',
    send:
      ({ crewId }, id) =>
      (config) =>
        postCrewsCrewidMembersBan(crewId, { user_ids: [id] }, config),
    toast: 'kickUser',
  },
  block: {
    name: 'postCrewsCrewidMembersBlock',
    send:
      ({ crewId }, id) =>
      (config) =>
        postCrewsCrewidMembersBlock(crewId, { user_ids: [id] }, config),
    toast: 'crewBlockUser',
  },
  unblock: {
    name: 'deleteCrewsCrewidMembersBlock',
    send:
      ({ crewId }, id) =>
      (config) =>
        deleteCrewsCrewidMembersBlock(crewId, { ...config, data: { user_ids: [id] } }),
    toast: 'unblockedUser',
  },
} satisfies Record<string, Measure>;

export type MeasureName = keyof typeof measures;

/** Takes one measure at a time, and tells whether it was carried out. */
export function useModeration(
  { id, nickname }: Pick<UserProfile, 'id' | 'nickname'>,
  room?: Partial<CrewChatRoom>,
): (name: MeasureName) => Promise<boolean> {
  const requests = useRequest('moderation', 'write');
  const toast = useToastBelow();
  const place = { crewId: room?.crew?.id ?? -1, chatId: room?.id ?? -1 };
  return async (name) => {
    const measure: Measure = measures[name];
    try {
      const answer = await requests.run(measure.send(place, id), { name: measure.name, key: id });
      if (answer?.status !== 200) return false;
      toast.show(measure.toast, { data: { icon: 'check', nickname } });
      return true;
    } catch (error) {
      failureToast(toast, error);
      return false;
    }
  };
}
