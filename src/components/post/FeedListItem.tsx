/*
 * Draws a post as a preview with one link behind everything, so that a tap nearly anywhere opens
 * the post. Where it is shown decides between card, framed item and list row, and this choice sets
 * height, border and separator. A post's text decides the rest: with text it has lines and a
 * cover, without text a row of tiles. Pressing runs the tracking and the caller's handler before
 * the post opens.
 */
import { observer } from 'mobx-react-lite';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownMetrics, sportOf } from '@/foundation/activityRecord';
import { colors } from '@/foundation/colors';
import { getK } from '@/foundation/format/number';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import { isVideo } from '@/foundation/media/medium';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import { asOneLine, fillText } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { FeedData } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { PictureTile } from '@/ui/picture/PictureTile';
import { openPost } from './openPost';
import { PostBadges } from './PostBadges';
import { PostBookmarkButton, PostLikeButton } from './PostMarkButtons';
import { PostMetrics } from './PostMetrics';
import { postLabel } from './postTexts';

type FeedListItemProps = {
  /** The link that opens the post. */
  ref?: Ref<View>;
  data: FeedData;
  /** A framed card on the home and the map, a list row elsewhere. */
  screen?: 'home' | 'map' | 'profile';
  /** Draws a framed card elsewhere too. */
  isFramed?: boolean;
  /** Index in the list; the first row has no top margin. */
  index?: number;
  /** The separator: over the whole width, or as wide as the content ("inset"). */
  line?: 'above' | 'below' | 'inset' | false;
  /** Title of the home section, for the statistics. */
  sectionTitle?: string;
  /** Passed to the post's page: where it was opened from. */
  entryPoint?: string;
  /**
   * Called in addition to opening the post, not instead of it, and before it.
   */
  onPress?: (post: FeedData) => void;
};

/** A short preview of a post. */
export const FeedListItem = observer(function FeedListItem({
  ref,
  data,
  screen,
  isFramed = false,
  index,
  line = 'below',
  sectionTitle = '',
  entryPoint,
  onPress,
}: FeedListItemProps) {
  // Read inside an observer, so the preview is drawn again when the store's list of sports
  // changes.
  const { sportTypeList } = useStore().DataStore;
  const isCard = screen === 'home' || screen === 'map';
  // Only rows get separators. A framed item outside the home and the map has the frame of a card
  // but the lower minimum height, five tile slots and the pin of a row.
  const isRow = !isCard && !isFramed;
  const { medias = [], activity_stats } = data;
  const content = data.content ?? '';
  const sport = sportOf(activity_stats, sportTypeList);
  // Tiles need both a missing text and at least one medium. A post with neither takes the branch
  // for text, where Cover draws nothing.
  const hasTiles = content === '' && medias.length > 0;
  const age = useTimeAgo(data.created_at);
  const comments = getK(data.comment_count);
  const text = asOneLine(content);

  const open = () => {
    if (screen === 'home') {
      trackEvent('home_content_group', { type: sectionTitle, content_id: data.id });
    }
    onPress?.(data);
    openPost(data, { entryPoint });
  };
  // The link comes first and fills the box, so it lies behind the content. The body lets touches
  // through to it, and the foot takes them only on its buttons. The body is hidden from screen
  // readers because the link's label speaks for it. Among the styles the order counts: "first"
  // comes last, so its zero padding wins over that of row or frame.
  return (
    <View
      style={[
        isCard ? styles.tall : styles.short,
        isRow ? styles.row : styles.frame,
        isRow && (line === 'above' || line === 'below') && styles[line],
        index === 0 && styles.first,
      ]}
    >
      <Pressable
        ref={ref}
        accessibilityRole="link"
        accessibilityLabel={postLabel(data, text, sport)}
        feedback="highlight"
        style={StyleSheet.absoluteFill}
        onPress={open}
      />
      <View aria-hidden style={styles.body}>
        <View style={styles.head}>
          <View style={styles.texts}>
            <PostBadges post={data} sport={sport} />
            {hasTiles ? (
              <Tiles post={data} slots={isCard ? 4 : 5} gap={isCard ? 4 : 6} />
            ) : (
              <>
                <View style={styles.titleRow}>
                  {!isCard && data.is_pinned && <Icon name="pinFilled" size={20} />}
                  <CustomText fontWeight="medium" style={styles.title} props={twoLines}>
                    {text}
                  </CustomText>
                </View>
                <CustomText
                  style={styles.description}
                  props={{ numberOfLines: isCard && !activity_stats ? 4 : 1 }}
                >
                  {text}
                </CustomText>
              </>
            )}
          </View>
          {!hasTiles && <Cover post={data} />}
        </View>
        <PostMetrics metrics={shownMetrics(sport?.metrics_for_list, activity_stats)} />
      </View>
      <View style={styles.foot}>
        <View style={styles.age}>
          <CustomText style={styles.count} props={oneLine}>
            {`${age} ∙ ${strings.inquiry} ${getK(data.view_count)}`}
          </CustomText>
        </View>
        <PostLikeButton post={data} size={20} hasCount />
        <View
          accessible
          accessibilityRole="image"
          accessibilityLabel={fillText(strings.comment_count, comments)}
          style={styles.comments}
        >
          <Icon name="comment" size={20} color={colors.$gray80} />
          <CustomText style={styles.count}>{comments}</CustomText>
        </View>
        <PostBookmarkButton post={data} size={20} isAmongBookmarks={screen === 'profile'} />
      </View>
      {isRow && line === 'inset' && <View style={styles.inset} />}
    </View>
  );
});

