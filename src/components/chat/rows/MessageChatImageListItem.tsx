/*
 * Joins the photos of a message to the shared frame and grid. `photosOf` turns the message into
 * media, the chat context opens them, and the row's menu is handed down so that every tile
 * responds to it. The sending mark is drawn after the tiles.
 */
import { observer } from 'mobx-react-lite';
import { useChat } from '../chatContext';
import type { ChatRow } from '../list/chatRows';
import { MediaGrid } from './MediaGrid';
import { MessageFrame } from './MessageFrame';
import { photosOf } from './messageMedia';
import { useRowMenu } from './rowMenu';
import { SendingMark } from './SendingMark';
import { senderOf } from './senderOf';

/** A message with photos. */
export const MessageChatImageListItem = observer(function MessageChatImageListItem({
  row,
}: {
  row: ChatRow;
}) {
  const { openMedia } = useChat();
  const menu = useRowMenu(row);
  const { message } = row;
  return (
    <MessageFrame row={row}>
      <MediaGrid medias={photosOf(message)} sender={senderOf(row)} onOpen={openMedia} menu={menu}>
        <SendingMark message={message} />
      </MediaGrid>
    </MessageFrame>
  );
});
