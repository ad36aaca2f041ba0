/*
 * Shows a trade card whose picture and product come from the room's record, not from the message.
 * A press asks `reviewPage` for the parameters of the review screen and opens it, or shows a toast
 * if there are none.
 */
import { observer } from 'mobx-react-lite';
import { useContext } from 'react';
import { SCREEN_REVIEW_DETAIL } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import type { ChatMessage } from '@/records';
import { cardOf } from '@/stores/message/messageText';
import { useStore } from '@/stores/root';
import { useToast } from '@/ui/toast/ToastMessage';
import { RoomRecordContext } from '../chatContext';
import type { ChatRow } from '../list/chatRows';
import { reviewPage } from './reviewPage';
import { TradeCard } from './TradeCard';

/** The card for a completed trade, which opens its review. */
export const MessageChatReviewListItem = observer(function MessageChatReviewListItem({
  row,
}: {
  row: ChatRow;
}) {
  const { AuthStore } = useStore();
  const roomData = useContext(RoomRecordContext);
  const toast = useToast();
  const message = row.message as ChatMessage;
  const product = roomData?.product;
  // The page is worked out at the press, so it uses the user and room of the last render. Earlier
  // toasts are hidden first, so that none stays over the review screen or beside the new toast.
  const open = () => {
    const page = reviewPage(message, roomData, AuthStore.userInfo?.id);
    toast.hideAll();
    if (page) push(SCREEN_REVIEW_DETAIL, page);
    else toast.show('noPermissionWriteReview');
  };
  return (
    <TradeCard
      row={row}
      card={cardOf(message, AuthStore.userInfo, product?.user?.id)}
      pictureUrl={product?.images?.[0]?.url}
      isMoreBold
      onPress={open}
    />
  );
});
