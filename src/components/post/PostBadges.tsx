/*
 * Shows a row of small labels above or beside a post's content: the crew's title for posts of type
 * 2, and the category for every post. The category's text comes from categoryText, which also gets
 * the sport. The caller's style is applied last and can override the row's own.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import type { FeedData, SportType } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { useIsNarrow } from '@/ui/basic/largeTexts';
import { typeScale } from '@/ui/basic/typeScale';
import { categoryText } from './postTexts';

type PostBadgesProps = { post: FeedData; sport?: SportType; style?: StyleProp<ViewStyle> };

/** Badges for a post's crew and category. */
export function PostBadges({ post, sport, style }: PostBadgesProps) {
  const isNarrow = useIsNarrow();
  return (
    <View style={[styles.row, isNarrow && styles.lines, style]}>
      {post.type === 2 && (
        <CustomText style={[styles.badge, styles.crew]} props={{ numberOfLines: 1 }}>
          {post.crew?.title}
        </CustomText>
      )}
      <CustomText style={[styles.badge, styles.category]} props={{ numberOfLines: 1 }}>
        {categoryText(post, sport)}
      </CustomText>
    </View>
  );
}

/**
 * A long crew title can't squeeze the category, which doesn't shrink; where useIsNarrow reports a
 * narrow screen, the badges may wrap onto a second line instead.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 4 },
  lines: { flexWrap: 'wrap' },
  badge: {
    ...typeScale.detail,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    overflow: 'hidden',
  },
  crew: { backgroundColor: colors.$nature_green10 },
  category: { flexShrink: 0, color: colors.$gray80, backgroundColor: colors.$gray10 },
});