/**
 * Kept outside the component, so each render passes the same object.
 */
const oneLine = { numberOfLines: 1 };
const twoLines = { numberOfLines: 2 };

function Cover({ post }: { post: FeedData }) {
  // Only the first medium can be the cover. If it has no image, nothing is drawn, even when a
  // later one has an image.
  const [cover] = post.medias ?? [];
  if (!cover?.image?.url) return null;
  return (
    <PictureTile
      uri={getThumbnailUrl(cover.image.url, 300)}
      isVideo={isVideo(cover)}
      style={styles.cover}
    />
  );
}

/** Photos of a post without text. Missing ones leave their slot empty. */
function Tiles({ post, slots, gap }: { post: FeedData; slots: number; gap: number }) {
  const { medias = [] } = post;
  // The number of slots is fixed, so two photos are as wide in a row of four as four photos would
  // be.
  return (
    <View style={[styles.tiles, { gap }]}>
      {Array.from({ length: slots }, (_, slot) => {
        const url = medias[slot]?.image?.url;
        // Only the last slot counts what didn't fit: 7 media in 4 slots give 3 there and 0 in the
        // others. With 2 media the result is -2, but that slot is empty and draws no tile.
        const more = slot === slots - 1 ? medias.length - slots : 0;
        // An empty slot still needs a view with the tile's style, since the flex of all slots
        // shares out the width.
        return medias[slot] ? (
          <PictureTile
            // biome-ignore lint/suspicious/noArrayIndexKey: tiles have no id
            key={slot}
            uri={getThumbnailUrl(url, 300)}
            more={more}
            style={styles.tile}
          />
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: tiles have no id
          <View key={slot} style={styles.tile} />
        );
      })}
    </View>
  );
}

/**
 * The body grows into the spare part of the minimum height, which keeps the foot at the bottom of
 * a short preview.
 */
const styles = StyleSheet.create({
  tall: { minHeight: 186 },
  short: { minHeight: 120 },
  frame: {
    flexGrow: 1,
    paddingTop: 16,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
    overflow: 'hidden',
  },
  row: { paddingTop: 16, paddingHorizontal: 20 },
  first: { paddingTop: 0 },
  above: { borderTopWidth: 1, borderTopColor: colors.$gray90_dark },
  below: { borderBottomWidth: 1, borderBottomColor: colors.$gray90_dark },
  inset: { height: 1, backgroundColor: colors.$gray20 },
  body: { flexGrow: 1, gap: 12, pointerEvents: 'none' },
  head: { flexDirection: 'row', gap: 8 },
  texts: { flex: 1, gap: 4 },
  titleRow: { flexDirection: 'row', gap: 4 },
  title: typeScale.row,
  description: { ...typeScale.detail, color: colors.$txt_secondary },
  cover: { width: 62, height: 62, marginTop: 20 },
  tiles: { flexDirection: 'row', marginTop: 4 },
  tile: { flex: 1, aspectRatio: 1 },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginRight: -10,
    pointerEvents: 'box-none',
  },
  age: { flex: 1, pointerEvents: 'none' },
  comments: { flexDirection: 'row', alignItems: 'center', gap: 2, pointerEvents: 'none' },
  count: { ...typeScale.detail, color: colors.$txt_secondary },
});
