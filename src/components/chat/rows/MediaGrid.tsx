/*
 * Lays out a message's media as tiles whose number, share of the width, ratio and thumbnail size
 * come from `gridOf`. Media beyond the last tile are not drawn but counted on it as "+n". A press
 * passes the whole list and the tile's index to `onOpen`, so the viewer can also reach the media
 * without a tile.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';
import { useBubbleWidth } from './MessageFrame';
import { gridOf, type ShownMedium } from './messageMedia';
import type { MenuProps } from './rowMenu';
import type { OpenMedia } from './useMediaViewer';

/**
 * Used for the tile width and for the grid's `gap`. The two must agree, or two half tiles would no
 * longer fill a line exactly and could wrap.
 */
const GAP = 2;

type MediaGridProps = {
  medias: readonly ShownMedium[];
  /** For the accessibility labels, since only the side shows who has sent the pictures. */
  sender?: string;
  onOpen: OpenMedia;
  menu: MenuProps;
  /** Content above the pictures. */
  children?: ReactNode;
};

/** The pictures of a message as a grid, as wide as the widest bubble. Each opens in the viewer. */
export function MediaGrid({ medias, sender, onOpen, menu, children }: MediaGridProps) {
  const width = useBubbleWidth();
  const tiles = gridOf(medias.length);
  // If seven media got four tiles, `more` would be 3 and the fourth tile would read "+3". With a
  // tile for each medium it is 0 and the overlay is left out.
  const more = medias.length - tiles.length;
  return (
    <View style={[styles.grid, { width }]}>
      {tiles.map(({ share, ratio, size }, index) => {
        const { uri, isLocal, videoUrl } = medias[index] ?? {};
        // A full share takes the whole line, any other share half of it without the gap: at a
        // width of 250, (250 - 2) / 2 = 124. Since `ratio` is width over height, a ratio of 2
        // makes that tile 62 high.
        const side = share === 1 ? width : (width - GAP) / 2;
        // Only an undefined `videoUrl` means a photo. A video stays pressable without a still,
        // while a photo without a `uri` is disabled.
        const isVideo = videoUrl !== undefined;
        return (
          <Pressable
            // biome-ignore lint/suspicious/noArrayIndexKey: the order never changes
            key={index}
            accessibilityRole="button"
            accessibilityLabel={[sender, labels.medium(isVideo, index, medias.length)]
              .filter(Boolean)
              .join(', ')}
            disabled={!uri && !isVideo}
            style={[styles.tile, { width: side, height: side / ratio }]}
            onPress={() => onOpen(medias, index)}
            {...menu}
          >
            <Image
              source={{ uri: isLocal ? uri : getThumbnailUrl(uri, size) }}
              style={styles.whole}
            />
            {isVideo && (
              <Icon name="play" size={64} color={colors.$white} hasShadow style={styles.play} />
            )}
            {more > 0 && index === tiles.length - 1 && (
              <View style={[styles.whole, styles.centre, styles.more]}>
                <CustomText fontWeight="bold" style={styles.moreText}>
                  {`+${more}`}
                </CustomText>
              </View>
            )}
          </Pressable>
        );
      })}
      {children}
    </View>
  );
}

/**
 * `whole` and `play` are absolute, so still, play icon and count lie over each other inside the
 * tile instead of sharing its space.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, borderRadius: 12, overflow: 'hidden' },
  centre: { alignItems: 'center', justifyContent: 'center' },
  tile: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.$gray10 },
  play: { position: 'absolute' },
  whole: { position: 'absolute', inset: 0 },
  more: { backgroundColor: colors.$black_a50 },
  moreText: { ...typeScale.section, color: colors.$white },
});
