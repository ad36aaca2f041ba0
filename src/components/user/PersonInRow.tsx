import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { Picture } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { ProfileThumbnail } from './ProfileThumbnail';

type PersonInRowProps = {
  data: { nickname?: string; description?: string; image?: Picture };
};

/** Who a row is about: picture, name, and what they say of themselves. */
export const PersonInRow = ({ data: { nickname, description, image } }: PersonInRowProps) => (
  <View style={styles.person}>
    <View style={styles.picture}>
      <ProfileThumbnail uri={getThumbnailUrl(image?.url, 100)} defaultThumbnailSize={36} />
    </View>
    <View style={styles.texts}>
      <CustomText fontWeight="bold" style={typeScale.title} props={oneLine}>
        {nickname}
      </CustomText>
      {description ? (
        <CustomText style={styles.description} props={oneLine}>
          {description}
        </CustomText>
      ) : null}
    </View>
  </View>
);

const oneLine = { numberOfLines: 1 };

const styles = StyleSheet.create({
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: {
    width: 40,
    height: 40,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 20,
    borderColor: colors.$gray30,
    overflow: 'hidden',
  },
  texts: { flex: 1, gap: 2 },
  description: { ...typeScale.body, color: colors.$txt_secondary },
});
