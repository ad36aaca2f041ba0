import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ProfileThumbnail } from '@/components/user/ProfileThumbnail';
import { colors } from '@/foundation/colors';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import type { TradePartner } from '@/records';
import { chatPreviewText } from '@/stores/message/messageText';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

type TraderSelectListItemProps = {
  data: TradePartner;
  isChosen: boolean;
  onPress: () => void;
};

const badges = ['', strings.reserved, strings.trade_complete];

/** A person who has asked about the product, with their last message. */
export const TraderSelectListItem = observer(function TraderSelectListItem({
  data,
  isChosen,
  onPress,
}: TraderSelectListItemProps) {
  const { AuthStore } = useStore();
  const { nickname, image, reservation_status = 0, last_chat } = data;
  const preview = chatPreviewText(last_chat, reservation_status, AuthStore.userInfo);
  const badge = badges[reservation_status];
  const age = useTimeAgo(last_chat?.created_at);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isChosen}
      accessibilityLabel={[nickname, badge, preview, age].filter(Boolean).join(', ')}
      feedback="highlight"
      style={styles.row}
      onPress={onPress}
    >
      <View style={styles.picture}>
        <ProfileThumbnail uri={getThumbnailUrl(image?.url, 100)} defaultThumbnailSize={36} />
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          {badge !== '' && (
            <CustomText fontWeight="bold" style={styles.badge}>
              {badge}
            </CustomText>
          )}
          <CustomText
            fontWeight="bold"
            style={[typeScale.card, styles.name]}
            props={{ numberOfLines: 1 }}
          >
            {nickname}
          </CustomText>
        </View>
        <CustomText style={typeScale.body} props={{ numberOfLines: 1 }}>
          {preview}
        </CustomText>
        <CustomText style={styles.age}>{age}</CustomText>
      </View>
      <Icon
        name={isChosen ? 'radioOn' : 'radioOff'}
        size={28}
        color={isChosen ? colors.$black : colors.$gray30}
      />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: 88,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 10,
  },
  picture: { width: 52, height: 52, borderRadius: 26, overflow: 'hidden' },
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  badge: {
    ...typeScale.detail,
    flexShrink: 0,
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    color: colors.$sunrise_orange_60,
    backgroundColor: colors.$sunrise_orange_05,
  },
  name: { flexShrink: 1 },
  age: { ...typeScale.detail, color: colors.$txt_secondary },
});
