/*
 * Returns a function that sends a new chat room to the server, adds it to the crew in the store,
 * tracks it and opens it. `createOnce` receives the steps as callbacks: `create` posts the room,
 * `find` looks for it on the server, `edit` updates it and `onCreated` does the bookkeeping. They
 * all close over the same `body` and the same list of earlier rooms.
 */
import { useNavigation } from '@react-navigation/native';
import {
  getCrewsCrewid,
  postCrewsCrewidCrewchats,
  putCrewsCrewidCrewchatsCrewchatid,
} from '@/api/crews';
import { SCREEN_MESSAGE_DETAIL_CREW } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { addTrackUserProps } from '@/foundation/tracking/identity';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn } from '@/navigation/moves';
import type { CrewChatBody, CrewChatRoom } from '@/records';
import { sameId } from '@/stores/merge';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { useCreateOnce } from '@/ui/form/sending/useCreateOnce';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import type { CrewPage } from '../useCrewPage';

/** Creates a chat room of the crew and opens it. Resolves with whether it was created. */
export function useCrewChatCreation({ crewId, crew }: CrewPage) {
  const { CrewStore } = useStore();
  const toast = useToast();
  const navigation = useNavigation();
  const requests = useRequest('postCrewsCrewidCrewchats', 'write');
  const createOnce = useCreateOnce<CrewChatBody, CrewChatRoom>();

  return async (body: CrewChatBody): Promise<boolean> => {
    // The rooms known before this call. `find` and `edit` use it to tell a new room from an old
    // one with the same title.
    const earlier = crew?.crewchats ?? [];
    // Gives undefined for any answer but 201, so only a confirmed room is passed on.
    const create = async () => {
      const answer = await requests.run(
        (config) => postCrewsCrewidCrewchats(crewId, body, config),
        { expects: 201 },
      );
      return answer?.status === 201 ? answer.data : undefined;
    };
    // Asks for the crew afresh, as the new room can't be in the local list. If room 5 was known
    // and the server now has 5 and 9 with this title, it finds 9.
    const find = async ({ title }: CrewChatBody) =>
      (await getCrewsCrewid(crewId)).data.crewchats?.find(
        (room) => room.title === title && !earlier.some(({ id }) => sameId(id, room.id)),
      );
    const edit = async (room: CrewChatRoom, sent: CrewChatBody) => {
      // With another title, or once the list shows the first chat, this is a second one.
      const isRetry = sent.title === body.title && !earlier.some(({ id }) => sameId(id, room.id));
      if (!isRetry) return undefined;
      const { is_private, is_owner_only } = body;
      const answer = await requests.run(({ cancelToken }) =>
        putCrewsCrewidCrewchatsCrewchatid(crewId, room.id, body, cancelToken),
      );
      // The given room with the two new switches merged in, since the answer's own data isn't
      // used.
      return answer?.status === 200 ? { ...room, is_private, is_owner_only } : undefined;
    };
    const onCreated = (room: CrewChatRoom) => {
      CrewStore.updateCrewListItem({ id: crewId, crewchats: [...earlier, room] });
      report(crewId, room.id, body);
    };
    try {
      // Leaving the page doesn't undo the creation, so the result is still true if there is a
      // room.
      const room = await createOnce(body, { create, find, edit, onCreated });
      // Don't open the room if the user has left the page meanwhile.
      if (!room || !navigation.isFocused()) return Boolean(room);
      // The chat screen takes `room_id`, whereas the requests and the tracking use the room's
      // `id`.
      openOrReturn(SCREEN_MESSAGE_DETAIL_CREW, {
        roomId: room.room_id,
        entryPoint: 'crew_crewchatlist',
        isPrivateCreate: room.is_private,
        crewId,
        crewData: crew,
        crewChatData: room,
      });
      return true;
    } catch (error) {
      failureToast(toast, error);
      return false;
    }
  };
}

/**
 * Runs from `onCreated`, so a room counts even if it is never opened.
 */
function report(crew_id: number, room_id: number, body: CrewChatBody): void {
  const { title, is_private, welcome_message } = body;
  addTrackUserProps('crewchat_count', 1);
  const type = is_private ? 'private' : 'public';
  trackEvent('upload_crewchat', { crew_id, room_id, type, crewchat_title: title });
  oneSignalSendTag('upload_crewchat', room_id);
  // The form sends the default text for a blank message, so this event stands for a message the
  // user wrote.
  if (welcome_message !== strings.input_welcome_message_placeholder) {
    trackEvent('welcome_message', { crew_id, room_id });
  }
}
