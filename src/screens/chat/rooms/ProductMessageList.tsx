import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrolledHeader } from '@/components/page/ScrolledHeader';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { colors } from '@/foundation/colors';
import { SCREEN_PRODUCT_MESSAGE_LIST } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { MessageRoomProductListItem } from './MessageRoomProductListItem';
import { RoomList } from './RoomList';
import { useRooms } from './useRooms';

/** Everybody who has asked the seller about one product. */
export const ProductMessageList = observer(function ProductMessageList() {
  const [{ productData }] = useScreenParams(SCREEN_PRODUCT_MESSAGE_LIST);
  const rooms = useRooms(productData?.id ?? -1);
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.screen}>
      <ScrolledHeader title={strings.chat_list} isScrolled={false} />
      {productData && <ProductBanner type="message" productData={productData} />}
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
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.$white } });
