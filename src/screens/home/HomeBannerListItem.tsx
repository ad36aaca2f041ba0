import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import type { Banner } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { Image } from '@/components/basic/Image';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';

const fixed = { allowFontScaling: false, numberOfLines: 2 };

/** One slide: a picture with two lines over it. */
export function HomeBannerListItem({
  data,
  handlePressBtnBanner,
}: {
  data: Banner;
  handlePressBtnBanner: () => void;
}) {
  const { content, title, image } = data;
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={[content, title].filter(Boolean).join(' ')}
      style={styles.slide}
      onPress={handlePressBtnBanner}
    >
      <Image source={{ uri: getThumbnailUrl(image?.url, 900) }} style={StyleSheet.absoluteFill} />
      <LinearGradient
        colors={[colors.$black_a0, colors.$black_a70, colors.$black_a70]}
        locations={[0, 0.25, 1]}
        style={styles.texts}
      >
        <CustomText fontWeight="bold" style={styles.content} props={fixed}>
          {content}
        </CustomText>
        <CustomText fontWeight="bold" style={styles.title} props={fixed}>
          {title}
        </CustomText>
      </LinearGradient>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  slide: { width: '100%', height: '100%' },
  texts: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    gap: 6,
    paddingTop: 32,
    paddingLeft: 20,
    paddingRight: 60,
    paddingBottom: 20,
  },
  content: { ...typeScale.card, color: colors.$gray20 },
  title: { fontSize: 24, lineHeight: 28, color: colors.$txt_primary_2 },
});
