/*
 * Gives the general BannerSlide the profile's shade and text styles, and passes the pressed banner
 * back to the caller.
 */
import { StyleSheet } from 'react-native';
import { BannerSlide } from '@/components/banner/BannerSlide';
import { colors } from '@/foundation/colors';
import type { Banner } from '@/records';
import { typeScale } from '@/ui/basic/typeScale';

type ProfileBannerListItemProps = {
  data: Banner;
  /**
   * A handler without parameters fits too, such as the one that OwnTab passes on from the
   * carousel.
   */
  handlePressBtnBanner: (banner: Banner) => void;
};

/** A low, wide slide of the profile's banner. */
export const ProfileBannerListItem = ({
  data,
  handlePressBtnBanner,
}: ProfileBannerListItemProps) => (
  <BannerSlide
    data={data}
    lines={1}
    shade={shade}
    styles={styles}
    onPress={() => handlePressBtnBanner(data)}
  />
);

/**
 * Defined once for all slides. The component above can use it because it reads it only when it
 * renders.
 */
const shade = { colors: [colors.$black_a40, colors.$black_a70] } as const;

const styles = StyleSheet.create({
  // Leaves room for the page counter.
  texts: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'flex-end',
    gap: 2,
    paddingBottom: 10,
    paddingLeft: 16,
    paddingRight: 60,
  },
  content: { ...typeScale.detail, color: colors.$gray20 },
  title: { ...typeScale.title, color: colors.$txt_primary_2 },
});
