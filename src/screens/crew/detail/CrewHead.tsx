/*
 * Draws the top of the crew page: an area for the photos and, below it, a row that opens the
 * owner's profile. With photos, a pager shows them under a shade, and the first one also carries
 * the name, the member count and, for members, an invite button. Without photos the area holds
 * just the name. The data comes from `crew`, which can still be undefined, so the parts have to
 * cope with blanks.
 */
import { LinearGradient } from 'expo-linear-gradient';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
} from 'react-native';
import { ProfileThumbnail } from '@/components/user/ProfileThumbnail';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import {
  SCREEN_CREW_SETTING_MEMBER,
  SCREEN_CREW_SETTING_MEMBER_INVITE,
  SCREEN_PROFILE,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { push } from '@/navigation/moves';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { useIsNarrow } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { useHeaderHeight } from '@/ui/page/HeaderBand';
import { PhotoPages } from '@/ui/viewer/PhotoPages';
import type { CrewPage } from './useCrewPage';

/**
 * Three quarters of the width: 390 gives 292.5. `CrewHeader` uses the same hook to work out when
 * the photos have been scrolled away, so the height must not be changed in `CrewHead` alone.
 */
export const usePhotoHeight = () => Math.ceil(useWindowDimensions().width) * 0.75;

/** The crew's photos with its name and owner. */
export function CrewHead({ page: { crew } }: { page: CrewPage }) {
  // Rounded up just as in `usePhotoHeight`, so that width and height keep the ratio of 4 to 3.
  const width = Math.ceil(useWindowDimensions().width);
  const height = usePhotoHeight();
  // Before the crew is known, the fallbacks give no images and no owner: the area shows an empty
  // title, and the owner row is disabled.
  const { images = [], owner, area } = crew ?? {};
  // The shade lies over each photo but takes no touches, so swipes reach the pager. The name and
  // buttons belong to photo 0 and are missing from the others.
  return (
    <>
      <View style={[{ width, height }, images.length > 0 && styles.ground]}>
        {images.length === 0 ? (
          <View style={styles.cover}>
            <Title>{crew?.title}</Title>
          </View>
        ) : (
          <PhotoPages
            images={images}
            width={width}
            height={height}
            renderOver={(photo) => (
              <>
                <LinearGradient
                  colors={shade}
                  pointerEvents="none"
                  style={[StyleSheet.absoluteFill, styles.dimmed]}
                />
                {photo === 0 && <OnCover crew={crew} />}
              </>
            )}
          />
        )}
      </View>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={[owner?.nickname, area?.address].filter(Boolean).join(', ')}
        disabled={!owner}
        feedback="highlight"
        style={styles.owner}
        onPress={() => owner && push(SCREEN_PROFILE, { profileId: owner.id })}
      >
        <View style={styles.avatar}>
          <ProfileThumbnail
            uri={getThumbnailUrl(owner?.image?.url, 100)}
            defaultThumbnailSize={30}
          />
        </View>
        <View style={styles.ownerTexts}>
          <CustomText fontWeight="bold" style={typeScale.title} props={oneLine}>
            {owner?.nickname}
          </CustomText>
          <CustomText style={styles.area} props={oneLine}>
            {area?.address}
          </CustomText>
        </View>
      </Pressable>
    </>
  );
}

/**
 * `style` is applied after the title's own style, so its colour and shadow win on a photo.
 * `children` is optional because the crew's title can be unknown at first.
 */
type TitleProps = { style?: StyleProp<TextStyle>; children?: string };

/** The crew's name, below the header. */
function Title({ style, children }: TitleProps) {
  // The photo area begins under the header, so the name has to start below it: with a header of
  // 90, at 106.
  const top = useHeaderHeight() + 16;
  const isNarrow = useIsNarrow();
  return (
    <View pointerEvents="none" style={{ marginTop: top }}>
      <CustomText
        fontWeight="bold"
        style={[styles.title, style]}
        // With large texts a third line would reach the buttons.
        props={{
          numberOfLines: isNarrow ? 2 : 3,
          accessibilityRole: 'header',
        }}
      >
        {children}
      </CustomText>
    </View>
  );
}

/**
 * Lies over the whole first photo. `box-none` on both containers lets touches beside the buttons
 * through to the pager; with the default, the overlay would catch them. The cover style pushes the
 * name to the top and the buttons to the bottom.
 */
function OnCover({ crew }: Pick<CrewPage, 'crew'>) {
  return (
    <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, styles.cover]}>
      <Title style={styles.onPhoto}>{crew?.title}</Title>
      <View pointerEvents="box-none" style={styles.buttons}>
        <Pressable
          accessibilityRole="link"
          hitSlop={10}
          style={[styles.button, styles.count]}
          onPress={() => push(SCREEN_CREW_SETTING_MEMBER, { crewData: crew })}
        >
          <CustomText fontWeight="bold" style={typeScale.card}>
            {`${strings.member} ${fillText(strings.people, crew?.member_count ?? 0)}`}
          </CustomText>
        </Pressable>
        {crew?.is_crew_member && (
          <Pressable
            accessibilityRole="link"
            hitSlop={10}
            style={styles.button}
            onPress={() => push(SCREEN_CREW_SETTING_MEMBER_INVITE, { crewData: crew })}
          >
            <Icon name="personAdd" size={16} />
            <CustomText fontWeight="bold" style={typeScale.card}>
              {strings.invite_member}
            </CustomText>
          </Pressable>
        )}
      </View>
    </View>
  );
}

/**
 * Shared by both texts of the owner row, which keep to one line so that a long name or address is
 * cut instead of making the row taller.
 */
const oneLine = { numberOfLines: 1 };
/**
 * Without explicit locations the stops are spread evenly. The first two are equal, so the upper
 * half, where the name stands, has an even shade, and the fade takes up the lower half.
 */
const shade = [colors.$black_a20, colors.$black_a20, colors.$black_a0] as const;

/**
 * Buttons and owner row have minimum heights, not fixed ones, so they can grow with larger texts.
 * The avatar's radius of 20 is more than half of its 39, which makes it a circle.
 */
const styles = StyleSheet.create({
  // Keeps the title readable before the photos have loaded, and without any.
  ground: { backgroundColor: colors.$gray60 },
  dimmed: { backgroundColor: colors.$black_a05 },
  cover: { justifyContent: 'space-between', paddingHorizontal: 20, paddingBottom: 23 },
  title: { fontSize: 24, lineHeight: 28 },
  onPhoto: {
    color: colors.$white,
    textShadowColor: colors.$black_a25,
    textShadowRadius: 4,
    textShadowOffset: { width: 0, height: 0 },
  },
  buttons: { flexDirection: 'row', gap: 12 },
  button: {
    minHeight: 26,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: colors.$white,
  },
  count: { backgroundColor: colors.$nature_green50 },
  owner: {
    minHeight: 72,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
    backgroundColor: colors.$white,
  },
  avatar: {
    width: 39,
    height: 39,
    overflow: 'hidden',
    borderWidth: 0.5,
    borderRadius: 20,
    borderColor: colors.$gray90_dark,
  },
  ownerTexts: { flex: 1, gap: 4 },
  area: { ...typeScale.detail, color: colors.$gray60 },
});
