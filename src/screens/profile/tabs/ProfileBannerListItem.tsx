import { StyleSheet } from 'react-native';
import type { Banner } from '@/api/types';
import { BannerSlide } from '@/components/banner/BannerSlide';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';

type ProfileBannerListItemProps = {
  data: Banner;
  handlePressBtnBanner: (banner: Banner) => void;
};

/** A slide of the profile's banner: low and wide. */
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

const shade = { colors: [colors.$black_a40, colors.$black_a70] } as const;

const styles = StyleSheet.create({
  // The counter stands beside them.
  texts: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    gap: 2,
    paddingLeft: 16,
    paddingRight: 60,
  },
  content: { ...typeScale.detail, color: colors.$gray20 },
  title: { ...typeScale.title, color: colors.$txt_primary_2 },
});
