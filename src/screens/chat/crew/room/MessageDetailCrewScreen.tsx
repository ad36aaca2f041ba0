/*
 * Assembles a crew's chat: the header, the messages and, above them when needed, the join panel,
 * the other chats, the drawer and the pin hint. The parts share one `visit` from `useCrewVisit`:
 * the messages report their first answer to it, the join panel enters through it, and the drawer
 * applies its changes to it. Being an observer, the screen follows each change of the visit's
 * state that it reads.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChatRoom } from '@/components/chat/ChatRoom';
import { colors } from '@/foundation/colors';
import {
  SCREEN_MESSAGE_DETAIL_CREW,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE,
} from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { openOrReturn } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { inertWhen } from '@/ui/basic/inertWhen';
import { useToast } from '@/ui/toast/ToastMessage';
import { CrewChatMore } from '../drawer/CrewChatMore';
import { BUTTON_GAP, CrewChatHeader } from './CrewChatHeader';
import { CrewChatJoin } from './CrewChatJoin';
import { PinHint } from './CrewChatTooltip';
import { useCrewVisit } from './useCrewVisit';
import { useOtherChats } from './useOtherChats';

/** A crew's chat. */
export const MessageDetailCrewScreen = observer(function MessageDetailCrewScreen() {
  const [params] = useScreenParams(SCREEN_MESSAGE_DETAIL_CREW);
  // Callers pass the id as a number or as a string.
  const roomId = String(params.roomId);
  const { visit, room, hint, touchHint, endHint } = useCrewVisit(roomId);
  const { chat, crew } = visit;
  useInviteAfterCreate(chat);
  const otherChats = useOtherChats(visit);
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const [isDrawerOpen, setIsDrawerOpen] = useState(false);
  // The header measures the real gap and the hint moves with it: its end offset is 78 + 2 * gap,
  // so 102 for a gap of 12 and 94 for 8.
  const [gap, setGap] = useState(BUTTON_GAP);
  const join = () => {
    // Takes away the message of an earlier failed attempt before the next one starts.
    toast.hideAll();
    // Not awaited, because `enter` catches its errors and passes them to the visit's failure
    // listener.
    visit.enter();
  };
  const openDrawer = () => {
    // The header's last button calls this for everyone, but the drawer is only for members of the
    // chat.
    if (chat?.is_crewchat_member) setIsDrawerOpen(true);
  };
  // The messages stay mounted under the join panel, merely inert, so their first answer still
  // reaches the visit, which needs it for entering automatically.
  return (
    <View style={styles.screen} onTouchStart={touchHint} onPointerDown={touchHint}>
      <CustomStatusBar barStyle="dark-content" />
      <CrewChatHeader
        visit={visit}
        openOthers={otherChats.open}
        openDrawer={openDrawer}
        onGapChange={setGap}
      />
      <View style={styles.content}>
        <View {...inertWhen(visit.isOutsider)} style={styles.content}>
          <ChatRoom
            roomId={roomId}
            roomType="crew"
            roomData={room}
            crewTitle={crew.title}
            crewId={crew.id}
            crewChatData={chat}
            isOwner={chat?.is_owner}
            isOwnerOnly={chat?.is_owner_only}
            isInRoom={visit.isInside}
            isNewcomer={visit.isNewcomer}
            onFirstAnswer={visit.onMessagesLoaded}
          />
        </View>
        {visit.isOutsider && <CrewChatJoin isBusy={visit.isEntering} onPress={join} />}
      </View>
      {otherChats.sheet}
      {isDrawerOpen && (
        <CrewChatMore
          chat={chat ?? {}}
          onChange={(changes) => visit.applyChange(changes)}
          onLeft={() => {
            toast.show('crewChatLeft');
            leaveThis();
          }}
          onRequestClose={() => setIsDrawerOpen(false)}
        />
      )}
      {hint && <PinHint gap={gap} isTouched={hint === 'touched'} onClosed={endHint} />}
    </View>
  );
});

/** After creating a private chat, opens the screen that invites members. */
function useInviteAfterCreate(
  crewChatData: ReturnType<typeof useCrewVisit>['visit']['chat'],
): void {
  const [{ isPrivateCreate }] = useScreenParams(SCREEN_MESSAGE_DETAIL_CREW);
  const invite = useEvent(() => {
    if (isPrivateCreate) {
      openOrReturn(SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE, { isPrivateCreate, crewChatData });
    }
  });
  // The empty list limits this to the first mount, so coming back from the invitation screen
  // doesn't open it again.
  useEffect(() => {
    invite();
  }, []);
}

/**
 * `content` is used for the area below the header and for the messages in it. The join panel fills
 * the outer one, so the header with its back button stays usable.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  content: { flex: 1 },
});
