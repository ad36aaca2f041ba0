import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { getK } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import type { FeedData } from '@/records';
import type { PostMark } from '@/stores/postMarks';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { postTitle } from './postTexts';
import { type PostMarkOptions, shownMark, usePostMark } from './usePostMark';

const looks: Record<PostMark, { icon: IconName; set: IconName; label: string }> = {
  like: { icon: 'heart', set: 'heartFilled', label: strings.like },
  bookmark: { icon: 'bookmark', set: 'bookmarkFilled', label: strings.liked_feed },
};

type MarkButtonProps = PostMarkOptions & {
  post: FeedData;
  /** 20 on small cards. */
  size?: number;
};

/** The like button of posts; small cards show the count in it. */
export function PostLikeButton(props: MarkButtonProps & { hasCount?: boolean }) {
  return <MarkButton mark="like" {...props} />;
}

export function PostBookmarkButton(props: MarkButtonProps) {
  return <MarkButton mark="bookmark" {...props} />;
}

const MarkButton = observer(function MarkButton({
  mark,
  post,
  size = 24,
  hasCount = false,
  ...options
}: MarkButtonProps & { mark: PostMark; hasCount?: boolean }) {
  const toggle = usePostMark(mark, options);
  const { isSet, likes } = shownMark(post, mark, options.crewId);
  const { icon, set, label } = looks[mark];
  const name = isSet ? `${label} ${strings.release}` : label;
  const count = hasCount && getK(likes);
  return (
    <Pressable
      accessibilityRole="button"
      acceptsSecondTap
      accessibilityLabel={[postTitle(post), count, name].filter(Boolean).join(', ')}
      style={styles.button}
      onPress={() => toggle(post)}
    >
      <Icon
        name={isSet ? set : icon}
        size={size}
        color={isSet ? colors.$sunrise_orange : colors.$gray80}
      />
      {hasCount && <CustomText style={styles.count}>{count}</CustomText>}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    minWidth: 44,
    height: 44,
  },
  count: { ...typeScale.detail, color: colors.$txt_secondary },
});
