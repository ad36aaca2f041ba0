import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import type { CrewMember } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { RowButton } from '@/ui/basic/RowButton';
import { typeScale } from '@/ui/basic/typeScale';
import { useRowRemoval } from '@/ui/list/useRowRemoval';
import { personRow } from './PersonInRow';
import { ProfileThumbnail } from './ProfileThumbnail';

type UserBlockedListItemProps = {
  data: Pick<CrewMember, 'id' | 'nickname' | 'image'>;
  handlePressBtnRelease: (userId: number) => Promise<void>;
};

/** A blocked member, with a button to unblock them. */
export function UserBlockedListItem({ data, handlePressBtnRelease }: UserBlockedListItemProps) {
  const { removeRow, removingStyle } = useRowRemoval(() => handlePressBtnRelease(data.id));
  return (
    <View style={[styles.row, removingStyle]}>
      <View style={styles.picture}>
        <ProfileThumbnail uri={getThumbnailUrl(data.image?.url, 100)} defaultThumbnailSize={28} />
      </View>
      <CustomText fontWeight="bold" style={styles.name} props={{ numberOfLines: 1 }}>
        {data.nickname}
      </CustomText>
      <RowButton
        text={strings.release}
        label={`${data.nickname ?? ''} ${strings.release}`}
        onPress={removeRow}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: personRow,
  picture: {
    width: 39,
    height: 39,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 20,
    borderColor: colors.$gray30,
    overflow: 'hidden',
  },
  name: { ...typeScale.title, flex: 1 },
});
