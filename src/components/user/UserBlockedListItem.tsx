import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import type { CrewMember } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ProfileThumbnail } from './ProfileThumbnail';

type UserBlockedListItemProps = {
  data: Pick<CrewMember, 'id' | 'nickname' | 'image'>;
  handlePressBtnRelease: (userId: number) => void;
};

/** Somebody who was blocked, and the way to release them. */
export const UserBlockedListItem = ({ data, handlePressBtnRelease }: UserBlockedListItemProps) => (
  <View style={styles.row}>
    <View style={styles.picture}>
      <ProfileThumbnail uri={getThumbnailUrl(data.image?.url, 100)} defaultThumbnailSize={28} />
    </View>
    <CustomText fontWeight="bold" style={styles.name} props={{ numberOfLines: 1 }}>
      {data.nickname}
    </CustomText>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${data.nickname ?? ''} ${strings.release}`}
      hitSlop={8}
      style={styles.release}
      onPress={() => handlePressBtnRelease(data.id)}
    >
      <CustomText style={styles.releaseText}>{strings.release}</CustomText>
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 60, paddingHorizontal: 20 },
  picture: {
    width: 39,
    height: 39,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 20,
    borderColor: colors.$gray30,
    overflow: 'hidden',
  },
  name: { ...typeScale.title, flex: 1 },
  release: {
    minWidth: 68,
    minHeight: 32,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 4,
    backgroundColor: colors.$black,
  },
  releaseText: { ...typeScale.detail, color: colors.$white },
});
