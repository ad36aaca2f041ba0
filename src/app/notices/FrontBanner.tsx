/*
 * Draws a banner picture with two buttons beneath it and tells the parent through `onRequestClose`
 * how it was left. Tapping the picture passes on the banner's link, while both buttons close
 * without one; the first of them also records the banner's id in the user store. The component
 * doesn't hide itself, so the parent has to do that when called.
 */
import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { trackBannerClick } from '@/components/banner/bannerLink';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import type { Banner } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { useInstantPress } from '@/ui/basic/useInstantPress';
import { Image } from '@/ui/picture/Image';

type FrontBannerProps = {
  banner: Banner;
  /** Called with the banner's link if the banner was tapped. */
  onRequestClose: (link?: string) => void;
};

/** A promotional picture over the home screen. */
export function FrontBanner({ banner, onRequestClose }: FrontBannerProps) {
  const { UserStore } = useStore();
  const { id, title = '', weblink, image } = banner;
  const trackImpression = useEvent(() => trackEvent('imp_banner', { type: 'popup', title }));
  // The empty list ties the impression to mounting, so later renders don't count further ones.
  useEffect(() => trackImpression(), []);
  const neverSeePress = useInstantPress(() => {
    UserStore.neverSeeFrontBanner(id);
    onRequestClose();
  });
  // Called through a function of its own, so that nothing a press may pass along ends up as
  // `link`.
  const closePress = useInstantPress(() => onRequestClose());
  // Limits the picture's height, so that the buttons stay visible in a wide window.
  const { height } = useWindowDimensions();
  // The picture is as wide as the card, so a limit on its height has to be set as a width. In a
  // window 800 high, (800 - 64 - 2 * 38) * 0.75 = 495 wide makes the picture 660 high; with the
  // buttons and a margin above and below, that is 800 again.
  const maxWidth = (height - BUTTONS - 2 * MARGIN) * ASPECT;
  return (
    <View style={styles.window} pointerEvents="box-none">
      <View style={[styles.card, { maxWidth }]}>
        <Pressable
          accessibilityRole="link"
          accessibilityLabel={title}
          onPress={() => {
            // Without a link the tap is ignored: no click is tracked and the banner stays open.
            if (!weblink) return;
            trackBannerClick('popup', title);
            onRequestClose(weblink);
          }}
        >
          <Image source={{ uri: image?.url }} style={styles.picture} />
        </Pressable>
        <View style={styles.buttons}>
          <Pressable accessibilityRole="button" style={styles.button} {...neverSeePress}>
            <CustomText fontWeight="medium" style={styles.label} props={{ numberOfLines: 1 }}>
              {strings.never_see_again}
            </CustomText>
          </Pressable>
          <Pressable accessibilityRole="button" style={styles.button} {...closePress}>
            <CustomText fontWeight="bold" style={styles.label} props={{ numberOfLines: 1 }}>
              {strings.close}
            </CustomText>
          </Pressable>
        </View>
      </View>
    </View>
  );
}

/**
 * Padding at the sides of the window; the width limit above keeps the same distance at the top and
 * bottom.
 */
const MARGIN = 38;
const BUTTONS = 64;
/**
 * Width divided by height: a picture 300 wide is 400 high.
 */
const ASPECT = 0.75;

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: MARGIN },
  card: { width: '100%', borderRadius: 16, overflow: 'hidden', backgroundColor: colors.$white },
  picture: { width: '100%', aspectRatio: ASPECT },
  buttons: { flexDirection: 'row' },
  button: { flex: 1, height: BUTTONS, alignItems: 'center', justifyContent: 'center' },
  label: { ...typeScale.row },
});
