import { observer } from 'mobx-react-lite';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { SCREEN_PRODUCT_MESSAGE_LIST } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { MessageRoomProductListItem } from './MessageRoomProductListItem';
import { RoomList } from './RoomList';
import { useRooms } from './useRooms';

/** The chats about one product. */
export const ProductMessageList = observer(function ProductMessageList() {
  const [{ productData }] = useScreenParams(SCREEN_PRODUCT_MESSAGE_LIST);
  const rooms = useRooms(productData?.id ?? -1);
  // The product in the rooms is kept up to date by the socket.
  const product = rooms.rooms[0]?.product ?? productData;
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrolledPage
      title={strings.chat_list}
      head={product && <ProductBanner type="message" productData={product} />}
    >
      <RoomList
        {...rooms}
        emptyText={strings.trade_chat_list_empty}
        paddingBottom={bottom}
        renderRoom={(room) => (
          <MessageRoomProductListItem
            type="product"
            roomData={room}
            productData={productData ?? room.product}
          />
        )}
      />
    </ScrolledPage>
  );
});
