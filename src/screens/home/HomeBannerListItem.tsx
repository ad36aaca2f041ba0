import { StyleSheet } from 'react-native';
import { BannerSlide } from '@/components/banner/BannerSlide';
import { colors } from '@/foundation/colors';
import type { Banner } from '@/records';
import { typeScale } from '@/ui/basic/typeScale';

type HomeBannerListItemProps = { data: Banner; handlePressBtnBanner: () => void };

/** A tall slide of the home's banner, with its texts at the bottom. */
export const HomeBannerListItem = ({ data, handlePressBtnBanner }: HomeBannerListItemProps) => (
  <BannerSlide data={data} lines={2} shade={shade} styles={styles} onPress={handlePressBtnBanner} />
);

const shade = {
  colors: [colors.$black_a0, colors.$black_a70, colors.$black_a70],
  locations: [0, 0.25, 1],
} as const;

const styles = StyleSheet.create({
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
