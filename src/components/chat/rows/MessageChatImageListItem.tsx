import { observer } from 'mobx-react-lite';
import { useChat } from '../chatContext';
import type { ChatRow } from '../list/chatRows';
import { MediaGrid } from './MediaGrid';
import { MessageFrame } from './MessageFrame';
import { photosOf } from './messageMedia';
import { SendingMark } from './SendingMark';

/** Photos that were sent together. */
export const MessageChatImageListItem = observer(function MessageChatImageListItem({
  row,
}: {
  row: ChatRow;
}) {
  const { openMedia, openMenu } = useChat();
  const { message } = row;
  return (
    <MessageFrame row={row}>
      <MediaGrid
        medias={photosOf(message)}
        onOpen={openMedia}
        onLongPress={() => openMenu(message)}
      >
        <SendingMark message={message} />
      </MediaGrid>
    </MessageFrame>
  );
});
