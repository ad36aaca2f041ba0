/*
 * Sends one of four moderation requests about a member and reports the outcome. A table maps an
 * action name to its request, the name it runs under and its success toast; the hook looks up the
 * entry, fills in the ids of crew and chat, and runs it. Callers need only the boolean, because
 * both the success and the error toast are shown here.
 */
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
type ModerationAction = {
  name: string;
  send: (place: Place, userId: number) => Send<unknown>;
  toast: ToastKey;
};

/** What a crew's owner can do with a member, in the crew or in one of its chats. */
const moderationActions = {
  ban: {
    name: 'postCrewsCrewidCrewchatsCrewchatidMembersBan',
    // Both steps are curried: the first call fixes the ids, and the request runner supplies
    // `config` when it starts the call.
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
    // Here the ids travel as `data` inside the config, next to the runner's own settings, instead
    // of as a separate body argument.
    send:
      ({ crewId }, id) =>
      (config) =>
        deleteCrewsCrewidMembersBlock(crewId, { ...config, data: { user_ids: [id] } }),
    toast: 'unblockedUser',
  },
} satisfies Record<string, ModerationAction>;

/**
 * `satisfies` checks the entries but keeps their keys, so this is a union of the exact names and
 * grows with the table.
 */
export type ModerationName = keyof typeof moderationActions;

/** Returns a function that moderates the member and resolves with whether that succeeded. */
export function useModeration(
  { id, nickname }: Pick<UserProfile, 'id' | 'nickname'>,
  room?: Partial<CrewChatRoom>,
): (name: ModerationName) => Promise<boolean> {
  const requests = useRequest('moderation', 'write');
  const toast = useToastBelow();
  // An id that the room lacks becomes -1, so that `place` holds numbers in every case.
  const place = { crewId: room?.crew?.id ?? -1, chatId: room?.id ?? -1 };
  return async (name) => {
    const action: ModerationAction = moderationActions[name];
    try {
      const answer = await requests.run(action.send(place, id), { name: action.name, key: id });
      // A missing answer or another status, even a 204, resolves to false without a toast; only
      // thrown errors show one.
      if (answer?.status !== 200) return false;
      toast.show(action.toast, { data: { icon: 'check', nickname } });
      return true;
    } catch (error) {
      failureToast(toast, error);
      return false;
    }
  };
}
