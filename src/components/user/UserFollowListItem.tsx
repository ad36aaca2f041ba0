import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_PROFILE } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { push } from '@/navigation/moves';
import type { FollowUser } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { FollowButton } from './FollowButton';
import { ProfileThumbnail } from './ProfileThumbnail';

type UserFollowListItemProps = {
  data: FollowUser;
  /** Where the row stands, for what is reported. */
  entryPoint: string;
};

/** Somebody to follow. */
export const UserFollowListItem = observer(function UserFollowListItem({
  data,
  entryPoint,
}: UserFollowListItemProps) {
  const { userInfo } = useStore().AuthStore;
  const { id, nickname, description, image } = data;
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={nickname}
        answer="ground"
        style={styles.press}
        onPress={() => push(SCREEN_PROFILE, { profileId: id })}
      />
      <View style={styles.picture}>
        <ProfileThumbnail uri={getThumbnailUrl(image?.url, 100)} defaultThumbnailSize={30} />
      </View>
      <View aria-hidden style={styles.texts}>
        <CustomText fontWeight="bold" style={typeScale.body} props={oneLine}>
          {nickname}
        </CustomText>
        {description ? (
          <CustomText style={typeScale.detail} props={oneLine}>
            {description}
          </CustomText>
        ) : null}
      </View>
      {!sameId(id, userInfo?.id) && <FollowButton isInList user={data} place={entryPoint} />}
    </View>
  );
});

const oneLine = { numberOfLines: 1 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 64, paddingHorizontal: 20 },
  press: { position: 'absolute', inset: 0 },
  picture: { width: 40, height: 40, borderRadius: 20, overflow: 'hidden', pointerEvents: 'none' },
  texts: { flex: 1, gap: 2, pointerEvents: 'none' },
});
