/*
 * Draws a pressable card: a picture on top, then the title and the facts on one line each. The
 * caller decides what a press does and picks one of two looks. With a frame, the border's rounded
 * box clips the picture and the texts are inset; without one, the picture rounds its own corners
 * and the texts align with its edges.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { CustomText } from '../basic/CustomText';
import { Image } from '../basic/Image';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

type PlainCardProps = {
  pictureUrl?: string;
  title?: string;
  /** Short facts on one line; missing ones are left out. */
  details: (string | undefined)[];
  onPress: () => void;
  isFramed?: boolean;
};

/** A post or a crew by its picture and title. */
export function PlainCard({
  pictureUrl,
  title,
  details,
  onPress,
  isFramed = false,
}: PlainCardProps) {
  // Empty strings drop out of the facts as undefined ones do, so ['5 km', undefined, ''] reads '5
  // km' without a stray dot.
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={title}
      style={isFramed && styles.frame}
      onPress={onPress}
    >
      <View style={[styles.picture, !isFramed && styles.rounded]}>
        <Image source={{ uri: getThumbnailUrl(pictureUrl, 900) }} style={StyleSheet.absoluteFill} />
      </View>
      <View style={[styles.texts, isFramed && styles.inFrame]}>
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

/**
 * The image fills its box absolutely and adds no height, so the ratio alone sets it: 300 points
 * wide gives 200 high.
 */
const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderColor: colors.$gray30, borderRadius: 8, overflow: 'hidden' },
  picture: { aspectRatio: 1.5, backgroundColor: colors.$gray10 },
  rounded: { borderRadius: 8, overflow: 'hidden' },
  texts: { gap: 2, marginTop: 12 },
  inFrame: { marginHorizontal: 12, marginBottom: 12 },
  title: { ...typeScale.row },
  details: { ...typeScale.detail, color: colors.$gray60 },
});
