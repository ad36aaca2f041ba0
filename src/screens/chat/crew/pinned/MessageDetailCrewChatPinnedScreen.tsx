/*
 * Lists a chat's pinned messages as cards and keeps the list in step with the chat. Two hooks
 * watch for new pins and deletions, while an unpinning from the menu removes its row directly. A
 * long press on a card may choose a message, which opens the menu, and a tapped link opens in a
 * web view above the page. Both overlays are driven by local state and close when that state is
 * reset.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getRoomsRoomidPinnedMessages } from '@/api/chats';
import { colors } from '@/foundation/colors';
import { type RoomId, SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useScreenParams } from '@/navigation/screenParams';
import type { ChatMessage } from '@/records';
import { removeById } from '@/stores/merge';
import { useStore } from '@/stores/root';
import { type PagedList, usePagedList } from '@/stores/usePagedList';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { typeScale } from '@/ui/basic/typeScale';
import { PagedListView } from '@/ui/list/PagedListView';
import { useLeaveOnRefusal } from '@/ui/list/useLeaveOnRefusal';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { MessageChatCardListItem } from '../MessageChatCardListItem';
import { useDeletions } from '../useDeletions';
import { PinnedMessageMenu } from './PinnedMessageMenu';

/** The pinned messages of a crew's chat. */
export const MessageDetailCrewChatPinnedScreen = observer(
  function MessageDetailCrewChatPinnedScreen() {
    const { AuthStore } = useStore();
    const [{ crewChatData }] = useScreenParams(SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED);
    // `useState` keeps the chat from the first render, so later changes of the screen's params
    // don't alter the ids, the ownership or the privacy used here.
    const [{ id = -1, crew, room_id: roomId = '', is_owner, is_private }] = useState(
      crewChatData ?? {},
    );
    const messages = usePagedList<ChatMessage>({
      name: 'getRoomsRoomidPinnedMessages',
      read: (config) => getRoomsRoomidPinnedMessages(roomId, config),
      onFailure: useLeaveOnRefusal(),
    });
    useNewPins(roomId, messages);
    useDeletions(messages);
    // The message whose menu is open; its id also tells which row to remove after unpinning.
    const [chosen, setChosen] = useState<ChatMessage>();
    // An empty text means that no web view is open.
    const [link, setLink] = useState('');
    const openMenu = (message: ChatMessage) => {
      // For a member who isn't the owner, a long press on their own photo does nothing, while one
      // on their own text or on another member's photo opens the menu.
      const isMine = sameId(message.user?.id, AuthStore.userInfo?.id);
      // There are no actions for one's own photos and videos here, except for the owner.
      if (is_owner || !isMine || message.type === 'chat_message') setChosen(message);
    };
    const crewId = crew?.id ?? -1;
    useEffect(() => {
      trackEvent('view_pinned_message', { crew_id: crewId, room_id: id });
    }, [crewId, id]);
    // The notice is left out only if the chat is known to be private; with `is_private` missing,
    // it is shown.
    return (
      <ScrolledPage title={strings.pinned_message}>
        <PagedListView
          keepsScrollPosition
          list={messages}
          emptyText={strings.pinned_message_empty}
          drawing="mug"
          estimatedItemSize={200}
          header={is_private ? undefined : <Notice />}
          renderItem={({ item }) => (
            <MessageChatCardListItem
              screen="pin"
              roomId={roomId}
              data={item}
              longPressChat={openMenu}
              pressHyperlink={setLink}
            />
          )}
        />
        {chosen && (
          <PinnedMessageMenu
            message={chosen}
            roomId={roomId}
            isOwner={is_owner === true}
            onUnpinned={() => messages.change((rows) => removeById(rows, chosen.id))}
            onDismiss={() => setChosen(undefined)}
          />
        )}
        {link !== '' && <ModalWebView uri={link} onRequestClose={() => setLink('')} />}
      </ScrolledPage>
    );
  },
);

/** Each pinning adds a notice to the chat, which tells that the list has changed. */
function useNewPins(roomId: RoomId, list: PagedList<ChatMessage>): void {
  const { MessageStore } = useStore();
  // `find` returns the first match, so this relies on the newest messages coming first in the
  // store. It is undefined while the chat has no messages loaded or none of them is such a notice.
  const latest = MessageStore.messageDetailChatList[roomId]?.find(
    ({ type }) => type === 'chat_system_message_pin_message',
  )?.id;
  // Starts with the notice that is already there on opening, so the first run of the effect
  // doesn't reload a list that is just being read.
  const last = useRef(latest);
  useEffect(() => {
    // The effect also runs when `list` changes, and this check keeps that from causing a reload.
    // If the last notice was 40 and 57 arrives, 57 is remembered and the rows are reloaded once;
    // further runs with 57 stop here.
    if (latest === last.current) return;
    last.current = latest;
    list.reloadShownRows();
  }, [latest, list]);
}

/** Explains that pinned messages of an open chat are visible to people outside of it. */
const Notice = () => (
  <View style={styles.notice}>
    <Icon name="info" size={20} color={colors.$sunrise_orange_60} />
    <CustomText style={styles.noticeText}>{strings.pin_message_create_post_description}</CustomText>
  </View>
);

/**
 * `flex: 1` on the text makes it wrap within the space beside the icon instead of running past the
 * box.
 */
const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    gap: 8,
    marginTop: 8,
    marginHorizontal: 20,
    padding: 12,
    borderRadius: 8,
    backgroundColor: colors.$sunrise_orange_10,
  },
  noticeText: { ...typeScale.detail, flex: 1, lineHeight: 20, color: colors.$sunrise_orange_60 },
});
