import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { ProfileThumbnail } from '@/components/user/ProfileThumbnail';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_MESSAGE_DETAIL_PRODUCT, SCREEN_PROFILE } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { orderState } from '@/foundation/trade/orderStates';
import { openOrReturn, push } from '@/navigation/moves';
import type { ChatRoom, ProductData } from '@/records';
import { chatPreviewText } from '@/stores/message/messageText';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';
import { RoomRow } from './RoomRow';

type MessageRoomProductListItemProps = {
  /** "product" in the list of a single product's rooms, whose rows leave out the product. */
  type: 'message' | 'product';
  roomData: ChatRoom;
  productData?: Partial<ProductData>;
};

const badges = [undefined, strings.reserved, strings.trade_complete];

/** A trade's chat in the list. */
export const MessageRoomProductListItem = observer(function MessageRoomProductListItem({
  type,
  roomData,
  productData,
}: MessageRoomProductListItemProps) {
  const { AuthStore } = useStore();
  const me = AuthStore.userInfo;
  const { id: roomId, users, product, last_chat } = roomData;
  const partner = users?.find(({ id }) => !sameId(id, me?.id));
  const buyer = sameId(product?.user?.id, me?.id) ? partner : me;
  const reservation = product?.under_reservations?.find(({ id }) => sameId(id, buyer?.id));
  const badge = product?.order && badges[orderState(product.order).product];
  const picture = productData?.images?.[0]?.url;
  return (
    <RoomRow
      roomData={roomData}
      name={partner?.nickname ?? ''}
      topic={type === 'message' ? productData?.title : undefined}
      preview={chatPreviewText(last_chat, reservation?.reservation_status ?? 0, me)}
      pictureLabel={`${partner?.nickname ?? ''} ${strings.profile}`}
      pictureStyle={styles.round}
      picture={
        <ProfileThumbnail
          uri={getThumbnailUrl(partner?.image?.url, 100)}
          defaultThumbnailSize={36}
        />
      }
      mark={
        badge && (
          <CustomText fontWeight="bold" style={styles.badge}>
            {badge}
          </CustomText>
        )
      }
      markLabel={badge}
      onPress={() => {
        if (!roomId) return;
        openOrReturn(SCREEN_MESSAGE_DETAIL_PRODUCT, {
          roomId,
          productData,
        });
      }}
      onPressPicture={() => partner && push(SCREEN_PROFILE, { profileId: partner.id })}
    >
      {type === 'message' && (
        <Image source={{ uri: getThumbnailUrl(picture, 100) }} style={styles.product} />
      )}
    </RoomRow>
  );
});

const styles = StyleSheet.create({
  round: { borderRadius: 26 },
  badge: { ...typeScale.card, flexShrink: 0, color: colors.$sunrise_orange_60 },
  product: { width: 52, height: 52, backgroundColor: colors.$gray10 },
});
