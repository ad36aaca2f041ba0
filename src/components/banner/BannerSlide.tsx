/*
 * Draws one banner as a pressable picture that fills its parent, with the content text and then
 * the title on a gradient. The caller supplies what differs between places: the line limit, the
 * gradient, the text styles and what a press does. No state is kept here, and the banner's link is
 * left to onPress.
 */
import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { Banner } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { Image } from '@/ui/picture/Image';

type BannerSlideProps = {
  data: Banner;
  /** Maximum number of lines of each text. */
  lines: number;
  /** The gradient behind the texts. */
  shade: Pick<LinearGradientProps, 'colors' | 'locations'>;
  styles: {
    texts: StyleProp<ViewStyle>;
    content: StyleProp<TextStyle>;
    title: StyleProp<TextStyle>;
  };
  onPress: () => void;
};

/** A full-size picture with two texts over it. */
export function BannerSlide({ data, lines, shade, styles, onPress }: BannerSlideProps) {
  const { content, title, image } = data;
  // Both texts lie in a box that doesn't grow with them, so the system's font size is ignored and
  // longer texts are cut.
  const fixed = { allowFontScaling: false, numberOfLines: lines };
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={[content, title].filter(Boolean).join(' ')}
      style={whole}
      onPress={onPress}
    >
      <Image source={{ uri: getThumbnailUrl(image?.url, 900) }} style={StyleSheet.absoluteFill} />
      <LinearGradient {...shade} style={styles.texts}>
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

/**
 * Percentages need a parent with a height, such as the View that BannerCarousel puts around each
 * slide.
 */
const whole = { width: '100%', height: '100%' } as const;
