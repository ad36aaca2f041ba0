import { StyleSheet, View } from 'react-native';
import type { CrewData, FeedData } from '@/api/types';
import { colors } from '@/foundation/colors';
import { getK } from '@/foundation/format/number';
import { SCREEN_CREW_FEED_LIKE, SCREEN_FEED_LIKE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { push } from '@/navigation/moves';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { PostBookmarkButton, PostLikeButton } from './PostMarkButtons';

type PostActionsProps = {
  post: FeedData;
  /** The crew whose page shows the post. */
  crewData?: Partial<CrewData>;
  onComments: () => void;
  /** How numbers are written: short on cards. */
  write?: (count?: number) => string;
};

/** What can be done with a post, and how many have. */
export function PostActions({ post, crewData, onComments, write = getK }: PostActionsProps) {
  const { like_count = 0, comment_count = 0, view_count } = post;
  const openLikes = () => {
    if (post.type === 1) return push(SCREEN_FEED_LIKE, { feedData: post });
    const feedData = { id: post.crew_board_id ?? post.id };
    push(SCREEN_CREW_FEED_LIKE, { feedData, crewData: crewData ?? post.crew ?? undefined });
  };
  return (
    <View style={styles.row}>
      <PostLikeButton post={post} crewId={crewData?.id} />
      {like_count > 0 && (
        <Pressable
          accessibilityRole="link"
          style={[styles.button, styles.likes]}
          onPress={openLikes}
        >
          <CustomText style={styles.text}>
            {fillText(strings.like_count, write(like_count))}
          </CustomText>
        </Pressable>
      )}
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={fillText(strings.comment_count, write(comment_count))}
        style={styles.button}
        onPress={onComments}
      >
        <Icon name="comment" color={colors.$gray80} />
        {comment_count > 0 && (
          <CustomText style={styles.text}>
            {fillText(strings.comment_count, write(comment_count))}
          </CustomText>
        )}
      </Pressable>
      <View style={styles.views}>
        <Icon name="eye" color={colors.$gray80} />
        <CustomText style={styles.text}>{`${strings.inquiry} ${write(view_count)}`}</CustomText>
      </View>
      <PostBookmarkButton post={post} crewId={crewData?.id} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    // Large numbers leave no room for the bookmark on a small phone: it moves below them.
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    alignItems: 'center',
    marginVertical: 4,
    paddingHorizontal: 10,
    pointerEvents: 'box-none',
  },
  button: { flexDirection: 'row', alignItems: 'center', gap: 2, height: 44, paddingRight: 10 },
  // As near to its icon as the other numbers.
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
