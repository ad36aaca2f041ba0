import { findFocusedRoute } from '@react-navigation/native';
import { getCrewsCrewidCrewchatsCrewchatid } from '@/api/crews';
import { errorStatus, handleErrorRequest } from '@/api/errors';
import { SCREEN_MESSAGE_DETAIL_CREW, SCREEN_MESSAGE_DETAIL_PRODUCT } from '@/foundation/routes';
import { logError } from '@/platform/log';
import { parseDeepLink } from './deepLink';
import { type DeepLinkRoute, followLink } from './deepLinkRoute';
import { type CrewChatTarget, deepLinkTarget } from './deepLinkTable';
import { type NavigationHandle, navigationRef, stateOf } from './handle';

/** The toast that explains why a link to a crew's chat could not be opened. */
export type DeepLinkFailure = 'errorNotfoundCrewChat' | 'errorAccessFailCrew' | 'errorFailed';

/**
 * Opens the page that a link leads to; does nothing for other links. Never rejects: resolves with
 * the toast to show, if there is one.
 */
export async function openDeepLink(
  address: string,
  handle: NavigationHandle = navigationRef,
): Promise<DeepLinkFailure | undefined> {
  try {
    const link = parseDeepLink(address);
    const target = link && deepLinkTarget(link);
    if (!target || !('crewChatId' in target)) {
      if (target) followLink(target, handle);
      return undefined;
    }
    const shown = shownKey(handle);
    const room = await findRoom(target);
    if (typeof room === 'string') return room;
    // Don't take the user away from a screen that they have opened meanwhile.
    if (shownKey(handle) === shown) followLink(room, handle);
  } catch (error) {
    logError('handleDeepLink Error', error);
  }
  return undefined;
}

/** Identifies the shown screen, even among several copies of the same one. */
function shownKey(handle: NavigationHandle): string | undefined {
  const state = stateOf(handle);
  return state && findFocusedRoute(state)?.key;
}

async function findRoom({
  roomType,
  crewId,
  crewChatId,
}: CrewChatTarget): Promise<DeepLinkRoute | DeepLinkFailure> {
  try {
    const { status, data } = await getCrewsCrewidCrewchatsCrewchatid(crewId, crewChatId);
    if (status !== 200) return 'errorFailed';
    const room = {
      roomId: data.room_id ?? '',
      roomType,
      crewId: data.crew?.id ?? crewId,
      crewChatId: data.id ?? crewChatId,
      crewChatData: data,
    };
    return roomType === 'store'
      ? { screen: SCREEN_MESSAGE_DETAIL_PRODUCT, navigateParams: room }
      : {
          screen: SCREEN_MESSAGE_DETAIL_CREW,
          navigateParams: {
            ...room,
            entryPoint: roomType === 'crew' ? 'crew_crewchatlist' : undefined,
          },
        };
  } catch (error) {
    handleErrorRequest(error, 'handleDeepLink getCrewsCrewidCrewchatsCrewchatid Error');
    const status = errorStatus(error);
    if (status === 404) return 'errorNotfoundCrewChat';
    return status === 403 ? 'errorAccessFailCrew' : 'errorFailed';
  }
}
