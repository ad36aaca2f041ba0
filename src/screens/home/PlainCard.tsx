import { Pressable, StyleSheet, View } from 'react-native';
import { CustomText } from '@/components/CustomText';
import { Image } from '@/components/Image';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';

type PlainCardProps = {
  pictureUrl?: string;
  title?: string;
  /** Short facts on one line; missing ones are left out. */
  details: (string | undefined)[];
  onPress: () => void;
};

/** A post or a crew by its picture and title. */
export function PlainCard({ pictureUrl, title, details, onPress }: PlainCardProps) {
  return (
    <Pressable accessibilityRole="link" accessibilityLabel={title} onPress={onPress}>
      <View style={styles.picture}>
        <Image source={{ uri: getThumbnailUrl(pictureUrl, 900) }} style={StyleSheet.absoluteFill} />
      </View>
      <View style={styles.texts}>
        <CustomText fontWeight="bold" style={styles.title} props={{ numberOfLines: 1 }}>
          {title}
        </CustomText>
        <CustomText style={styles.details} props={{ numberOfLines: 1 }}>
          {details.filter(Boolean).join(' · ')}
        </CustomText>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  picture: {
    aspectRatio: 1.5,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.$gray10,
  },
  texts: { gap: 2, paddingVertical: 12, paddingHorizontal: 12 },
  title: { fontSize: 16, lineHeight: 22 },
  details: { fontSize: 12, lineHeight: 16, color: colors.$gray60 },
});
