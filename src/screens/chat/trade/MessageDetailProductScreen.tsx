import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { getChatsChatroomsRoomid } from '@/api/chats';
import { ChatRoom } from '@/components/chat/ChatRoom';
import { BottomSheetTradeStatus } from '@/components/trade/BottomSheetTradeStatus';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { useTradeStatusChange } from '@/components/trade/useTradeStatusChange';
import { colors } from '@/foundation/colors';
import {
  type RoomId,
  SCREEN_MESSAGE_DETAIL_PRODUCT,
  SCREEN_REVIEW_DETAIL,
} from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { useEvent } from '@/foundation/useEvent';
import { push } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import type { ChatRoom as Room, TradeStatus } from '@/records';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { Notice } from '@/ui/alert/Question';
import { BackButton } from '@/ui/basic/BackButton';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { Heading } from '@/ui/basic/Heading';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { typeScale } from '@/ui/basic/typeScale';
import { PageHeader } from '@/ui/page/PageHeader';
import { useRecordFailure } from '@/ui/page/useRecordFailure';
import { afterKeyboard } from '@/ui/window/afterKeyboard';
import { TradeRoomMenu } from './TradeRoomMenu';
import { tradeRoom } from './tradeRoom';

const failures = { refused: 'errorAccessFail', gone: 'errorAccessFail' } as const;

/** Where a buyer and a seller talk. */
export const MessageDetailProductScreen = observer(function MessageDetailProductScreen() {
  const { AuthStore, MessageStore } = useStore();
  const navigation = useNavigation();
  const { width } = useWindowDimensions();
  const [{ roomId, productData }] = useScreenParams(SCREEN_MESSAGE_DETAIL_PRODUCT);
  const room = useRoomRecord(roomId);
  const trade = tradeRoom(room, productData, AuthStore.userInfo?.id);
  const { product, partner, isDeactivateUser, isBlockedUser } = trade;
  const tellFailure = useRecordFailure(failures);
  const refuse = useEvent((error: unknown) =>
    tellFailure(error, () => MessageStore.removeMessageRoomList([roomId])),
  );
  const [isAskingStatus, setIsAskingStatus] = useState(false);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const showMenu = () => setIsMenuOpen(true);
  // On iOS the sheet covers the keyboard.
  const openMenu = () => (Platform.OS === 'android' ? afterKeyboard(showMenu) : showMenu());
  const { change, isChanging, alert, closeAlert } = useTradeStatusChange('second_chat');
  // The next change has to wait for the answer to the last one.
  const askStatus = useEvent(() => setIsAskingStatus(partner !== undefined && !isChanging));

  async function changeStatus(status: TradeStatus): Promise<void> {
    if (!product || partner?.id === undefined) return;
    const changed = await change({ product, status, partnerId: partner.id });
    // Whoever has gone elsewhere by then isn't sent further.
    if (!changed || status !== 2 || !navigation.isFocused()) return;
    push(SCREEN_REVIEW_DETAIL, {
      isMyReview: true,
      productData: changed,
      orderNumber: changed.order?.order_number ?? '',
    });
  }

  return (
    <View style={styles.screen}>
      <CustomStatusBar barStyle="dark-content" backgroundColor={colors.$white} />
      <PageHeader
        left={
          <>
            <BackButton />
            <Heading style={[typeScale.title, { maxWidth: width / 2 }]} lines={1}>
              {partner?.nickname}
            </Heading>
          </>
        }
        right={
          <IconButton
            name="more"
            size={32}
            label={labels.more}
            // It is about them.
            isDisabled={!partner}
            onPress={openMenu}
          />
        }
      />
      {product && (
        <ProductBanner
          type="chat"
          productData={product}
          isDeactivateUser={isDeactivateUser}
          isBlockedUser={isBlockedUser}
          handlePressBtnStatus={askStatus}
        />
      )}
      <ChatRoom
        roomId={roomId}
        roomType={room?.room_type || 'store'}
        roomData={room}
        productId={product?.id}
        isDeactivateUser={isDeactivateUser}
        isBlockedUser={isBlockedUser}
        onRefused={refuse}
      />
      <TradeRoomMenu
        roomId={roomId}
        trade={trade}
        isOpen={isMenuOpen}
        onClose={() => setIsMenuOpen(false)}
      />
      {isAskingStatus && (
        <BottomSheetTradeStatus
          type="chat"
          productData={product}
          onCallback={changeStatus}
          onDismiss={() => setIsAskingStatus(false)}
        />
      )}
      {alert && <Notice alertType={alert} onClose={closeAlert} />}
    </View>
  );
});

/**
 * From the list of rooms; one that it lacks is asked for. The list drops a room in which nothing was
 * said, and then it is shown as it was.
 */
function useRoomRecord(roomId: RoomId): Room | undefined {
  const { MessageStore } = useStore();
  const listed = MessageStore.messageRoomList.find(({ id }) => sameId(id, roomId));
  const [room, setRoom] = useState(listed);
  if (listed && listed !== room) setRoom(listed);
  const requests = useRequest('getChatsChatroomsRoomid');
  const ask = useEvent(async () => {
    if (listed) return;
    const answer = await requests
      .run((config) => getChatsChatroomsRoomid(roomId, config))
      // Only its messages tell whether the room is open.
      .catch(() => undefined);
    if (answer?.status === 200) setRoom(answer.data.data);
  });
  useEffect(() => {
    ask();
  }, []);
  return room;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
});
