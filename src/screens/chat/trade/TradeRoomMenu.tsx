import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { getChatsChatroomsRoomid, postChatsChatroomsRoomidLeave } from '@/api/chats';
import { isForbiddenOrMissing } from '@/api/errors';
import { recoverDone } from '@/api/retry';
import { useBlock } from '@/components/user/useBlock';
import { DELIVERY_SERVICE_URL } from '@/foundation/config';
import {
  type RoomId,
  SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY,
  SCREEN_REPORT,
} from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn, push } from '@/navigation/moves';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { BottomSheetChatMore, type RoomAction } from './BottomSheetChatMore';
import type { TradeRoom } from './tradeRoom';

type TradeRoomMenuProps = {
  roomId: RoomId;
  trade: TradeRoom;
  isOpen: boolean;
  onClose: () => void;
};

/** The name of each `RoomAction`, by which it is tracked, too. */
const names = ['chat_exit', 'report', 'account_block', 'fraud_check', 'delivery_service'] as const;

/** The menu of a trade's chat, and its actions. */
export function TradeRoomMenu({ roomId, trade, isOpen, onClose }: TradeRoomMenuProps) {
  const { product, partner, isBlockedRelativeUser } = trade;
  const productId = product?.id ?? -1;
  const navigation = useNavigation();
  const leaveThis = useLeaveThis();
  const toast = useToast();
  const leaving = useRequest('postChatsChatroomsRoomidLeave', 'write');
  const toggleBlock = useBlock('requestUsersAddBlockUsers');
  const [isSendingParcel, setIsSendingParcel] = useState(false);

  // The service refuses access to a room that the user has left.
  const hasLeft = () => getChatsChatroomsRoomid(roomId).then(() => false, isForbiddenOrMissing);
  async function leaveRoom(): Promise<void> {
    const answer = await leaving.run((config) =>
      recoverDone(postChatsChatroomsRoomidLeave(roomId, config), hasLeft),
    );
    if (answer?.status === 200) leaveThis();
  }

  useRecordEvent('roomLeft', (id) => {
    if (!sameId(id, roomId)) return;
    const isElsewhere = !leaving.isLoading && navigation.isFocused();
    if (isElsewhere) toast.show('errorAccessFail');
    leaveThis();
  });

  const actions: Record<(typeof names)[RoomAction], () => unknown> = {
    chat_exit: leaveRoom,
    report: () =>
      push(SCREEN_REPORT, {
        reportType: 'product',
        reportProductData: product,
        reportUserData: product?.user,
      }),
    account_block: () => partner && toggleBlock(partner, isBlockedRelativeUser),
    fraud_check: () =>
      openOrReturn(SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY, {
        roomId,
        productId,
        entryPoint: 'more',
      }),
    delivery_service: () => setIsSendingParcel(true),
  };
  return (
    <>
      {isOpen && (
        <BottomSheetChatMore
          {...trade}
          nickname={partner?.nickname}
          onDismiss={onClose}
          onCallback={(action) => {
            trackEvent('chat_second_more', {
              type: names[action],
              room_id: Number(roomId),
              product_id: productId,
            });
            Promise.resolve(actions[names[action]]()).catch((error) => failureToast(toast, error));
          }}
        />
      )}
      {isSendingParcel && (
        <ModalWebView uri={DELIVERY_SERVICE_URL} onRequestClose={() => setIsSendingParcel(false)} />
      )}
    </>
  );
}
