/*
 * Three screens that fill in the shared InvitePage, each giving it a way to read a list of people
 * and a way to act on it. One hands a selection back to the crew form, one posts an invitation for
 * each tapped row, and the chat screen does either, depending on isPrivateCreate. The page keeps
 * the list and the selection, so the code here only maps route parameters to requests and decides
 * when the screen may finish.
 */
import { getAccountsUsersUseridRelatedUsers } from '@/api/accounts';
import {
  getCrewsCrewidCrewchatsCrewchatidInvitableUsers,
  getCrewsCrewidInvitableUsers,
  postCrewsCrewidCrewchatsCrewchatidMembersInvite,
  postCrewsCrewidMembersInvite,
} from '@/api/crews';
import {
  SCREEN_CREW_SETTING_MEMBER_INVITE,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE,
  SCREEN_MODAL_CREW_UPLOAD,
} from '@/foundation/routes';
import { returnResult } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { BackButton } from '@/ui/basic/BackButton';
import { useLeaveOnRefusal } from '@/ui/list/useLeaveOnRefusal';
import { useListFailure } from '@/ui/list/useListFailure';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { InvitePage } from './InvitePage';
import { inviteAllOnce } from './inviteAllOnce';
import {
  countOf,
  fromParams,
  invitationOf,
  isSameSelection,
  nobody,
  type Selection,
  toParams,
} from './selection';

/** Selects the people to invite into a crew that is being created. */
export function ModalCrewUploadMemberInviteScreen() {
  const [params] = useScreenParams(SCREEN_MODAL_CREW_UPLOAD);
  const userId = useStore().AuthStore.userInfo?.id ?? -1;
  // This value is both the starting selection and the one that later selections are compared with.
  const opened = fromParams(params);
  return (
    <InvitePage
      back={<BackButton icon="close" />}
      name="getFollowingList"
      read={(config) => getAccountsUsersUseridRelatedUsers(userId, config)}
      onFailure={useListFailure()}
      choosing={{
        opened,
        total: params.totalMemberCount,
        // Done stays off until the selection differs from the one the screen was opened with, so
        // reopening it and changing nothing offers nothing to hand back.
        isReady: (selection) => !isSameSelection(selection, opened),
        onDone: (selection, total) =>
          returnResult(SCREEN_MODAL_CREW_UPLOAD, toParams(selection, total)),
      }}
    />
  );
}

/** Invites people into a crew. */
export function CrewSettingMemberInviteScreen() {
  const [{ crewData }] = useScreenParams(SCREEN_CREW_SETTING_MEMBER_INVITE);
  // Without crew data the id falls back to -1, so both requests below still get a number.
  const crewId = crewData?.id ?? -1;
  return (
    <InvitePage
      name="getFollowingList"
      read={(config) => getCrewsCrewidInvitableUsers(crewId, config)}
      onFailure={useListFailure()}
      invite={(body) => (config) => postCrewsCrewidMembersInvite('', crewId, body, config)}
    />
  );
}

/** Invites people into a crew's chat, several at once if it was just created. */
export function MessageDetailCrewChatInviteScreen() {
  const [{ crewChatData, isPrivateCreate }] = useScreenParams(
    SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE,
  );
  const [crewId, chatId] = [crewChatData?.crew?.id ?? -1, crewChatData?.id ?? -1];
  const toast = useToast();
  const leaveThis = useLeaveThis();
  // Used only when several people are invited at once; in the one-by-one way each row's button
  // runs its own request.
  const requests = useRequest('postCrewsCrewidCrewchatsCrewchatidMembersInvite', 'write');
  const inviteAll = async (selection: Selection) => {
    // The selection decides both the suffix and the body of the request. The one-by-one calls pass
    // an empty suffix instead.
    const { suffix, body } = invitationOf(selection);
    toast.hideAll();
    try {
      // The post starts inside the callback, so it gets this request's config, and inviteAllOnce
      // receives the running promise. Its last argument reads the invitable users again, to find
      // out after a lost response whether a selected person is already invited.
      const answer = await requests.run((config) =>
        inviteAllOnce(
          postCrewsCrewidCrewchatsCrewchatidMembersInvite(suffix, crewId, chatId, body, config),
          selection,
          () => getCrewsCrewidCrewchatsCrewchatidInvitableUsers(crewId, chatId),
        ),
      );
      // The screen closes on status 200 only. After a failure, or without an answer, it stays open
      // with the selection intact.
      if (answer?.status === 200) leaveThis();
    } catch (error) {
      failureToast(toast, error);
    }
  };
  return (
    <InvitePage
      name="getCrewsCrewidCrewchatsCrewchatidInvitableUsers"
      read={(config) => getCrewsCrewidCrewchatsCrewchatidInvitableUsers(crewId, chatId, config)}
      onFailure={useLeaveOnRefusal()}
      {...(isPrivateCreate
        ? {
            choosing: {
              opened: nobody,
              isReady: (selection, total) => countOf(selection, total) > 0,
              onDone: inviteAll,
            },
          }
        : {
            // Called in two steps: the row's button supplies the body with one user id, and the
            // request that runs it supplies the config.
            invite: (body) => (config) =>
              postCrewsCrewidCrewchatsCrewchatidMembersInvite('', crewId, chatId, body, config),
          })}
    />
  );
}
