import { StyleSheet, View } from 'react-native';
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
  handlePressBtnBanner: (banner: Banner) => void;
}) {
  const { content = '', title = '', image } = data;
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={`${content} ${title}`.trim()}
      style={styles.slide}
      onPress={() => handlePressBtnBanner(data)}
    >
      <Image source={{ uri: getThumbnailUrl(image?.url, 900) }} style={StyleSheet.absoluteFill} />
      <View style={styles.texts}>
        <CustomText fontWeight="bold" style={styles.content} props={fixed}>
          {content}
        </CustomText>
        <CustomText fontWeight="bold" style={styles.title} props={fixed}>
          {title}
        </CustomText>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  slide: { width: '100%', height: '100%' },
  texts: { position: 'absolute', left: 20, right: 60, bottom: 20, gap: 6 },
  content: { ...typeScale.card, color: colors.$gray20 },
  title: { fontSize: 24, lineHeight: 28, color: colors.$txt_primary_2 },
});
