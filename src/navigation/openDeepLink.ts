import { action, observable } from 'mobx';
import { getCrewsCrewidCrewchatsCrewchatid } from '@/api/crews';
import { errorStatus, handleErrorRequest } from '@/api/errors';
import { SCREEN_MESSAGE_DETAIL_CREW, SCREEN_MESSAGE_DETAIL_PRODUCT } from '@/foundation/routes';
import { logError } from '@/platform/log';
import { parseDeepLink } from './deepLink';
import { type DeepLinkRoute, followLink } from './deepLinkRoute';
import { type CrewChatTarget, deepLinkTarget } from './deepLinkTable';
import { type NavigationHandle, navigationRef } from './handle';
import { afterPayment } from './interruptions';

/** The toast that explains why a link to a crew's chat could not be opened. */
export type DeepLinkFailure = 'errorNotfoundCrewChat' | 'errorAccessFailCrew' | 'errorFailed';

/** The link that is waiting for the service to find its chat. */
const waiting = observable.box<string>(undefined);
const wait = action((address?: string) => waiting.set(address));

/** Whether a link is still loading. Observable. */
export const isLinkLoading = (): boolean => waiting.get() !== undefined;

/** A link that is still loading then opens nothing. */
export const cancelDeepLink = (): void => wait();

/**
 * Opens the page that a link leads to; does nothing for other links. A chat that has to be found
 * first also opens above a screen that the user has opened meanwhile, but not after a later link.
 * Never rejects: resolves with the toast to show, if there is one.
 */
export async function openDeepLink(
  address: string,
  handle: NavigationHandle = navigationRef,
): Promise<DeepLinkFailure | undefined> {
  try {
    cancelDeepLink();
    const link = parseDeepLink(address);
    const target = link && deepLinkTarget(link);
    if (!target || !('crewChatId' in target)) {
      if (target) followLink(target, handle);
      return undefined;
    }
    wait(address);
    const room = await findRoom(target);
    // The user may have begun a payment meanwhile.
    await afterPayment();
    if (waiting.get() !== address) return undefined;
    cancelDeepLink();
    if (typeof room === 'string') return room;
    followLink(room, handle);
  } catch (error) {
    logError('handleDeepLink Error', error);
  }
  return undefined;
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
