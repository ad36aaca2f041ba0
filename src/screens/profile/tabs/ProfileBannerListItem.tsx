import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import type { Banner } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { Image } from '@/components/basic/Image';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';

type ProfileBannerListItemProps = {
  data: Banner;
  handlePressBtnBanner: (banner: Banner) => void;
};

/** A picture with two lines over it, low and wide. */
export function ProfileBannerListItem({ data, handlePressBtnBanner }: ProfileBannerListItemProps) {
  const { title, content, image } = data;
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={[content, title].filter(Boolean).join(' ')}
      style={styles.slide}
      onPress={() => handlePressBtnBanner(data)}
    >
      <Image source={{ uri: getThumbnailUrl(image?.url, 900) }} style={StyleSheet.absoluteFill} />
      <LinearGradient
        colors={[colors.$black_a40, colors.$black_a70]}
        style={[StyleSheet.absoluteFill, styles.texts]}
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

const fixed = { allowFontScaling: false, numberOfLines: 1 };

const styles = StyleSheet.create({
  slide: { width: '100%', height: '100%' },
  // The counter stands beside them.
  texts: {
    justifyContent: 'center',
    gap: 2,
    paddingLeft: 16,
    paddingRight: 60,
  },
  content: { ...typeScale.detail, color: colors.$gray20 },
  title: { ...typeScale.title, color: colors.$txt_primary_2 },
});
