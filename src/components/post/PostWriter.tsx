/*
 * Draws the head of a post. A link with the avatar, nickname, age and audience leads to the
 * writer's profile; after it come a pin for pinned posts and, if the caller passes a handler, a
 * menu button. The post supplies all the texts, and the menu itself belongs to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_PROFILE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import type { FeedData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ProfileThumbnail } from '../user/ProfileThumbnail';
import { postTitle } from './postTexts';

type PostWriterProps = {
  post: FeedData;
  /** The tab at which the writer's page opens. */
  profileTab?: number;
  /** Opens the post's menu. */
  onMore?: () => void;
};

/** A post's writer, date and audience. */
export function PostWriter({ post, profileTab, onMore }: PostWriterProps) {
  const { writer, created_at, is_private, is_pinned } = post;
  // May be missing along with the writer; a press on the link then does nothing instead of opening
  // a profile without an id.
  const profileId = writer?.id;
  // Being a hook, this has to run on every render, so it must stay ahead of any early return added
  // here.
  const age = useTimeAgo(created_at);
  // The menu button's label starts with the post's title, so that a screen reader can tell the
  // menus in a list apart. The lock and its text follow is_private alone, whatever the type of the
  // post.
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={writer?.nickname}
        style={styles.writer}
        onPress={() => profileId && push(SCREEN_PROFILE, { profileId, tabIndex: profileTab })}
      >
        <ProfileThumbnail
          uri={getThumbnailUrl(writer?.image?.url, 100)}
          defaultThumbnailSize={30}
          style={styles.avatar}
        />
        <View style={styles.texts}>
          <CustomText fontWeight="bold" style={typeScale.body} props={{ numberOfLines: 1 }}>
            {writer?.nickname}
          </CustomText>
          <View style={styles.details}>
            <CustomText style={styles.detail}>{age}</CustomText>
            <Icon name={is_private ? 'lock' : 'globe'} size={12} color={colors.$txt_secondary} />
            <CustomText style={styles.detail}>
              {is_private ? strings.open_crew_member : strings.open_all}
            </CustomText>
          </View>
        </View>
      </Pressable>
      {is_pinned && <Icon name="pinFilled" size={20} />}
      {onMore && (
        <IconButton name="more" label={`${postTitle(post)}, ${labels.more}`} onPress={onMore} />
      )}
    </View>
  );
}

/**
 * The writer's block can shrink, so a long nickname is cut off before it pushes out the pin or the
 * menu. Its auto margin keeps those two at the right edge.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 20,
    pointerEvents: 'box-none',
  },
  writer: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginRight: 'auto',
    paddingVertical: 12,
  },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  texts: { flexShrink: 1 },
  details: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
});
