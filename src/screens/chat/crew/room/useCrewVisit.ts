import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { errorStatus } from '@/api/errors';
import { type RoomId, SCREEN_MESSAGE_DETAIL_CREW } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveOnEvent } from '@/navigation/useLeaveOnEvent';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useStore } from '@/stores/root';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { useRecordFailure } from '@/ui/page/useRecordFailure';
import { useToast } from '@/ui/toast/ToastMessage';
import { CrewVisit } from './CrewVisit';

/** Milliseconds: if the user was removed from the chat, the socket gives the reason within this. */
const REASON_TIME = 1_000;

const failures = { refused: 'errorAccessFail', gone: 'errorNotfoundCrewChat' } as const;

/**
 * The `CrewVisit` of this screen, connected to the store, the focus and the live socket. Read it in
 * an observer.
 */
export function useCrewVisit(roomId: RoomId) {
  const { AuthStore, CrewStore, MessageStore } = useStore();
  const navigation = useNavigation();
  const [params, setParams] = useScreenParams(SCREEN_MESSAGE_DETAIL_CREW);
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const showFailure = useRecordFailure(failures);
  const [hint, setHint] = useState<'shown' | 'touched'>();
  const isReported = useRef(false);
  const room = MessageStore.messageRoomList.find(({ id }) => sameId(id, roomId));
  const listed = room?.crewchat;

  const report = useEvent(({ id = -1, title = '' }: NonNullable<CrewVisit['chat']>) => {
    if (isReported.current) return;
    isReported.current = true;
    const { entryPoint: place = 'message_list' } = params;
    trackEvent('view_crewchat', { crewchat_id: id, crewchat_title: title, place });
  });

  const fail = useEvent((error: unknown, of: 'record' | 'entering') => {
    const isPressed = of === 'entering' && visit.isOutsider;
    if (!errorStatus(error) && !isPressed) return;
    showFailure(error, () => of === 'record' && MessageStore.removeMessageRoomList([roomId]));
  });

  const removed = useEvent(() => {
    // The record doesn't say whether the owner has removed the user, or they have left elsewhere.
    toast.show('errorAccessFail');
    leaveThis();
    MessageStore.removeMessageRoomList([roomId]);
  });

  /** The user has left the chat on another phone; otherwise it would be closed by now. */
  const leaveWithoutReason = useEvent(() => {
    if (visit.isOver || !navigation.isFocused()) return;
    toast.show('crewChatLeft');
    leaveThis();
  });

  const entered = useEvent((hasJoined: boolean) => {
    const { crew } = visit;
    if (hasJoined) {
      const { id: crew_id, title: crew_title = '' } = crew;
      if (!AuthStore.userInfo?.crew_policy_agreed)
        trackEvent('agree_crew', { crew_id, crew_title });
      CrewStore.onCrewJoined(crew, 'crewchat');
    }
    // Shown once for each crew on this phone, but not to the user who has just created the chat.
    const isKnown = params.isPrivateCreate || CrewStore.crewChatHistoryList.includes(crew.id);
    if (isKnown || visit.isOver || !navigation.isFocused()) return;
    CrewStore.addJoinedCrewChatHistory(crew.id);
    setHint('shown');
  });

  const [visit] = useState(
    () =>
      new CrewVisit(params, listed ?? params.crewChatData, {
        onRecord: report,
        onEntered: entered,
        onRemoved: removed,
        onFailure: fail,
      }),
  );
  useEffect(() => visit.end, [visit]);
  // The chat may be open below the crew's page.
  useLeaveOnEvent('crewLeft', visit.crew.id);
  useRecordEvent('roomLeft', (id) => {
    if (sameId(id, roomId)) setTimeout(leaveWithoutReason, REASON_TIME);
  });
  // Runs before the record is requested, because the list is older than that response.
  useEffect(() => visit.applyChange(listed), [visit, listed]);
  useFocusEffect(
    useCallback(() => {
      visit.reload();
    }, [visit]),
  );

  const isOpen = MessageStore.webSocketReadyState === 1;
  useEffect(() => {
    if (isOpen) visit.onReconnect();
  }, [visit, isOpen]);

  // Adds the ids to the route parameters, by which the live socket finds the screen to close.
  const { chat } = visit;
  const given = params.crewChatData;
  const hasIds =
    given?.id === chat?.id &&
    given?.crew_id === chat?.crew_id &&
    given?.crew?.id === chat?.crew?.id;
  useEffect(() => {
    if (!hasIds) setParams({ crewChatData: visit.chat });
  }, [hasIds, visit, setParams]);

  return {
    visit,
    room,
    hint,
    /** Any touch on the screen fades the hint out. */
    touchHint: () => setHint((last) => last && 'touched'),
    endHint: () => setHint(undefined),
  };
}
