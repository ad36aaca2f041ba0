import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { Picture } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ProfileThumbnail } from './ProfileThumbnail';

type PersonInRowProps = {
  data: { nickname?: string; description?: string; image?: Picture };
  /** Content beside the name, on the same line. */
  before?: ReactNode;
  after?: ReactNode;
  /** Called for taps on picture and name; others go to what is below. */
  onPress?: () => void;
};

/** A person in a row: picture, name and description. */
export function PersonInRow({
  data: { nickname, description, image },
  before,
  after,
  onPress,
}: PersonInRowProps) {
  const picture = (
    <View style={styles.picture}>
      <ProfileThumbnail uri={getThumbnailUrl(image?.url, 100)} defaultThumbnailSize={36} />
    </View>
  );
  const name = (
    <CustomText fontWeight="bold" style={typeScale.title} props={oneLine}>
      {nickname}
    </CustomText>
  );
  const passing = onPress && styles.passing;
  return (
    <View style={[styles.person, passing]}>
      {onPress ? (
        <Pressable accessible={false} hitSlop={12} onPress={onPress}>
          {picture}
        </Pressable>
      ) : (
        picture
      )}
      <View style={[styles.texts, passing]}>
        <View style={[styles.line, passing]}>
          {before}
          {onPress ? (
            <Pressable
              accessibilityRole="link"
              accessibilityLabel={nickname}
              hitSlop={{ top: 12 }}
              style={styles.name}
              onPress={onPress}
            >
              {name}
            </Pressable>
          ) : (
            name
          )}
          {after}
        </View>
        {description ? (
          <View style={styles.below}>
            <CustomText style={styles.description} props={oneLine}>
              {description}
            </CustomText>
          </View>
        ) : null}
      </View>
    </View>
  );
}

const oneLine = { numberOfLines: 1 };

/** The style of a list's row with a person; it grows with the phone's text size. */
export const personRow = {
  minHeight: 64,
  flexDirection: 'row',
  alignItems: 'center',
  gap: 12,
  paddingHorizontal: 20,
} as const;

const styles = StyleSheet.create({
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  passing: { pointerEvents: 'box-none' },
  picture: {
    width: 40,
    height: 40,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 20,
    borderColor: colors.$gray30,
    overflow: 'hidden',
  },
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1 },
  below: { pointerEvents: 'none' },
  description: { ...typeScale.body, color: colors.$txt_secondary },
});
