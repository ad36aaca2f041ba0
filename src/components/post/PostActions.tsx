/*
 * Lays out the row under a post: like button, like count, comments, views and bookmark. The counts
 * are formatted first, because the length of their texts decides whether all three carry a label
 * or stand as bare numbers. The two mark buttons handle their own presses, the like count opens
 * the list of likes, and the comment button hands over to the caller. The row and its like button
 * both read likes through shownMark with the same crew id, which keeps them in agreement.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getK } from '@/foundation/format/number';
import { SCREEN_CREW_FEED_LIKE, SCREEN_FEED_LIKE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { push } from '@/navigation/moves';
import type { CrewData, FeedData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { useHasRoom } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { PostBookmarkButton, PostLikeButton } from './PostMarkButtons';
import { type PostMarkOptions, shownMark } from './usePostMark';

type PostActionsProps = Pick<PostMarkOptions, 'isPostPage' | 'onFailure'> & {
  post: FeedData;
  /** The crew whose page shows the post. */
  crewData?: Partial<CrewData>;
  /**
   * Also called when there are no comments yet: that button stays at zero, while the like count
   * disappears.
   */
  onComments: () => void;
  /** Formats the counts: short on cards. */
  formatCount?: (count?: number) => string;
};

/** Widths in points: of the row without texts, of its three labels, and of one digit. */
const ICONS = 172;
const WORDS = 81;
const DIGIT = 7;

/** Like, comment and bookmark buttons with their counts. */
export const PostActions = observer(function PostActions({
  post,
  crewData,
  onComments,
  formatCount = getK,
  isPostPage,
  onFailure,
}: PostActionsProps) {
  const { comment_count = 0, view_count } = post;
  const likeCount = shownMark(post, 'like', crewData?.id).likes;
  const likes = formatCount(likeCount);
  const comments = formatCount(comment_count);
  // The texts are measured as formatted, and a zero takes its digit even where it isn't drawn.
  // Counts of 12, 3 and 450 make 6 characters, so the labels need 81 + 6 * 7 = 123 points beside
  // the 172 of the bare row.
  const views = formatCount(view_count);
  // On small phones, large counts leave no room for the labels.
  const hasLabels = useHasRoom(WORDS + DIGIT * `${likes}${comments}${views}`.length, ICONS);
  const mark = { post, crewId: crewData?.id, isPostPage, onFailure };
  const openLikes = () => {
    if (post.type === 1) return push(SCREEN_FEED_LIKE, { feedData: post });
    // Posts of other types go by their crew_board_id if they have one: with id 7 and crew_board_id
    // 42, the list opens for 42. Only this id is passed on, not the whole post. openPost picks the
    // id in the same way.
    const feedData = { id: post.crew_board_id ?? post.id };
    push(SCREEN_CREW_FEED_LIKE, { feedData, crewData: crewData ?? post.crew });
  };
  return (
    <View style={styles.row}>
      <PostLikeButton {...mark} />
      {likeCount > 0 && (
        <Pressable
          accessibilityRole="link"
          accessibilityLabel={fillText(strings.like_count, likes)}
          style={[styles.button, styles.likes]}
          onPress={openLikes}
        >
          <CustomText style={styles.text}>
            {hasLabels ? fillText(strings.like_count, likes) : likes}
          </CustomText>
        </Pressable>
      )}
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={fillText(strings.comment_count, comments)}
        style={styles.button}
        onPress={onComments}
      >
        <Icon name="comment" color={colors.$gray80} />
        {comment_count > 0 && (
          <CustomText style={styles.text}>
            {hasLabels ? fillText(strings.comment_count, comments) : comments}
          </CustomText>
        )}
      </Pressable>
      <View accessible accessibilityLabel={`${strings.inquiry} ${views}`} style={styles.views}>
        <Icon name="eye" color={colors.$gray80} />
        <CustomText style={styles.text}>
          {hasLabels ? `${strings.inquiry} ${views}` : views}
        </CustomText>
      </View>
      <PostBookmarkButton {...mark} />
    </View>
  );
});

/**
 * The auto margin of the views takes up the spare width and so pushes the bookmark to the right
 * edge. Touches between the buttons, or on the views, pass through the row to whatever lies behind
 * it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    // With a large text size, the bookmark moves below the counts.
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    alignItems: 'center',
    marginVertical: 4,
    paddingHorizontal: 10,
    pointerEvents: 'box-none',
  },
  button: { flexDirection: 'row', alignItems: 'center', gap: 2, height: 44, paddingRight: 10 },
  // Aligns the count with its icon like the others.
  likes: { marginLeft: -8 },
  views: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    marginRight: 'auto',
    pointerEvents: 'none',
  },
  text: { ...typeScale.detail, color: colors.$txt_secondary },
});
