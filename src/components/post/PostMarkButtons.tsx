/*
 * Builds a post's like and bookmark buttons from one shared toggle. The exported components only
 * choose the mark; MarkButton uses it to look up the icon and label, to read the current state
 * through shownMark and to get the toggle that runs on a press.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { getK } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import type { FeedData } from '@/records';
import type { PostMark } from '@/stores/postMarks';
import { CustomText } from '@/ui/basic/CustomText';
import { IconToggle } from '@/ui/basic/IconToggle';
import { typeScale } from '@/ui/basic/typeScale';
import { postTitle } from './postTexts';
import { type PostMarkOptions, shownMark, usePostMark } from './usePostMark';

/**
 * The satisfies clause makes a mark without a look a compile error, while the literal types keep
 * the icon names exact.
 */
const looks = {
  like: { icon: 'heart', label: strings.like },
  bookmark: { icon: 'bookmark', label: strings.liked_feed },
} as const satisfies Record<PostMark, object>;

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
  // Reads with the same crew id that the toggle gets in its options, so both concern the same
  // mark.
  const { isSet, likes } = shownMark(post, mark, options.crewId);
  const { icon, label } = looks[mark];
  // False without hasCount, which the label's filter then drops; a count formatted as '0' is a
  // non-empty string and stays.
  const count = hasCount && getK(likes);
  return (
    <IconToggle
      icon={icon}
      isSet={isSet}
      label={[postTitle(post), count, label].filter(Boolean).join(', ')}
      size={size}
      style={styles.button}
      onPress={() => toggle(post)}
    >
      {hasCount && <CustomText style={styles.count}>{count}</CustomText>}
    </IconToggle>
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
