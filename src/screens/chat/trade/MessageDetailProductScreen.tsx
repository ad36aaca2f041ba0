import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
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
import { GivingWay } from '@/ui/window/GivingWay';
import { TradeRoomMenu } from './TradeRoomMenu';
import { tradeRoom } from './tradeRoom';

const failures = { refused: 'errorAccessFail', gone: 'errorAccessFail' } as const;

/** The chat between a buyer and a seller. */
export const MessageDetailProductScreen = observer(function MessageDetailProductScreen() {
  const { AuthStore, MessageStore } = useStore();
  const navigation = useNavigation();
  const { width } = useWindowDimensions();
  const [{ roomId, productData }] = useScreenParams(SCREEN_MESSAGE_DETAIL_PRODUCT);
  const room = useRoomRecord(roomId);
  const trade = tradeRoom(room, productData, AuthStore.userInfo?.id);
  const { product, partner, isDeactivateUser, isBlockedUser } = trade;
  const showFailure = useRecordFailure(failures);
  const refuse = useEvent((error: unknown) =>
    showFailure(error, () => MessageStore.removeMessageRoomList([roomId])),
  );
  const [isAskingStatus, setIsAskingStatus] = useState(false);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const { change, isChanging, alert, closeAlert } = useTradeStatusChange('second_chat');
  // Changes are sent one at a time.
  const askStatus = useEvent(() => setIsAskingStatus(partner !== undefined && !isChanging));

  async function changeStatus(status: TradeStatus): Promise<void> {
    if (!product || partner?.id === undefined) return;
    const changed = await change({ product, status, partnerId: partner.id });
    // Don't open the review if the user has left the chat meanwhile.
    if (!changed || status !== 2 || !navigation.isFocused()) return;
    push(SCREEN_REVIEW_DETAIL, {
      isMyReview: true,
      productData: changed,
      orderNumber: changed.order?.order_number ?? '',
    });
  }

  return (
    <View style={styles.screen}>
      <CustomStatusBar barStyle="dark-content" />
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
            // The room's record may no longer name the buyer.
            isDisabled={!partner && !room}
            onPress={() => setIsMenuOpen(true)}
          />
        }
      />
      {product && (
        <GivingWay>
          <ProductBanner
            type="chat"
            productData={product}
            isDeactivateUser={isDeactivateUser}
            isBlockedUser={isBlockedUser}
            handlePressBtnStatus={askStatus}
          />
        </GivingWay>
      )}
      <ChatRoom
        roomId={roomId}
        roomType={room?.room_type === 'crew' ? 'crew' : 'store'}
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
 * The room's record from the list of rooms, which may be outdated or lack the room, so the record is
 * also loaded on its own. The list drops rooms without messages; then the last known record stays.
 */
function useRoomRecord(roomId: RoomId): Room | undefined {
  const { MessageStore } = useStore();
  const find = () => MessageStore.messageRoomList.find(({ id }) => sameId(id, roomId));
  const listed = find();
  const [room, setRoom] = useState(listed);
  if (listed && listed !== room) setRoom(listed);
  const requests = useRequest('getChatsChatroomsRoomid');
  const load = useEvent(async () => {
    const answer = await requests
      .run((config) => getChatsChatroomsRoomid(roomId, config))
      // Ignored: if the room is inaccessible, the request for its messages fails too, and reports
      // it.
      .catch(() => undefined);
    const record = answer?.status === 200 ? answer.data.data : undefined;
    if (!record) return;
    const known = find();
    if (!known) return setRoom(record);
    // If the list has received the room again meanwhile, or its product has changed, the list may be
    // newer.
    const isSame = known.last_chat === listed?.last_chat && known.product === listed?.product;
    if (isSame)
      MessageStore.updateMessageRoomList([
        { ...known, ...record, last_chat: record.last_chat ?? known.last_chat },
      ]);
  });
  useEffect(() => {
    load();
  }, []);
  return room;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
});
