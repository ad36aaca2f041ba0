import { StyleSheet, View } from 'react-native';
import { ProfileThumbnail } from '@/components/user/ProfileThumbnail';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_PROFILE } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import type { FollowUser } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

type UserListItemProps = {
  data: FollowUser;
  /** Reports the chosen result to the search. */
  sendSearchTrack?: () => void;
};

/** A person among the results. */
export const UserListItem = ({ data, sendSearchTrack }: UserListItemProps) => (
  <Pressable
    accessibilityRole="link"
    accessibilityLabel={data.nickname}
    feedback="highlight"
    style={styles.row}
    onPress={() => {
      sendSearchTrack?.();
      push(SCREEN_PROFILE, { profileId: data.id });
    }}
  >
    <View style={styles.picture}>
      <ProfileThumbnail uri={getThumbnailUrl(data.image?.url, 100)} defaultThumbnailSize={36} />
    </View>
    <View style={styles.texts}>
      <CustomText fontWeight="bold" style={typeScale.card} props={{ numberOfLines: 1 }}>
        {data.nickname}
      </CustomText>
      {data.description ? (
        <CustomText style={styles.description} props={{ numberOfLines: 2 }}>
          {data.description}
        </CustomText>
      ) : null}
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
    paddingHorizontal: 20,
  },
  picture: {
    width: 52,
    height: 52,
    borderWidth: 0.5,
    borderRadius: 26,
    borderColor: colors.$gray30,
    overflow: 'hidden',
  },
  texts: { flex: 1, gap: 2 },
  description: { ...typeScale.detail, color: colors.$txt_secondary },
});
